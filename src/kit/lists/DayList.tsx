import { observer } from 'mobx-react';
import { type ReactElement, type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics } from '@/foundation';
import { DeviceInfo } from '@/native';
import { css } from '../css';
import { QorText } from '../QorText';
import { QorSkeletonLine, SkeletonGroup } from '../Skeleton';
import { type PageSource, QorFlatList } from './QorFlatList';
import { byDay } from './days';

interface Props<Item> {
  items: readonly Item[];
  /** Where the items come from, if that is page by page: the list asks for the next page, and loads anew when pulled. */
  pages?: PageSource;
  dateOf: (item: Item) => string;
  keyOf: (item: Item) => string | number;
  /** The height of an item's row with the gap below it, for letters of the usual size. */
  heightOf: (item: Item) => number;
  /** The part of that height that doesn't grow with larger letters: the card's padding and the gap below it. */
  fixedHeight?: number;
  /** Draws an item, whose place in its day is `index`. A function that stays the same, and an `observer` or `memo` as the row, keep scrolling smooth. */
  renderItem: (item: Item, index: number) => ReactNode;
  /** Stands in place of items, and can be pulled down like them. */
  empty?: ReactElement;
  testID?: string;
}

interface Row<Item> {
  key: string;
  title?: string;
  item?: Item;
  /** The item's place in its day. */
  index?: number;
  height: number;
  offset: number;
}

const titleHeight = 44;

/** Rows of all days in one list, each with its place: so the list draws only what is in sight. */
function rowsOf<Item>({ items, dateOf, keyOf, heightOf, fixedHeight = 40 }: Props<Item>) {
  const larger = Math.min(Math.max(DeviceInfo.fontScale, 1), Const.maxFontSize);
  const rows: Row<Item>[] = [];
  let offset = 0;
  const add = (row: Pick<Row<Item>, 'key' | 'title' | 'item' | 'index'>, height: number) => {
    rows.push({ ...row, height, offset });
    offset += height;
  };
  for (const { title, items: ofDay } of byDay(items, dateOf)) {
    add({ key: title, title }, titleHeight);
    for (const [index, item] of ofDay.entries()) {
      const height = fixedHeight + Math.ceil((heightOf(item) - fixedHeight) * larger);
      add({ key: String(keyOf(item)), item, index }, height);
    }
  }
  return rows;
}

/** Movements of money under the titles of their days. */
export const DayList = observer(function DayList<Item>(props: Props<Item>) {
  const { items, pages, renderItem, empty, testID } = props;
  // The functions of a list don't change.
  const rows = useMemo(() => rowsOf(props), [items]);
  const renderRow = useMemo(
    () =>
      ({ item: { title, item, index = 0, height } }: { item: Row<Item> }) => (
        <View style={[styles.row, { height }]}>
          {item === undefined ? <DayTitle>{title}</DayTitle> : renderItem(item, index)}
        </View>
      ),
    [renderItem],
  );

  return (
    <QorFlatList
      data={rows}
      renderItem={renderRow}
      keyExtractor={keyOfRow}
      getItemLayout={layoutOfRow}
      pages={pages}
      loadsAtEnd
      ListEmptyComponent={empty}
      testID={testID}
    />
  );
}) as <Item>(props: Props<Item>) => ReactNode;

const keyOfRow = ({ key }: Row<unknown>) => key;
const layoutOfRow = (rows: ArrayLike<Row<unknown>> | null | undefined, index: number) => {
  const { height = 0, offset = 0 } = rows?.[index] ?? {};
  return { length: height, offset, index };
};

const DayTitle = ({ children }: { children: string | undefined }) => (
  <QorText isSecondary style={styles.title}>
    {children}
  </QorText>
);

/** Stands in for such a list while it loads. */
export const DayListSkeleton = ({ children }: { children: ReactNode }) => (
  <SkeletonGroup>
    <QorSkeletonLine width={180} height={20} style={styles.waitingTitle} />
    {[0, 1, 2, 3, 4].map((each) => (
      <View key={each}>{children}</View>
    ))}
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  // What changes in one row moves and repaints no other.
  row: css({ contain: 'strict' }),
  title: { textAlign: 'center', fontSize: Metrics.fontSize.S, lineHeight: titleHeight },
  waitingTitle: { alignSelf: 'center', marginVertical: 12 },
});
