import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type ButtonSpec, Const, Icons, TestIds, getTheme, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { Amount } from '@/kit/fields/Amount';
import { SwitchRow } from '@/kit/fields/SwitchRow';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Row } from '@/kit/Row';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { BankUtils } from '@/model/BankUtils';
import { Load } from '@/model/Load';
import { User } from '@/model/User';
import { Navigation } from '@/native';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { BaseScreen, ScreenView } from '@/shell';
import type { Bill } from '../Bill';
import { BillHeader } from '../BillHeader';
import { Bills } from '../Bills';
import { DebtView } from './DebtView';
import { type Debt, askForDebts, firstDebt, isStillOwed, problemOf } from '../debts';
import { showSaveBill } from '../saved/showBillName';
import { showUnsave } from '../saved/showRemoval';
import { showBillPayment } from './showBillPayment';

interface Props {
  bill: Bill;
  /** The screen to return to from the receipt. */
  rootComponentId?: string;
}

interface State {
  /** The term that the person has chosen. */
  chosen?: Debt;
  /** What was paid without an answer. What is owed now tells whether the payment was made. */
  unsettled?: Debt;
  /** The bill was saved just now, though the list of saved bills could not be loaded then. */
  isUnlisted?: boolean;
}

/** Asks the issuer of a bill what is owed, and leads on to paying it. */
export const BillPreviewInquiryScreen = observer(
  class BillPreviewInquiryScreen extends BaseScreen<Props, State> {
    override state: State = {};
    inquiry = new Load(() => askForDebts(this.props.bill));

    override componentDidMount() {
      void this.inquiry.start();
    }

    get debt() {
      return this.state.chosen ?? firstDebt(this.inquiry.value ?? []);
    }

    pay = (debt: Debt) => {
      if (!User.getInstance().creditWallet && !BankUtils.getBankAvailable(true)) return;
      const { bill, rootComponentId } = this.props;
      this.setState({ unsettled: undefined });
      chooseSource({
        from: 'billScreen',
        operation: 'BILL_PAYMENT',
        amount: new Amount(debt.amount),
        hasSmartSource: true,
        onSelectSource: (source) =>
          showBillPayment({ bill, debt, source }, { rootComponentId, onUnknown: () => this.askWhetherPaid(debt) }),
      });
    };

    get isSaved() {
      const { billType, parameterValue } = this.props.bill;
      return Boolean(this.state.isUnlisted || Bills.findSavedBill(parameterValue, billType));
    }

    toggleSaved = () => {
      const { bill } = this.props;
      if (this.isSaved) showUnsave(bill, () => this.setState({ isUnlisted: false }));
      else showSaveBill(bill, () => this.setState({ isUnlisted: Bills.getInstance().list.hasFailed }));
    };

    askWhetherPaid(unsettled: Debt) {
      this.setState({ chosen: undefined, unsettled });
      void this.inquiry.start();
      Navigation.popTo(this.props.componentId).catch(() => {});
    }

    get footerButton(): Omit<ButtonSpec, 'onPress'> & { onPress?: () => void } {
      const testID = TestIds.bills.billPreviewScreen.footerButton.id;
      const { debt } = this;
      if (this.inquiry.isLoading) return { text: i18n.bill.inProgress, disabled: true, testID };
      if (!debt) return { text: i18n.general.return, type: 'secondary', testID, onPress: () => this.onBackPress() };
      return { text: i18n.bill.choosDestination, endIcon: Icons.continue, testID, onPress: () => this.pay(debt) };
    }

    override render() {
      const { bill } = this.props;
      const { debt, inquiry } = this;
      const { unsettled } = this.state;
      return (
        <ScreenView
          title={i18n.bill.inquiryPreviewBill}
          testId={TestIds.bills.billPreviewScreen.id}
          footerButtons={[this.footerButton]}
        >
          <ScrollView contentContainerStyle={styles.content}>
            {unsettled && <PaymentNotice unsettled={unsettled} debts={inquiry.value} />}
            <CardView>
              <BillHeader bill={bill} debt={debt} />
              <QorView bgColor="level4" style={styles.line} />
              <LoadView
                load={inquiry}
                waiting={<Waiting />}
                failed={<ErrorView size="small" message={problemOf(inquiry.failure)} onTryAgain={inquiry.refresh} />}
                isEmpty={() => !debt}
                empty={<NoDebt />}
              >
                {(debts) => (
                  <DebtView bill={bill} debts={debts} chosen={debt!} onChoose={(chosen) => this.setState({ chosen })} />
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

/** What has become of a payment that had no answer. */
const PaymentNotice = observer(function PaymentNotice({
  unsettled,
  debts,
}: {
  unsettled: Debt;
  debts: Debt[] | undefined;
}) {
  const { askingWhetherPaid, stillOwed, paidAfterAll } = i18n.bill;
  const isPaid = debts && !isStillOwed(unsettled, debts);
  return (
    <QorView
      role="status"
      bgColor="orangeTint"
      {...(isPaid && { customBgColor: `${getTheme().general.primary}22` })}
      style={styles.notice}
    >
      <QorText numberOfLines={4}>{isPaid ? paidAfterAll : debts ? stillOwed : askingWhetherPaid}</QorText>
    </QorView>
  );
});

const NoDebt = observer(function NoDebt() {
  return (
    <View role="status" style={styles.noDebt}>
      <QorIcon icon={Icons.done} size={40} color={getTheme().text.success} />
      <QorText fontWeight="semiBold" color="darkSuccess">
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
