import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { type ButtonSpec, Const, i18n, rials, showNotification } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { QorView } from '@/kit/QorView';
import { OwnerLogo } from '@/kit/charts/OwnerLogo';
import { Amount } from '@/kit/fields/Amount';
import { ErrorView } from '@/kit/lists/ErrorView';
import { Banks } from '@/model/Banks';
import { Load } from '@/model/Load';
import { getTitleOfCompany } from '@/model/companies';
import { AmountRow } from '@/payment/AmountRow';
import { OutcomeUnknownCard } from '@/payment/OutcomeUnknownCard';
import { PartyRow } from '@/payment/PartyRow';
import { showEditAmount } from '@/payment/showEditAmount';
import { showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { textOfFailure } from '@/services';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import type { CashOutOrder } from './CashOutOrder';
import { Commission } from './Commission';
import { cashOutPreview } from './cashOutPreview';
import { cashOutFailure, finishCashOut, sendCashOut, withoutSlashes } from './sendCashOut';

interface Props extends CashOutOrder {
  canChangeAmount?: boolean;
}

interface State {
  amount: number;
  isSending: boolean;
  /** Nobody knows whether the cash was paid: it can't be sent again from here. */
  isUnknown: boolean;
}

/** The last look at a cash-out before it is sent. */
export const CreditConfirmScreen = observer(
  class CreditConfirmScreen extends BaseScreen<Props, State> {
    override state = { amount: this.props.amount, isSending: false, isUnknown: false };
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

    changeAmount = ({ value: amount }: Amount) => this.setState({ amount }, () => void this.preview.start());

    editAmount = () =>
      showEditAmount({
        amount: new Amount(this.state.amount),
        problemOf: ({ value }) => (value ? this.problemWith(value) : i18n.credit.amountRequired),
        onChange: this.changeAmount,
      });

    problemWith = (amount: number) =>
      amount > this.props.maximumAmount ? i18n.credit.moreThanMaximumAmount : undefined;

    send = async () => {
      const { order } = this;
      if (this.state.isSending) return;
      const problem = this.problemWith(order.amount);
      if (problem) {
        showNotification('error', problem);
        return;
      }
      this.setState({ isSending: true });
      const outcome = await sendCashOut(order);
      if (outcome.state === 'sent') {
        // The button doesn't come back: before the receipt covers it, a late press would send the cash once more.
        finishCashOut(order, outcome.proof);
        return;
      }
      this.setState({ isSending: false, isUnknown: outcome.state === 'unknown' });
      if (outcome.state === 'notSent') showNotification('error', cashOutFailure(outcome.failure));
      else {
        showOutcomeUnknown({
          account: getTitleOfCompany(order.sharedCompany.id),
          button: { text: i18n.credit.transactions.title, onPress: this.seeTransactions },
        });
      }
    };

    seeTransactions = () => this.navigateTo({ screen: Screens.credit.transactions });

    override onBackPress() {
      if (!this.state.isSending) super.onBackPress();
    }

    get footerButtons(): (Omit<ButtonSpec, 'onPress'> & { onPress: () => void })[] {
      const { cashOut, transactions } = i18n.credit;
      const { amount, isSending, isUnknown } = this.state;
      if (isUnknown) return [{ text: transactions.title, onPress: this.seeTransactions }];
      if (isSending || this.preview.state !== 'loaded') return [];
      return [{ text: `${cashOut} ${rials(amount)}`, onPress: () => void this.send() }];
    }

    override render() {
      const { preview } = this;
      const { isSending, isUnknown } = this.state;
      const { sharedCompany, canChangeAmount } = this.props;
      return (
        <ScreenView title={i18n.credit.creditConfirmTitle} footerButtons={this.footerButtons}>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            {isUnknown && <OutcomeUnknownCard account={getTitleOfCompany(sharedCompany.id)} />}
            {preview.hasFailed ? (
              <ErrorView message={textOfFailure(preview.failure)} onTryAgain={() => void preview.refresh()} />
            ) : (
              <>
                {this.renderOrder()}
                <Commission
                  preview={preview.value}
                  factor={canChangeAmount ? sharedCompany.withdrawCommissionFactor : undefined}
                />
              </>
            )}
          </ScrollView>
          {isSending && <Loading visible type="cover" />}
        </ScreenView>
      );
    }

    renderOrder() {
      const { sharedCompany, destination, canChangeAmount } = this.props;
      const { depositNumber, owner, bankId } = destination;
      const { amount, isSending, isUnknown } = this.state;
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
            title={withoutSlashes(owner)}
            kind={i18n.credit.deposit}
            number={depositNumber}
          />
          <QorView bgColor="level4" style={styles.line} />
          <AmountRow
            amount={new Amount(amount)}
            isFixed={isSending || isUnknown}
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
