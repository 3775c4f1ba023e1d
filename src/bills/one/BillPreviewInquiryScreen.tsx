/*
 * Shows what is owed on one bill and leads through the choice of a source to the sheet that
 * confirms the payment. One inquiry, started when the screen appears, holds the answer; the
 * notice, the figures and the footer button are all drawn from it, so they change together. The
 * screen itself remembers just the chosen term and a mark for a bill saved while the list was
 * unavailable. If a payment ends without a clear result, the sheet calls back, and the inquiry
 * starts anew on this screen.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type ButtonSpec, Const, Icons, TestIds, getTheme, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { Amount } from '@/kit/fields/Amount';
import { SwitchRow } from '@/kit/fields/SwitchRow';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { AlertView } from '@/kit/overlays/AlertView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Row } from '@/kit/Row';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { User } from '@/model/User';
import { Navigation } from '@/native';
import { chooseSource } from '@/accounts/sources/chooseSource';
import type { BillTermType } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { requireBank } from '@/accounts/requireBank';
import type { Bill } from '../Bill';
import { BillHeader } from '../BillHeader';
import { BillPayment } from '../BillPayment';
import { BillUtils } from '../BillUtils';
import { Bills } from '../Bills';
import { DebtView } from './DebtView';
import { Inquiry } from './Inquiry';
import { PaymentNotice } from './PaymentNotice';
import { type Debt, problemOf } from '../debts';
import { showSaveBill } from '../saved/showBillName';

interface Props {
  bill: Bill;
  /** The screen to return to from the receipt. */
  rootComponentId?: string;
}

interface State {
  /** What the person has chosen to pay. */
  term?: BillTermType;
  /** The bill was saved just now, though the list of saved bills could not be loaded then. */
  isUnlisted?: boolean;
}

/** Asks the issuer of a bill what is owed, and leads on to paying it. */
export const BillPreviewInquiryScreen = observer(
  class BillPreviewInquiryScreen extends BaseScreen<Props, State> {
    override state: State = {};
    /**
     * Made once from the bill the screen was opened with. A later change of that prop would not
     * reach the inquiry.
     */
    inquiry = new Inquiry(this.props.bill);

    override componentDidMount() {
      void this.inquiry.start();
    }

    /**
     * Without a credit wallet a bank is needed first. If requireBank returns false this attempt
     * ends, and the callback it was given begins again with the same debt.
     */
    pay = (debt: Debt) => {
      if (!User.getInstance().creditWallet && !requireBank(() => this.pay(debt))) return;
      const { bill, rootComponentId } = this.props;
      chooseSource({
        from: 'billScreen',
        operation: 'BILL_PAYMENT',
        amount: new Amount(debt.amount),
        hasSmartSource: true,
        // Only now are all three parts of an order known. inquireAgain goes along because the
        // payment sheet can't ask the issuer itself.
        onSelectSource: (source) =>
          BillPayment.showBillPayment({ bill, debt, source }, { rootComponentId, onInquireAgain: this.inquireAgain }),
      });
    };

    /**
     * Either sign is enough. A bill marked as unlisted can't be found in a list that failed to
     * load, so without the mark its switch would stay off right after saving.
     */
    get isSaved() {
      return Boolean(this.state.isUnlisted || BillUtils.findSavedBill(this.props.bill));
    }

    toggleSaved = () => {
      const { bill } = this.props;
      if (this.isSaved) {
        const question = <AlertView>{i18n.bill.deleteDescription}</AlertView>;
        // Takes the mark back too, or the switch would stay on for a bill that has been deleted.
        BillUtils.deleteBill(question, bill, () => this.setState({ isUnlisted: false }));
      } else showSaveBill(bill, () => this.setState({ isUnlisted: Bills.getInstance().list.hasFailed }));
    };

    /** A payment has ended so that only the issuer can tell what is owed now. */
    inquireAgain = () => {
      // The question goes out before the way back is taken, so it doesn't depend on the
      // navigation. A rejected popTo is dropped for the same reason.
      void this.inquiry.start();
      Navigation.popTo(this.props.componentId).catch(() => {});
    };

    /**
     * The order of the cases matters: loading, then an undecided payment, then nothing to pay, and
     * only then paying. onPress is optional because the button has none while the inquiry is
     * loading.
     */
    get footerButton(): Omit<ButtonSpec, 'onPress'> & { onPress?: () => void } {
      const testID = TestIds.bills.billPreviewScreen.footerButton.id;
      const { inquiry } = this;
      // Undefined before the first answer, after a failure, and when there is nothing the person
      // can pay.
      const debt = inquiry.debtToPay(this.state.term);
      // Comes first, so nothing can be paid while an answer is awaited, whatever figures are still
      // held from before.
      if (inquiry.isLoading) return { text: i18n.bill.inProgress, disabled: true, testID };
      // After a failure the button to try again stands in the place of the figures.
      if (inquiry.payment === 'undecided' && !inquiry.failure)
        return { text: i18n.bill.inquiryAgain, type: 'secondary', testID, onPress: () => void inquiry.refresh() };
      // Reached after a failure as well as when nothing is owed; both leave only the way back. An
      // undecided payment without a failure has been caught above, even if a debt was found,
      // because paying then could pay the bill twice.
      if (!debt) return { text: i18n.general.return, type: 'secondary', testID, onPress: () => this.onBackPress() };
      return { text: i18n.bill.choosDestination, endIcon: Icons.continue, testID, onPress: () => this.pay(debt) };
    }

    override render() {
      const { bill } = this.props;
      const { inquiry } = this;
      // Worked out from the same term as in the footer, so the debt on display is the one the
      // button pays. The isEmpty test below shows NoDebt if there is none, and that is what lets
      // DebtView take debt! as present.
      const debt = inquiry.debtToPay(this.state.term);
      return (
        <ScreenView
          title={i18n.bill.inquiryPreviewBill}
          testId={TestIds.bills.billPreviewScreen.id}
          footerButtons={[this.footerButton]}
        >
          <ScrollView contentContainerStyle={styles.content}>
            <PaymentNotice payment={inquiry.payment} repeat={inquiry.repeat} />
            <CardView>
              <BillHeader bill={bill} debt={debt} />
              <QorView bgColor="level4" style={styles.line} />
              <LoadView
                load={inquiry}
                hidesOld
                waiting={<Waiting />}
                failed={<ErrorView size="small" message={problemOf(inquiry.failure)} onTryAgain={inquiry.refresh} />}
                isEmpty={() => !debt}
                empty={<NoDebt />}
              >
                {({ debts }) => (
                  <DebtView bill={bill} debts={debts} chosen={debt!} onChoose={({ term }) => this.setState({ term })} />
                )}
              </LoadView>
              {bill.billType !== 'OTHER' && (
                <>
                  <QorView bgColor="level4" style={styles.line} />
                  <SwitchRow
                    label={i18n.bill.favorite}
                    isOn={this.isSaved}
                    onPress={this.toggleSaved}
                    testId={TestIds.bills.billPreviewScreen.addFavorite.id}
                  />
                </>
              )}
            </CardView>
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

/**
 * Takes the place of the figures once the issuer has answered and there is no debt to pay. The
 * status role lets a screen reader announce it.
 */
const NoDebt = observer(function NoDebt() {
  return (
    <View role="status" style={styles.noDebt}>
      <QorIcon icon={Icons.done} size={40} color={getTheme().text.success} />
      <QorText fontWeight="semiBold" color="success">
        {i18n.bill.noDebt}
      </QorText>
    </View>
  );
});

/**
 * Uses labels that DebtView shows as well, so the card keeps much of its shape when the figures
 * arrive. Each label is also the key of its row, so two of them must not be the same text.
 */
const Waiting = () =>
  [i18n.bill.paymentId, i18n.bill.expirationDate, i18n.bill.commissionAmount, i18n.bill.amountToPay].map((label) => (
    <Row key={label} label={label}>
      <QorSkeletonLine width={120} />
    </Row>
  ));

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 },
  line: { height: 1, marginVertical: 12 },
  noDebt: { alignItems: 'center', gap: 12, paddingVertical: 20 },
});
