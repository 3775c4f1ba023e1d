/*
 * Lists the saved bills with what is owed for them, narrowed by chips, and offers one button that
 * pays the selected ones. The bills, the selection and the chosen kind live in the shared Bills
 * store and not in the screen, so they would outlive it if unmounting didn't reset them. Mounting
 * starts the inquiry, rows send single bills back for another one, and the button leads through
 * the choice of a source to the group payment.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react';
import { Icons, TestIds, i18n, rials } from '@/foundation';
import { EdgeToEdge } from '@/kit/EdgeToEdge';
import { Amount } from '@/kit/fields/Amount';
import { Chips } from '@/kit/lists/Chips';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import { User } from '@/model/User';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { BaseScreen, ScreenView } from '@/shell';
import { requireBank } from '@/accounts/requireBank';
import { BillPayment } from '../BillPayment';
import { Bills } from '../Bills';
import type { SavedBill } from '../SavedBill';
import { BatchItemList } from './BatchItemList';

interface Props {
  /** The screen to return to after the payment. */
  rootComponentId?: string;
}

const ids = TestIds.bills.inquiryAllBillsScreen;

/** Asks what is owed for all saved bills, and leads on to paying those that the person selects. */
export const InquiryAllBillsScreen = observer(
  class InquiryAllBillsScreen extends BaseScreen<Props> {
    store = Bills.getInstance();
    /**
     * Ends the reaction. It is unset until the screen has mounted.
     */
    stopWatching: (() => void) | undefined;

    override componentDidMount() {
      // A reaction doesn't run its effect for the value it starts with, so the bills that are
      // already in the store depend on this call. The filter below makes a new array each time,
      // which counts as a change even when it is empty; hence the check of its length.
      void this.store.startInquiryAllBills();
      // The saved list can arrive only now, with new records in the place of those that were asked for.
      this.stopWatching = reaction(
        () => this.store.bills.filter(({ wasAskedFor }) => !wasAskedFor),
        (others) => others.length && void this.store.inquire(others),
      );
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      // Stopped before the reset, so that nothing the reset changes in the bills can start another
      // inquiry.
      this.stopWatching?.();
      this.store.resetAllBills();
      // The saved bills aren't narrowed by what was chosen here.
      this.store.showKind({ type: undefined });
    }

    pay = () => {
      // With a credit wallet the bank isn't required. Otherwise requireBank is given this very
      // method, which keeps its `this` because it is an arrow function.
      if (!User.getInstance().creditWallet && !requireBank(this.pay)) return;
      // Pairs each selected bill with its debt as it is at the press, so a later toggle doesn't
      // change what is paid. The assertion relies on a bill being selected only while it has a
      // debt.
      const owed = Bills.getBills({ selected: true }).map((bill) => ({ bill, debt: bill.debt! }));
      // This amount includes commissions, while the one on the button doesn't: debts of 300 with a
      // commission of 10 and of 200 give 510 here and 500 there.
      chooseSource({
        from: 'fromGroupBills',
        operation: 'BILL_PAYMENT',
        amount: new Amount(Bills.getSelectedAmountBills()),
        hasSmartSource: true,
        onSelectSource: (source) => BillPayment.showGroupBillPayment(owed, source, this.props.rootComponentId),
      });
    };

    askAgain = (bill: SavedBill) => void this.store.inquire([bill]);

    /**
     * Kept as a field, like askAgain, so that the list gets the same function at each render.
     */
    renderRow = ({ item }: { item: SavedBill }) => <BatchItemList bill={item} onAskAgain={this.askAgain} />;

    override render() {
      const { bills, shown, type, chips, activeChip, showKind, getTotalAmount, startInquiryAllBills } = this.store;
      // A single bill that is still loading blocks the payment, because the total isn't complete
      // before its answer.
      const isLoading = bills.some(({ loading }) => loading);
      const hasFailed = bills.every(({ inquiryFailed }) => inquiryFailed);
      // Follows the chosen kind: with 300, 200 and 100 owed it is 600 for all, but 200 if only the
      // second is of that kind. Zero disables the button.
      const amount = getTotalAmount(type);
      const payButton = {
        text: isLoading ? i18n.bill.inProgress : `${i18n.bill.pay} ${rials(amount)}`,
        disabled: isLoading || !amount,
        testID: ids.bottomButton.id,
        onPress: this.pay,
      };
      // The chip is also the key of the list, so another chip mounts a new list instead of keeping
      // the old scroll position.
      return (
        <ScreenView title={i18n.bill.bills} testId={ids.id} hasPadding footerButtons={hasFailed ? null : [payButton]}>
          {hasFailed ? (
            <ErrorView message={i18n.bill.errorInInquiryBills} onTryAgain={() => void startInquiryAllBills()} />
          ) : (
            <>
              <EdgeToEdge>
                <Chips items={chips} activeKey={activeChip} onTabChange={showKind} />
              </EdgeToEdge>
              <QorFlatList
                key={activeChip}
                data={shown}
                keyExtractor={({ id }) => String(id)}
                renderItem={this.renderRow}
                ListEmptyComponent={<EmptyListView icon={Icons.billFill} />}
              />
            </>
          )}
        </ScreenView>
      );
    }
  },
);
