import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Colors, Const, Metrics, getTheme, i18n } from '@/foundation';
import { Locale } from '@/native';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { Skeleton } from '../Skeleton';
import { movesLess } from '../movesLess';

export interface ChipItem {
  key: unknown;
  title: string;
}

interface Props<Item extends ChipItem> {
  items: readonly Item[];
  /** The key of the chip that is chosen. */
  activeKey: Item['key'] | undefined;
  onTabChange: (item: Item) => void;
  hasPlus?: boolean;
  onPlusClick?: () => void;
  disabled?: boolean;
  height?: number;
  testIdCollection?: { id?: string; item?: { id?: string } };
}

/** So much of the chip before the active one stays in view: people see that the row goes on there. */
const NEIGHBOUR = 36;

/** A row of chips of which one is active. */
class Bar<Item extends ChipItem> extends Component<Props<Item>> {
  row = createRef<ScrollViewInstance>();
  timer: ReturnType<typeof setTimeout> | undefined;

  get active() {
    return this.props.items.findIndex(({ key }) => key === this.props.activeKey);
  }

  override componentDidMount() {
    if (this.active > 0) return this.scrollTo(this.active);
    // A short scroll forth and back shows that the row can be scrolled.
    this.scrollTo(1, 0);
    this.timer = setTimeout(() => this.scrollTo(Math.max(this.active, 0)), 1000);
  }

  override componentDidUpdate(before: Readonly<Props<Item>>) {
    const { items, activeKey } = this.props;
    if (before.activeKey !== activeKey || before.items.length !== items.length) this.scrollTo(this.active);
  }

  override componentWillUnmount() {
    clearTimeout(this.timer);
  }

  scrollTo(position: number, neighbour = NEIGHBOUR) {
    const box = this.row.current?.getScrollableNode() as unknown as HTMLElement | undefined;
    const chips = box?.firstElementChild as HTMLElement | null | undefined;
    const chip = chips?.children[position] as HTMLElement | undefined;
    if (!box || !chips || !chip) return;
    const room = Const.screenPaddingHorizontal + neighbour;
    // Scroll offsets are negative in right-to-left content.
    const end = chip.offsetLeft + chip.offsetWidth - chips.offsetWidth;
    // react-native-web replaces `scrollTo` with its own function.
    box.scroll?.({
      left: Locale.direction === 'rtl' ? Math.min(0, end + room) : Math.max(0, chip.offsetLeft - room),
      behavior: movesLess() ? 'auto' : 'smooth',
    });
  }

  override render() {
    const { items, activeKey, onTabChange, hasPlus, onPlusClick, disabled, height = 50, testIdCollection } = this.props;
    const { text } = getTheme();
    return (
      <View style={[styles.bar, { height }]}>
        <ScrollView
          ref={this.row as never}
          horizontal
          role="tablist"
          testID={testIdCollection?.id}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.row}
        >
          {items.map((item, position) => {
            const isActive = item.key === activeKey;
            return (
              <QorView
                key={position}
                role="tab"
                aria-selected={isActive}
                testId={testIdCollection?.item?.id && `${testIdCollection.item.id}_${position}`}
                bgColor="surface"
                {...(isActive && { customBgColor: Colors.general.primary })}
                brColor="level4"
                onPress={() => !disabled && onTabChange(item)}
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
          {hasPlus && (
            <Pressable
              role="button"
              aria-label={i18n.general.add}
              disabled={disabled}
              onPress={onPlusClick}
              style={[styles.plus, { borderColor: text.third }]}
            >
              <QorText keepsColor fontWeight="semiBold" color="success" style={{ fontSize: Metrics.fontSize.XL }}>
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
  row: { paddingHorizontal: 10 },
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
