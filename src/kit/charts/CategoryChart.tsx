import { observer } from 'mobx-react';
import { Component, type ComponentProps, type ReactNode, createRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { Const, Metrics } from '@/foundation';
import { QorText } from '../QorText';
import { css } from '../css';
import { QorScrollView } from '../lists/QorScrollView';
import { type CategoryEntry, CategoryListItem, CategoryListItemSkeleton } from './CategoryListItem';
import { QorPieChart } from './QorPieChart';
import type { PieSlice } from './slices';
import { SkeletonGroup } from '../Skeleton';

interface Props<Entry extends CategoryEntry> {
  /** The slices have the ids of their categories as labels. */
  chart: Omit<ComponentProps<typeof QorPieChart>, 'onPieceSelect'>;
  groups?: { title?: string; entries: Entry[]; testId?: string }[];
  /** The sums in the list can be hidden. */
  maskable?: boolean;
  onPress?: (category: Entry) => void;
  /** Stands in place of the categories. */
  children?: ReactNode;
}

/** A month by category: a donut, and a list below it. */
class Chart<Entry extends CategoryEntry> extends Component<Props<Entry>, { chosen?: string }> {
  override state: { chosen?: string } = {};
  scroll = createRef<QorScrollView>();
  rows = new Map<string, ViewInstance | null>();

  /** Lights up the row of the slice that was chosen on the chart. */
  choose = (slice?: PieSlice) => {
    this.setState({ chosen: slice?.label });
    if (slice) this.scroll.current?.scrollIntoView(this.rows.get(slice.label) ?? null);
  };

  override render() {
    const { chart, groups = [], children } = this.props;
    return (
      <QorScrollView ref={this.scroll} contentContainerStyle={styles.content}>
        <QorPieChart {...chart} isPartialDonat onPieceSelect={this.choose} />
        {groups
          .filter(({ entries }) => entries.length)
          .map(({ title, entries, testId }) => (
            <View key={title ?? ''} testID={testId}>
              {title && (
                <QorText fontWeight="semiBold" style={styles.heading}>
                  {title}
                </QorText>
              )}
              {entries.map(this.renderRow)}
            </View>
          ))}
        {children}
      </QorScrollView>
    );
  }

  renderRow = (category: Entry) => {
    const key = String(category.id);
    return (
      <CategoryListItem
        key={key}
        ref={(row) => void this.rows.set(key, row)}
        item={category}
        highlighted={key === this.state.chosen}
        maskable={this.props.maskable}
        onPress={() => this.props.onPress?.(category)}
      />
    );
  };
}

export const CategoryChart = observer(Chart) as typeof Chart;

/** Stands in for the chart and its list while they load. */
export const CategoryChartSkeleton = () => (
  <SkeletonGroup style={styles.content}>
    <QorPieChart data={[]} isLoading isPartialDonat />
    {[0, 1, 2, 3].map((each) => (
      <CategoryListItemSkeleton key={each} />
    ))}
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  content: css({
    paddingHorizontal: Const.screenPaddingHorizontal,
    paddingBottom: 'calc(24px + env(safe-area-inset-bottom))',
  }),
  heading: { marginTop: 10, marginBottom: 8, fontSize: Metrics.fontSize.M },
});
