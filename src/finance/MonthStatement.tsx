import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { Const, Metrics, TestIds, i18n } from '@/foundation';
import { QorPieChart } from '@/kit/charts/QorPieChart';
import { type PieSlice, pfmSlices } from '@/kit/charts/slices';
import { LoadView } from '@/kit/lists/LoadView';
import { QorScrollView } from '@/kit/lists/QorScrollView';
import { QorText } from '@/kit/QorText';
import { css } from '@/kit/css';
import type { Load } from '@/model/Load';
import type { PFMStatementRequest } from '@/services';
import { CategoryListItem, CategoryListItemSkeleton } from './CategoryListItem';
import type { PFMCategoryEntry } from './categories';
import type { PFMStatement } from './statement';

interface Props {
  type: PFMStatementRequest['type'];
  load: Load<PFMStatement>;
  onPress: (category: PFMCategoryEntry) => void;
}

const { category: ids } = TestIds.pfmScreen;

/** How much came in or went out in a month: a chart of its categories, and a list of them. */
export const MonthStatement = observer(
  class MonthStatement extends Component<Props, { chosen?: string | undefined }> {
    override state: { chosen?: string | undefined } = {};
    scroll = createRef<QorScrollView>();
    rows = new Map<string, ViewInstance | null>();

    /** Lights up the row of the slice that was chosen on the chart. */
    choose = (slice?: PieSlice) => {
      this.setState({ chosen: slice?.label });
      if (slice) this.scroll.current?.scrollIntoView(this.rows.get(slice.label) ?? null);
    };

    override render() {
      return (
        <QorScrollView ref={this.scroll} contentContainerStyle={styles.content}>
          <LoadView
            load={this.props.load}
            waiting={
              <View aria-busy>
                <QorPieChart data={[]} isLoading isPartialDonat />
                {[0, 1, 2, 3].map((each) => (
                  <CategoryListItemSkeleton key={each} />
                ))}
              </View>
            }
            isEmpty={({ finalList }) => !finalList.length}
          >
            {(statement) => this.renderStatement(statement)}
          </LoadView>
        </QorScrollView>
      );
    }

    renderStatement({ totalAmount, categorizedList, unCategorizedList, finalList }: PFMStatement) {
      const { totalAmount: total, credit, debit, uncategorized } = i18n.pfm;
      return (
        <>
          <QorPieChart
            data={pfmSlices(finalList)}
            isPartialDonat
            onPieceSelect={this.choose}
            centerTextWithAmount={totalAmount || undefined}
            centerTextLabelWithAmount={`${total} ${this.props.type === 'CREDIT' ? credit : debit}`}
          />
          <View testID={ids.categorizedList.id}>{categorizedList.map(this.renderRow)}</View>
          {unCategorizedList.length > 0 && (
            <View testID={ids.unCategorizedList.id}>
              <QorText fontWeight="semiBold" style={styles.heading}>
                {uncategorized}
              </QorText>
              {unCategorizedList.map(this.renderRow)}
            </View>
          )}
        </>
      );
    }

    renderRow = (category: PFMCategoryEntry) => {
      const key = String(category.id);
      return (
        <CategoryListItem
          key={key}
          ref={(row) => void this.rows.set(key, row)}
          item={category}
          highlighted={key === this.state.chosen}
          onPress={() => this.props.onPress(category)}
        />
      );
    };
  },
);

const styles = StyleSheet.create({
  content: css({
    paddingHorizontal: Const.screenPaddingHorizontal,
    paddingBottom: 'calc(24px + env(safe-area-inset-bottom))',
  }),
  heading: { marginTop: 10, marginBottom: 8, fontSize: Metrics.fontSize.M },
});
