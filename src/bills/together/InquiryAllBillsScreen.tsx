import { observer } from 'mobx-react';
import { Icons, TestIds, i18n, rials } from '@/foundation';
import { EdgeToEdge } from '@/kit/EdgeToEdge';
import { Amount } from '@/kit/fields/Amount';
import { Chips } from '@/kit/lists/Chips';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import { BankUtils } from '@/model/BankUtils';
import { User } from '@/model/User';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { BaseScreen, ScreenView } from '@/shell';
import { BillFilter } from '../BillFilter';
import { type AskedBill, AskedBills, totalOfAll } from './AskedBills';
import { BatchItemList } from './BatchItemList';
import { showGroupBillPayment } from './showGroupBillPayment';

interface Props {
  /** The key of the chip that was chosen among the saved bills. */
  kind?: number;
  /** The screen to return to after the payment. */
  rootComponentId?: string;
}

const ids = TestIds.bills.inquiryAllBillsScreen;

/** Asks what is owed for all saved bills, and leads on to paying those that the person selects. */
export const InquiryAllBillsScreen = observer(
  class InquiryAllBillsScreen extends BaseScreen<Props> {
    filter = new BillFilter(this.props.kind);
    asked = new AskedBills(this.filter.shows);

    override componentDidMount() {
      void this.asked.askAll();
    }

    pay = () => {
      if (!User.getInstance().creditWallet && !BankUtils.getBankAvailable(true)) return;
      const { selected } = this.asked;
      chooseSource({
        from: 'fromGroupBills',
        operation: 'BILL_PAYMENT',
        amount: new Amount(totalOfAll(selected)),
        hasSmartSource: true,
        onSelectSource: (source) => showGroupBillPayment(selected, source, this.props.rootComponentId),
      });
    };

    renderRow = ({ item }: { item: AskedBill }) => (
      <BatchItemList row={item} onAskAgain={(row) => void this.asked.ask([row])} />
    );

    override render() {
      const { isAsking, hasFailed, amount, shown, askAll } = this.asked;
      const { chips, key, choose } = this.filter;
      const payButton = {
        text: isAsking ? i18n.bill.inProgress : `${i18n.bill.pay} ${rials(amount)}`,
        disabled: isAsking || !amount,
        testID: ids.bottomButton.id,
        onPress: this.pay,
      };
      return (
        <ScreenView title={i18n.bill.bills} testId={ids.id} hasPadding footerButtons={hasFailed ? null : [payButton]}>
          {hasFailed ? (
            <ErrorView message={i18n.bill.errorInInquiryBills} onTryAgain={() => void askAll()} />
          ) : (
            <>
              <EdgeToEdge>
                <Chips items={chips} activeKey={key} onTabChange={choose} />
              </EdgeToEdge>
              <QorFlatList
                data={shown}
                keyExtractor={({ bill }) => String(bill.id)}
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
