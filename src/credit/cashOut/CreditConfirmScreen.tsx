/*
 * Shows a cash-out order with its commission, lets the amount be edited where that is allowed, and
 * sends the order. The amount lives in the state and the rest in the props; `order` joins the two,
 * and both the preview and the payment read it when they run. A press goes through `send` to the
 * payment, whose outcome leads to the receipt, to the notice of an unknown outcome, or to a reason
 * shown on this screen. The state of the payment and of the preview decides which buttons the
 * footer has.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { type ButtonSpec, Const, i18n, rials, showNotification } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { QorView } from '@/kit/QorView';
import { OwnerLogo } from '@/kit/charts/OwnerLogo';
import { Amount } from '@/kit/fields/Amount';
import { ErrorView } from '@/kit/lists/ErrorView';
import { askForAmount } from '@/kit/overlays/askForAmount';
import { Banks } from '@/model/Banks';
import { Load } from '@/model/Load';
import { Sending } from '@/model/Sending';
import { getTitleOfCompany } from '@/model/companies';
import { AmountRow } from '@/payment/AmountRow';
import { NothingTaken } from '@/payment/NothingTaken';
import { OutcomeUnknownCard } from '@/payment/OutcomeUnknownCard';
import { PartyRow } from '@/payment/PartyRow';
import { showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { textOfFailure } from '@/services';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import type { CashOutOrder } from './CashOutOrder';
import { Commission } from './Commission';
import { EnterAmountCashOut } from './EnterAmountCashOut';
import { cashOutPreview } from './cashOutPreview';
import { cashOutFailure, finishCashOut, sendCashOut, replaceSlashWithSpace } from './sendCashOut';

interface Props extends CashOutOrder {
  /**
   * Offers the edit of the amount, has the commission explained by its factor, and lets the cash
   * be sent before the preview has loaded.
   */
  canChangeAmount?: boolean;
  /**
   * In rials, like the other amounts. It is tested in the edit sheet and counts as 0 if it isn't
   * given.
   */
  minimumWithDrawAmount?: number;
}

/** The last look at a cash-out before it is sent. */
export const CreditConfirmScreen = observer(
  class CreditConfirmScreen extends BaseScreen<Props, { amount: number }> {
    /**
     * Copied once from the props: from here on the state holds the amount that counts.
     */
    override state = { amount: this.props.amount };
    /**
     * The order is read when the payment runs and not when it is set up, so an edited amount is
     * the one that is sent.
     */
    override payment = new Sending(() => sendCashOut(this.order));
    /**
     * A preview that came with the order is used without a request. It belongs to the amount it
     * was asked for, so an order that brings one must not also set `canChangeAmount`: after an
     * edit the old commission would come back.
     */
    preview = new Load(async () => {
      const { amount, preview, sharedCompany } = this.order;
      return preview ?? cashOutPreview(sharedCompany.id, amount);
    });

    get order(): CashOutOrder {
      return { ...this.props, amount: this.state.amount };
    }

    override componentDidMount() {
      void this.preview.refresh();
    }

    /**
     * The payment is reset since a new amount makes a new order. The preview starts in the
     * callback of `setState`, because `order` reads the state: started directly after an edit from
     * 2,000,000 to 1,500,000, it could still ask about 2,000,000.
     */
    changeAmount = ({ value: amount }: Amount) => {
      this.payment.reset();
      this.setState({ amount }, () => void this.preview.start());
    };

    editAmount = () => {
      const { maximumAmount, minimumWithDrawAmount = 0 } = this.props;
      const { edit, amount: amountWord, confirm } = i18n.general;
      askForAmount({
        title: `${edit} ${amountWord}`,
        amount: new Amount(this.state.amount),
        renderField: ({ ref, initialValue, onChangeInput }) => (
          <EnterAmountCashOut
            ref={ref}
            onChange={onChangeInput}
            amount={initialValue.value}
            maximumAmount={maximumAmount}
            minimumAmount={minimumWithDrawAmount}
          />
        ),
        // An empty amount is reported first, then one below the minimum, then one above the
        // maximum. With 1,000,000 and 5,000,000 as the bounds, 999,999 and 5,000,001 are refused,
        // and both bounds themselves pass.
        problemOf: ({ value }) => {
          if (!value) return i18n.credit.amountRequired;
          return value < minimumWithDrawAmount ? i18n.credit.lessThanMinimumAmount : this.problemWith(value);
        },
        button: () => ({ text: confirm }),
        hasCancel: true,
        // The sheet closes without waiting for the new preview, whose progress shows in the
        // commission card.
        onAmount: (amount, sheet) => {
          this.changeAmount(amount);
          sheet.close();
        },
      });
    };

    /**
     * Shared by the edit sheet and `send`, so that an amount that came in with the props is tested
     * too. The maximum itself is allowed.
     */
    problemWith = (amount: number) =>
      amount > this.props.maximumAmount ? i18n.credit.moreThanMaximumAmount : undefined;

    send = async () => {
      // Taken before the wait, so the report and the receipt carry the order as it was at the
      // press.
      const { order } = this;
      const problem = this.problemWith(order.amount);
      if (problem) {
        showNotification('error', problem);
        return;
      }
      // Other outcomes need nothing here: `render` shows the reason as soon as the payment holds a
      // failure.
      const outcome = await this.payment.start();
      // The preview loaded here replaces the one from the props, so that the receipt can tell the
      // commission. It may be undefined where the amount can be changed, as sending doesn't wait
      // for it there.
      if (outcome?.state === 'sent') finishCashOut({ ...order, preview: this.preview.value }, outcome.proof);
      else if (outcome?.state === 'unknown') {
        showOutcomeUnknown({
          account: getTitleOfCompany(order.sharedCompany.id),
          button: { text: i18n.credit.transactions.title, onPress: this.seeTransactions },
        });
      }
    };

    seeTransactions = () => this.navigateTo({ screen: Screens.credit.transactions });

    /**
     * The company hasn't said yet what it takes, and to which deposit it can pay. Where the amount can be changed, both are
     * known from before.
     */
    get isBlocked() {
      // A failed preview blocks as much as one that is still loading.
      return !this.props.canChangeAmount && this.preview.state !== 'loaded';
    }

    get footerButtons(): (Omit<ButtonSpec, 'onPress'> & { onPress: () => void })[] {
      const { cashOut, transactions } = i18n.credit;
      const { state } = this.payment;
      // Nobody knows whether the cash was paid: it can't be sent again from here.
      if (state === 'unknown') return [{ text: transactions.title, onPress: this.seeTransactions }];
      // While the payment is in any state but `ready` there is no button, which keeps a second
      // press from paying again before the receipt covers the screen.
      if (state !== 'ready' || this.isBlocked) return [];
      return [{ text: `${cashOut} ${rials(this.state.amount)}`, onPress: () => void this.send() }];
    }

    override render() {
      // A failed preview takes the place of the order just where it blocks the sending. Where the
      // amount can be changed, the order stays and the commission card offers the retry.
      const { preview, payment } = this;
      const { sharedCompany, canChangeAmount } = this.props;
      return (
        <ScreenView title={i18n.credit.creditConfirmTitle} payment={payment} footerButtons={this.footerButtons}>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            {payment.state === 'unknown' && <OutcomeUnknownCard account={getTitleOfCompany(sharedCompany.id)} />}
            {Boolean(payment.failure) && <NothingTaken reason={cashOutFailure(payment.failure)} />}
            {preview.hasFailed && this.isBlocked ? (
              <ErrorView message={textOfFailure(preview.failure)} onTryAgain={() => void preview.refresh()} />
            ) : (
              <>
                {this.renderOrder()}
                <Commission
                  preview={preview}
                  factor={canChangeAmount ? sharedCompany.withdrawCommissionFactor : undefined}
                />
              </>
            )}
          </ScrollView>
        </ScreenView>
      );
    }

    /**
     * The amount comes from the state, the parties from the props. Without `canChangeAmount` the
     * spread adds no `onEdit` at all, and outside the `ready` state the amount is marked as fixed.
     */
    renderOrder() {
      const { sharedCompany, destination, canChangeAmount } = this.props;
      const { depositNumber, owner, bankId } = destination;
      return (
        <CardView>
          <PartyRow
            label={i18n.transferScreen.source}
            logo={
              <QorView bgColor="surface" brColor="level4" style={styles.company}>
                <OwnerLogo companyId={sharedCompany.id} size={36} />
              </QorView>
            }
            title={getTitleOfCompany(sharedCompany.id)}
          />
          <QorView bgColor="level4" style={styles.line} />
          <PartyRow
            label={i18n.credit.destination}
            logo={<BankLogo swiftCode={Banks.getInstance().getBankById(bankId).swiftCode} />}
            title={replaceSlashWithSpace(owner)}
            kind={i18n.credit.deposit}
            number={depositNumber}
          />
          <QorView bgColor="level4" style={styles.line} />
          <AmountRow
            amount={new Amount(this.state.amount)}
            isFixed={this.payment.state !== 'ready'}
            {...(canChangeAmount && { onEdit: this.editAmount })}
          />
        </CardView>
      );
    }
  },
);

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 },
  line: { height: 1 },
  company: { width: 50, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center' },
});
