import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Colors, Const, Metrics, getTheme, i18n } from '@/foundation';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { Skeleton } from '../Skeleton';
import { StyleUtils } from '../StyleUtils';
import { movesLess } from '../movesLess';

export interface ChipItem {
  key?: unknown;
  title?: string;
  /** Written by the bar, on the owner's own object. */
  active?: boolean;
  id?: number;
}

const spacer: ChipItem = { id: -2 };

interface Props<Item> {
  /** Read once: `updateList` replaces them. */
  items: Item[];
  onTabChange: (item: Item, position: number) => void;
  hasPlus?: boolean;
  onPlusClick?: (() => void) | undefined;
  offsetStart?: boolean;
  disabled?: boolean;
  paddingStart?: boolean;
  height?: number;
  scrollToIndex?: number;
  testIdCollection?: { id?: string; item?: { id?: string } } | undefined;
}

/** A row of chips of which one is active. */
class Bar<Item extends ChipItem> extends Component<Props<Item>> {
  row = createRef<ScrollViewInstance>();
  entries: (Item | ChipItem)[] = this.withSpacer(this.props.items);
  timer: ReturnType<typeof setTimeout> | undefined;

  withSpacer(items: Item[]) {
    return this.props.offsetStart ? [{ ...spacer }, ...items] : [...items];
  }

  /** A small push shows that the row can be moved. */
  override componentDidMount() {
    const { items, scrollToIndex } = this.props;
    if (items.length < 2) return;
    this.scrollTo(scrollToIndex ? items.length - scrollToIndex : 1);
    this.timer = setTimeout(() => {
      const active = this.entries.findIndex((entry) => entry.active);
      this.scrollTo(scrollToIndex ? scrollToIndex - 1 : Math.max(active, 0), false);
    }, 1000);
  }

  /** The owner's objects come back with the first chip active. */
  override componentWillUnmount() {
    clearTimeout(this.timer);
    this.entries.forEach((entry, position) => (entry.active = position === 0));
  }

  updateList(items: Item[]) {
    this.entries = this.withSpacer(items);
    this.forceUpdate();
    const active = items.findIndex((item) => item.active);
    if (active >= 0) this.scrollTo(active);
  }

  scrollTo(position: number, withGap = true) {
    const box = this.row.current?.getScrollableNode() as unknown as HTMLElement | undefined;
    const chips = box?.firstElementChild as HTMLElement | null | undefined;
    const chip = chips?.children[position] as HTMLElement | undefined;
    if (!box || !chips || !chip) return;
    const gap = withGap && this.props.offsetStart ? Const.staticWidthChips : Const.screenPaddingHorizontal;
    // In a row from right to left, offsets are negative.
    const end = chip.offsetLeft + chip.offsetWidth - chips.offsetWidth;
    // Not `scrollTo`: react-native-web puts its own in that place.
    box.scroll?.({ left: Math.min(0, end + gap), behavior: movesLess() ? 'auto' : 'smooth' });
  }

  _changeTab(item: Item, position: number) {
    if (this.props.disabled) return;
    this.scrollTo(position);
    for (const entry of this.entries) entry.active = entry.key === item.key;
    this.forceUpdate(() => this.props.onTabChange(item, position));
  }

  override render() {
    const { hasPlus, onPlusClick, disabled, paddingStart, height = 50, testIdCollection } = this.props;
    const { text } = getTheme();
    return (
      <View
        style={[
          styles.bar,
          { height },
          paddingStart && StyleUtils.marginHorizontal(Const.screenPaddingHorizontal, true),
        ]}
      >
        <ScrollView
          ref={this.row as never}
          horizontal
          role="tablist"
          testID={testIdCollection?.id}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={StyleUtils.paddingHorizontal(10)}
        >
          {this.entries.map((entry, position) =>
            entry.id === spacer.id ? (
              <View key={position} style={{ width: Const.staticWidthChips }} />
            ) : (
              <QorView
                key={position}
                role="tab"
                aria-selected={Boolean(entry.active)}
                testId={testIdCollection?.item?.id && `${testIdCollection.item.id}_${position}`}
                bgColor="surface"
                {...(entry.active && { customBgColor: Colors.general.primary })}
                brColor="level4"
                onPress={() => this._changeTab(entry as Item, position)}
                style={styles.chip}
              >
                <QorText
                  fontWeight="semiBold"
                  numberOfLines={1}
                  color={entry.active ? 'againstPrimary' : 'primary'}
                  style={styles.title}
                >
                  {entry.title}
                </QorText>
              </QorView>
            ),
          )}
          {hasPlus && (
            <Pressable
              role="button"
              aria-label={i18n.general.add}
              disabled={disabled}
              onPress={onPlusClick}
              style={[styles.plus, { borderColor: text.third }]}
            >
              <QorText fontWeight="semiBold" color="darkSuccess" style={{ fontSize: Metrics.fontSize.XL }}>
                +
              </QorText>
            </Pressable>
          )}
        </ScrollView>
      </View>
    );
  }
}

export const Chips = observer(Bar) as typeof Bar;

/** Stands in for the row while its chips load. */
export const ChipsSkeleton = observer(function ChipsSkeleton() {
  return (
    <View style={styles.skeletons}>
      {[0, 1, 2, 3].map((each) => (
        <QorView key={each} bgColor="level3" style={styles.skeleton}>
          <Skeleton set="set2" ItemHeight={50} transformX={60} />
        </QorView>
      ))}
    </View>
  );
});

// The row cuts off what lies outside of a chip.
const round = {
  outlineOffset: -3,
  borderRadius: 25,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const styles = StyleSheet.create({
  bar: { marginBottom: 10 },
  chip: {
    ...round,
    flexDirection: StyleUtils.flexDirection(),
    minHeight: 44,
    paddingHorizontal: 20,
    marginHorizontal: 5,
  },
  title: { marginHorizontal: 2 },
  plus: {
    ...round,
    minHeight: 44,
    paddingHorizontal: 30,
    marginHorizontal: 5,
    borderWidth: 1,
    borderStyle: 'dashed',
  },
  skeletons: { flexDirection: StyleUtils.flexDirection(), marginBottom: 20, overflow: 'hidden' },
  skeleton: { width: 90, height: 50, borderRadius: 25, marginEnd: 10, overflow: 'hidden' },
});
