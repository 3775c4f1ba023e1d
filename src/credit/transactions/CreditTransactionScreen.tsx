/*
 * Lists credit transactions under a row of chips that narrow them by kind. The first load and each
 * change of chip both go through show, which marks the chip and starts the shared pages again with
 * its kinds. The fields depend on their order: the first state is looked up in chips, which must
 * exist by then.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n } from '@/foundation';
import { Chips } from '@/kit/lists/Chips';
import { BaseScreen, ScreenView } from '@/shell';
import { TransactionList, noTransactions } from '@/statements';
import { type Period, createTransactions, typeChips } from './transactions';

interface Props extends Period {
  /** The kinds of transactions that are shown first; without them all. */
  selectedCategory?: readonly string[];
}

/** What was paid from the person's credit lines. */
export const CreditTransactionScreen = observer(
  class CreditTransactionScreen extends BaseScreen<Props, { key: string }> {
    chips = typeChips();
    /**
     * A chip matches by its first kind, so a selection with BILL_PAYMENT opens that chip, while
     * BILL_PAYMENT_REVERSE alone, an empty list or none opens all.
     */
    override state = { key: this.chips.find(({ key }) => this.props.selectedCategory?.includes(key))?.key ?? 'all' };
    /**
     * The period is taken from the props once, when the screen is made.
     */
    transactions = createTransactions(this.props);

    override componentDidMount() {
      this.show(this.state.key);
    }

    show(chosen: string) {
      this.setState({ key: chosen });
      // The key has to belong to a chip, or this lookup throws.
      void this.transactions.start(this.chips.find(({ key }) => key === chosen)!.chipsType);
    }

    override render() {
      const { key: chosen } = this.state;
      const { reportScreen } = TestIds;
      const kinds: Partial<Record<string, string>> = i18n.transaction.transferType;
      return (
        <ScreenView title={i18n.credit.transactions.title} testId={reportScreen.id} testIdCollection={reportScreen}>
          <Chips
            items={this.chips}
            activeKey={chosen}
            onTabChange={({ key }) => this.show(key)}
            testIdCollection={reportScreen.chips.list}
          />
          <View style={styles.list}>
            <TransactionList pages={this.transactions} emptyText={noTransactions(kinds[chosen])} />
          </View>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({
  list: { flex: 1, minHeight: 0, paddingHorizontal: Const.screenPaddingHorizontal },
});
