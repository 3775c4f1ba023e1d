import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Colors, Const, Metrics, getTheme, i18n } from '@/foundation';
import { Locale } from '@/native';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { Skeleton } from '../Skeleton';
import { movesLess } from '../movesLess';

export interface ChipItem {
  key: unknown;
  title: string;
  /** Chosen at first, where no owner keeps what is. */
  active?: boolean;
}

interface Props<Item extends ChipItem> {
  items: readonly Item[];
  /** The key of the chip that is chosen. If this prop is present, the owner keeps it, otherwise the bar does. */
  activeKey?: Item['key'];
  /** Gets the chosen item and its position in the row, where the free space of `offsetStart` counts too. */
  onTabChange: (item: Item, position: number) => void;
  /** Ends the row with a chip that adds something. */
  hasPlus?: boolean;
  onPlusClick?: () => void;
  disabled?: boolean;
  height?: number;
  /** Leaves free space before the first chip. */
  offsetStart?: boolean;
  /** Leaves a margin beside the whole row. */
  paddingStart?: boolean;
  /** The row opens at this chip, counted from 1. */
  scrollToIndex?: number;
  testIdCollection?: { id?: string; item?: { id?: string } };
}

interface State<Item extends ChipItem> {
  /** Given by `updateList`. */
  list?: readonly Item[];
  activeKey: Item['key'] | undefined;
}

const activeIn = (items: readonly ChipItem[]) => items.find(({ active }) => active)?.key;

/** So much of the chip before the active one stays in view: people see that the row goes on there. */
const NEIGHBOUR = 36;

/** A row of chips of which one is active. */
class Bar<Item extends ChipItem> extends Component<Props<Item>, State<Item>> {
  override state: State<Item> = { activeKey: activeIn(this.props.items) };
  tabs = createRef<HTMLElement>();
  timer: ReturnType<typeof setTimeout> | undefined;

  get items() {
    return this.state.list ?? this.props.items;
  }

  get activeKey() {
    return 'activeKey' in this.props ? this.props.activeKey : this.state.activeKey;
  }

  get active() {
    return this.items.findIndex(({ key }) => key === this.activeKey);
  }

  override componentDidMount() {
    const { scrollToIndex } = this.props;
    if (!scrollToIndex && this.active > 0) return this.scrollTo(this.active);
    // A short scroll forth and back shows that the row can be scrolled.
    this.scrollTo(scrollToIndex ? this.items.length - scrollToIndex : 1, 0);
    this.timer = setTimeout(() => this.scrollTo(scrollToIndex ? scrollToIndex - 1 : Math.max(this.active, 0)), 1000);
  }

  override componentDidUpdate(before: Readonly<Props<Item>>, { activeKey, list }: State<Item>) {
    const { props, state } = this;
    const hasMoved = before.activeKey !== props.activeKey || activeKey !== state.activeKey || list !== state.list;
    if (hasMoved || before.items.length !== props.items.length) this.scrollTo(this.active);
  }

  override componentWillUnmount() {
    clearTimeout(this.timer);
  }

  /** Replaces the chips. The marked one is active. */
  updateList(list: readonly Item[]) {
    this.setState({ list, activeKey: activeIn(list) });
  }

  press(item: Item, position: number) {
    if (this.props.disabled) return;
    this.setState({ activeKey: item.key }, () => this.props.onTabChange(item, position));
  }

  scrollTo(index: number, neighbour = this.props.offsetStart ? Const.staticWidthChips : NEIGHBOUR) {
    const tabs = this.tabs.current;
    const row = tabs?.parentElement;
    const chip = tabs?.children[index] as HTMLElement | undefined;
    if (!row || !chip) return;
    const room = Const.screenPaddingHorizontal + neighbour;
    const left = tabs!.offsetLeft + chip.offsetLeft;
    // react-native-web replaces `scrollTo` with its own function.
    row.parentElement!.scroll?.({
      // Scroll offsets are negative in right-to-left content.
      left:
        Locale.direction === 'rtl'
          ? Math.min(0, left + chip.offsetWidth - row.offsetWidth + room)
          : Math.max(0, left - room),
      behavior: movesLess() ? 'auto' : 'smooth',
    });
  }

  override render() {
    const { hasPlus, onPlusClick, disabled, height = 50, offsetStart, paddingStart, testIdCollection } = this.props;
    return (
      <View style={[styles.bar, { height }, paddingStart && styles.padded]}>
        <ScrollView
          horizontal
          testID={testIdCollection?.id}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[styles.row, offsetStart && styles.offset]}
        >
          <View ref={this.tabs as never} role="tablist" style={styles.tabs}>
            {this.items.map((item, index) => {
              const isActive = item.key === this.activeKey;
              const position = index + Number(offsetStart ?? false);
              return (
                <QorView
                  key={position}
                  role="tab"
                  aria-selected={isActive}
                  testId={testIdCollection?.item?.id && `${testIdCollection.item.id}_${position}`}
                  bgColor="surface"
                  {...(isActive && { customBgColor: Colors.general.primary })}
                  brColor="level4"
                  onPress={() => this.press(item, position)}
                  style={styles.chip}
                >
                  <QorText
                    fontWeight="semiBold"
                    numberOfLines={1}
                    color={isActive ? 'againstPrimary' : 'primary'}
                    style={styles.title}
                  >
                    {item.title}
                  </QorText>
                </QorView>
              );
            })}
          </View>
          {hasPlus && (
            <Pressable
              role="button"
              aria-label={i18n.general.add}
              disabled={disabled}
              onPress={onPlusClick}
              style={[styles.plus, { borderColor: getTheme().text.third }]}
            >
              <QorText fontWeight="semiBold" color="success" style={{ fontSize: Metrics.fontSize.XL }}>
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

/** A placeholder for the row while its chips load. */
export const ChipsSkeleton = observer(function ChipsSkeleton() {
  return (
    <View style={styles.skeletons}>
      {[0, 1, 2, 3].map((each) => (
        <QorView key={each} bgColor="level3" style={styles.skeleton}>
          <Skeleton set="set2" ItemHeight={50} />
        </QorView>
      ))}
    </View>
  );
});

// The focus outline is drawn inside the chip, because the row clips everything outside of it.
const round = {
  outlineOffset: -3,
  borderRadius: 25,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const styles = StyleSheet.create({
  bar: { marginBottom: 10 },
  padded: { marginStart: Const.screenPaddingHorizontal },
  row: { paddingHorizontal: 10 },
  offset: { paddingStart: Const.staticWidthChips },
  tabs: { flexDirection: 'row' },
  chip: {
    ...round,
    flexDirection: 'row',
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
  skeletons: { flexDirection: 'row', marginBottom: 20, overflow: 'hidden' },
  skeleton: { width: 90, height: 50, borderRadius: 25, marginEnd: 10, overflow: 'hidden' },
});
