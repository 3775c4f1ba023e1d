/*
 * Shows several pages side by side under a row of titles and keeps the two in step. The active
 * number lives in the state of `TabView`. A press on a title sets it and moves the pager, while a
 * swipe reports positions from which it is set in turn. The owner hears about a change through the
 * pager's `onSettle`, not from the press itself. The outer view is laid out from right to left
 * whatever the language, and each page sets its own direction again for its content.
 */
import { observer } from 'mobx-react';
import { Children, Component, type ReactElement, type ReactNode, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors } from '@/foundation';
import { Pager } from '@/kit/pages/Pager';
import { QorBadge } from '@/kit/QorBadge';
import { QorText } from '@/kit/QorText';
import { Locale } from '@/native';

interface PageProps {
  title: string;
  badge?: string | number;
  testID?: string;
  children?: ReactNode;
}

/** One page of a `TabView`. */
export const PageView = ({ children }: PageProps) => (
  <View dir={Locale.direction} style={styles.page}>
    {children}
  </View>
);

interface Props {
  children: ReactNode;
  onTabChange?: (page: number) => void;
  defaultActiveTab?: number;
  scrollEnabled?: boolean;
}

/**
 * Pages with their titles above them, numbered in the order of the children. The last child is at the right edge and is
 * shown first, in English too.
 */
export const TabView = observer(
  class TabView extends Component<Props, { active: number }> {
    pager = createRef<Pager>();
    opening: ReturnType<typeof setTimeout> | undefined;
    /**
     * The last page, so 2 for three pages. The getter can be used here because the base
     * constructor has already set the props.
     */
    override state = { active: this.pages.length - 1 };

    get pages() {
      // `toArray` drops null, undefined and booleans, so a page left out by a condition leaves no
      // gap but shifts the numbers after it. A fragment counts as a single page.
      return Children.toArray(this.props.children) as ReactElement<PageProps>[];
    }

    override componentDidMount() {
      const { defaultActiveTab } = this.props;
      // Compared with undefined because 0 is a valid page. The timer is kept so that a press or
      // unmounting can cancel it.
      if (defaultActiveTab !== undefined) this.opening = setTimeout(() => this.go(defaultActiveTab), 100);
    }

    override componentWillUnmount() {
      clearTimeout(this.opening);
    }

    go(active: number) {
      // Somebody may choose a page before the first one has been opened.
      clearTimeout(this.opening);
      this.setState({ active });
      // The state moves the underline and this moves the pages, so both calls are needed.
      this.pager.current?.go(active);
    }

    /** The header follows the finger. */
    onPageScroll = (position: number) => {
      // The position can be a fraction: 1.4 still counts as page 1, and 1.6 already as page 2.
      const active = Math.round(position);
      // Positions within the same page cause no new render.
      if (active !== this.state.active) this.setState({ active });
    };

    override render() {
      return (
        <View dir="rtl" style={styles.page}>
          <TabHeader
            titles={this.pages.map(({ props }) => props)}
            active={this.state.active}
            onChoose={(page) => this.go(page)}
          />
          <View style={styles.page}>
            <View style={styles.shadow} />
            <Pager
              ref={this.pager}
              onPosition={this.onPageScroll}
              onSettle={this.props.onTabChange}
              scrollEnabled={this.props.scrollEnabled}
            >
              {this.pages}
            </Pager>
          </View>
        </View>
      );
    }
  },
);

/** The titles of the pages. They stand as the pages lie, the last one at the right. */
const TabHeader = observer(function TabHeader({
  titles,
  active,
  onChoose,
}: {
  titles: PageProps[];
  active: number;
  onChoose: (page: number) => void;
}) {
  const share = 100 / titles.length;
  // The distance from the right edge, as the row runs from right to left. With three titles, page
  // 2 gives 0% and page 0 gives two shares, about 66.7%. This has to match the reversed order of
  // the titles.
  const start = `${(titles.length - 1 - active) * share}%`;
  return (
    <View role="tablist" style={styles.header}>
      {titles
        .map(({ title, badge, testID }, page) => (
          <Pressable
            key={page}
            role="tab"
            aria-selected={page === active}
            onPress={() => onChoose(page)}
            style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
          >
            <QorText fontWeight="semiBold" testId={testID ?? ''}>
              {title}
            </QorText>
            {badge !== undefined && badge !== '' && (
              <QorBadge color={page === active ? 'green' : 'default'}>{badge}</QorBadge>
            )}
          </Pressable>
        ))
        .reverse()}
      <View style={[styles.underline, { width: `${share}%`, start, backgroundColor: Colors.general.primary }]} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', minHeight: 0 },
  header: { flexDirection: 'row' },
  cell: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    minHeight: 48,
    // At the edges of the screen a frame outside would be cut.
    outlineOffset: -3,
  },
  pressed: { opacity: 0.7 },
  underline: {
    position: 'absolute',
    bottom: 0,
    height: 2,
    transitionProperty: 'inset-inline-start',
    transitionDuration: '200ms',
  },
  shadow: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    height: 10,
    zIndex: 1,
    pointerEvents: 'none',
    backgroundImage: 'linear-gradient(#00000011, #00000000)',
  },
});
