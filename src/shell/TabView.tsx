import { observer } from 'mobx-react';
import { Children, Component, type ReactElement, type ReactNode, createRef } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors, getTheme } from '@/foundation';
import { QorBadge } from '@/kit/QorBadge';
import { QorText } from '@/kit/QorText';
import { movesLess } from '@/kit/animate';

interface PageProps {
  title: string;
  badge?: string | number | undefined;
  testID?: string | undefined;
  children?: ReactNode;
}

/** One page of a `TabView`. */
export const PageView = ({ children }: PageProps) => <View style={styles.page}>{children}</View>;

interface Props {
  children: ReactNode;
  onTabChange?: ((page: number) => void) | undefined;
  defaultActiveTab?: number | undefined;
  scrollEnabled?: boolean | undefined;
}

const settleTime = 120;

/**
 * Pages side by side under their titles. They are numbered as the screen lists them; the last one stands at the right,
 * where reading begins, and is shown first.
 */
export const TabView = observer(
  class TabView extends Component<Props, { active: number }> {
    pager = createRef<HTMLElement>();
    settling: ReturnType<typeof setTimeout> | undefined;
    opening: ReturnType<typeof setTimeout> | undefined;
    override state = { active: this.pages.length - 1 };
    settled = this.state.active;

    get pages() {
      return Children.toArray(this.props.children) as ReactElement<PageProps>[];
    }

    override componentDidMount() {
      const { defaultActiveTab } = this.props;
      if (defaultActiveTab !== undefined) this.opening = setTimeout(() => this.go(defaultActiveTab), 100);
    }

    override componentWillUnmount() {
      clearTimeout(this.settling);
      clearTimeout(this.opening);
    }

    /** Offsets count from the right edge, and are negative. */
    go(page: number) {
      const pager = this.pager.current;
      this.setState({ active: page });
      pager?.scrollTo?.({
        left: -(this.pages.length - 1 - page) * pager.clientWidth,
        behavior: movesLess() ? 'auto' : 'smooth',
      });
    }

    scroll = () => {
      const pager = this.pager.current!;
      const active = this.pages.length - 1 - Math.round(-pager.scrollLeft / pager.clientWidth);
      if (active !== this.state.active) this.setState({ active });
      clearTimeout(this.settling);
      this.settling = setTimeout(() => {
        if (this.settled === active) return;
        this.settled = active;
        this.props.onTabChange?.(active);
      }, settleTime);
    };

    override render() {
      const { active } = this.state;
      const fromRight = this.pages.map((page, index) => ({ page, index })).reverse();
      return (
        <View style={styles.whole}>
          <View role="tablist" style={styles.header}>
            {fromRight.map(({ page: { props }, index }) => (
              <Pressable
                key={index}
                role="tab"
                aria-selected={index === active}
                onPress={() => this.go(index)}
                style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
              >
                <QorText fontWeight="semiBold" testId={props.testID ?? ''}>
                  {props.title}
                </QorText>
                {props.badge !== undefined && props.badge !== '' && (
                  <QorBadge color={index === active ? 'green' : 'default'}>{props.badge}</QorBadge>
                )}
              </Pressable>
            ))}
            <View
              style={[
                styles.underline,
                {
                  width: `${100 / this.pages.length}%`,
                  start: `${((this.pages.length - 1 - active) * 100) / this.pages.length}%`,
                  backgroundColor: Colors.general.primary,
                },
              ]}
            />
          </View>
          <View
            style={[
              styles.shadow,
              { backgroundImage: `linear-gradient(${getTheme().background.shadow}11, transparent)` } as ViewStyle,
            ]}
          />
          <View
            ref={this.pager as never}
            {...{ onScroll: this.scroll }}
            style={[styles.pager, this.props.scrollEnabled === false && styles.still]}
          >
            {fromRight.map(({ page, index }) => (
              <View
                key={index}
                role="tabpanel"
                {...(index !== active && { inert: true, 'aria-hidden': true })}
                style={styles.place}
              >
                {page}
              </View>
            ))}
          </View>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  whole: { flex: 1 },
  page: { flex: 1, width: '100%' },
  header: { flexDirection: 'row' },
  cell: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, minHeight: 48 },
  pressed: { opacity: 0.7 },
  underline: {
    position: 'absolute',
    bottom: 0,
    height: 2,
    transitionProperty: 'inset-inline-start',
    transitionDuration: '200ms',
  } as ViewStyle,
  shadow: { height: 0 },
  pager: {
    flex: 1,
    flexDirection: 'row',
    overflowX: 'auto',
    scrollSnapType: 'x mandatory',
    scrollbarWidth: 'none',
  } as ViewStyle,
  still: { overflowX: 'hidden' } as ViewStyle,
  place: { width: '100%', flexShrink: 0, scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle,
});
