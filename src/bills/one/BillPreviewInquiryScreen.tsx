import { observer } from 'mobx-react';
import { useEffect } from 'react';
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
import { Load } from '@/model/Load';
import { User } from '@/model/User';
import { Navigation } from '@/native';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { type ApiException, type BillTermType, ExceptionKeys } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { requireBank } from '@/accounts/requireBank';
import type { Bill } from '../Bill';
import { BillHeader } from '../BillHeader';
import { BillPayment } from '../BillPayment';
import { BillUtils } from '../BillUtils';
import { Bills } from '../Bills';
import { DebtView } from './DebtView';
import { SentPayments } from '../SentPayments';
import { type Debt, askForDebts, debtToPay, problemOf } from '../debts';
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

/** While nobody knows whether the bill is paid, its issuer is asked again after this time. */
const pause = 15_000;

/** Asks the issuer of a bill what is owed, and leads on to paying it. */
export const BillPreviewInquiryScreen = observer(
  class BillPreviewInquiryScreen extends BaseScreen<Props, State> {
    override state: State = {};
    inquiry = new Load(
      async () => {
        const { bill } = this.props;
        const sent = SentPayments.getInstance();
        await sent.restored;
        const askedAt = Date.now();
        const debts = await askForDebts(bill);
        // Without figures the issuer doesn't tell whether the last payment has arrived.
        if (!debts && sent.has(bill)) throw { errorCode: ExceptionKeys.ZefServiceException } satisfies ApiException;
        return { debts: debts ?? [], askedAt };
      },
      ({ debts, askedAt }) => ({
        debts,
        outcome: SentPayments.getInstance().outcomeOf(this.props.bill, debts, askedAt),
      }),
    );

    override componentDidMount() {
      void this.inquiry.start();
    }

    /** Nothing is paid because of what the issuer said before. */
    get debt() {
      const { value, failure } = this.inquiry;
      return value && !failure ? debtToPay(value.debts, this.state.term) : undefined;
    }

    /** What has become of the last payment, if that had no answer. */
    get outcome(): PaymentOutcome {
      const { value } = this.inquiry;
      return value ? value.outcome : SentPayments.getInstance().has(this.props.bill) ? 'asking' : undefined;
    }

    pay = (debt: Debt) => {
      if (!User.getInstance().creditWallet && !requireBank()) return;
      const { bill, rootComponentId } = this.props;
      chooseSource({
        from: 'billScreen',
        operation: 'BILL_PAYMENT',
        amount: new Amount(debt.amount),
        hasSmartSource: true,
        onSelectSource: (source) =>
          BillPayment.showBillPayment({ bill, debt, source }, { rootComponentId, onInquireAgain: this.inquireAgain }),
      });
    };

    get isSaved() {
      return Boolean(this.state.isUnlisted || BillUtils.findSavedBill(this.props.bill));
    }

    toggleSaved = () => {
      const { bill } = this.props;
      if (this.isSaved) {
        const question = <AlertView>{i18n.bill.deleteDescription}</AlertView>;
        BillUtils.deleteBill(question, bill, () => this.setState({ isUnlisted: false }));
      } else showSaveBill(bill, () => this.setState({ isUnlisted: Bills.getInstance().list.hasFailed }));
    };

    /** A payment has ended so that only the issuer can tell what is owed now. */
    inquireAgain = () => {
      void this.inquiry.start();
      Navigation.popTo(this.props.componentId).catch(() => {});
    };

    get footerButton(): Omit<ButtonSpec, 'onPress'> & { onPress?: () => void } {
      const testID = TestIds.bills.billPreviewScreen.footerButton.id;
      const { debt } = this;
      if (this.inquiry.isLoading) return { text: i18n.bill.inProgress, disabled: true, testID };
      if (this.outcome === 'undecided')
        return { text: i18n.bill.inquiryAgain, type: 'secondary', testID, onPress: () => void this.inquiry.refresh() };
      if (!debt) return { text: i18n.general.return, type: 'secondary', testID, onPress: () => this.onBackPress() };
      return { text: i18n.bill.choosDestination, endIcon: Icons.continue, testID, onPress: () => this.pay(debt) };
    }

    override render() {
      const { bill } = this.props;
      const { debt, inquiry } = this;
      return (
        <ScreenView
          title={i18n.bill.inquiryPreviewBill}
          testId={TestIds.bills.billPreviewScreen.id}
          footerButtons={[this.footerButton]}
        >
          <ScrollView contentContainerStyle={styles.content}>
            <PaymentNotice outcome={this.outcome} inquiry={inquiry} />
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

type PaymentOutcome = ReturnType<SentPayments['outcomeOf']> | 'asking';

/** What has become of a payment that had no answer. */
const PaymentNotice = observer(function PaymentNotice({
  outcome,
  inquiry,
}: {
  outcome: PaymentOutcome;
  inquiry: Pick<Load<unknown>, 'isLoading' | 'refresh'>;
}) {
  const isOpen = outcome === 'asking' || outcome === 'undecided';
  useEffect(() => {
    if (!isOpen) return undefined;
    // A slow issuer is left to answer: a new question would drop the one before.
    const timer = setInterval(() => !inquiry.isLoading && void inquiry.refresh(), pause);
    return () => clearInterval(timer);
  }, [isOpen]);
  if (!outcome) return null;
  const { askingWhetherPaid, maybeBeingPaid, stillOwed, paidAfterAll } = i18n.bill;
  const text = { asking: askingWhetherPaid, undecided: maybeBeingPaid, unpaid: stillOwed, paid: paidAfterAll }[outcome];
  return (
    <QorView
      role="status"
      bgColor="orangeTint"
      {...(outcome === 'paid' && { customBgColor: `${getTheme().general.primary}22` })}
      style={styles.notice}
    >
      <QorText numberOfLines={6}>{text}</QorText>
    </QorView>
  );
});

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

const Waiting = () =>
  [i18n.bill.paymentId, i18n.bill.expirationDate, i18n.bill.commissionAmount, i18n.bill.amountToPay].map((label) => (
    <Row key={label} label={label}>
      <QorSkeletonLine width={120} />
    </Row>
  ));

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 },
  line: { height: 1, marginVertical: 12 },
  notice: { padding: 12, marginBottom: 10, borderRadius: 12 },
  noDebt: { alignItems: 'center', gap: 12, paddingVertical: 20 },
});
