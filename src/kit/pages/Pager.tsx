import { Children, Component, type ReactNode, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { movesLess } from '../movesLess';
import { css } from '../css';

const settleTime = 120;
/** A browser can drop a slide before it has begun, and then tells nothing. So long a slide may take to begin. */
const slideTime = 1000;

interface Props {
  children: ReactNode;
  /** Called with the scroll position in pages. It is a whole number when a page is at rest. */
  onPosition?: (position: number) => void;
  onSettle?: (page: number) => void;
  scrollEnabled?: boolean;
}

/**
 * Pages side by side, changed by swiping. They are numbered in the given order. The last one is at the right edge and
 * is shown first.
 */
export class Pager extends Component<Props, { shown: number }> {
  /** The only page that can be pressed: from the start of a slide the one to which it leads. */
  override state = { shown: this.last };
  box = createRef<HTMLElement>();
  settling: ReturnType<typeof setTimeout> | undefined;
  resting = this.last;
  /** The page to which this slides by itself, and where it stays until the person moves the pages. */
  wanted: number | undefined;

  get last() {
    return Children.count(this.props.children) - 1;
  }

  override componentWillUnmount() {
    clearTimeout(this.settling);
  }

  /** In pages. Scroll offsets are negative in right-to-left content. */
  get position() {
    const { scrollLeft, clientWidth } = this.box.current!;
    return this.last + scrollLeft / clientWidth;
  }

  go(page: number, animated = true) {
    const box = this.box.current;
    this.wanted = page;
    this.setState({ shown: page });
    box?.scrollTo?.({
      left: -(this.last - page) * box.clientWidth,
      behavior: animated && !movesLess() ? 'smooth' : 'instant',
    });
    this.settleAfter(slideTime);
  }

  scroll = () => {
    this.props.onPosition?.(this.position);
    this.settleAfter(settleTime);
  };

  settleAfter(time: number) {
    clearTimeout(this.settling);
    this.settling = setTimeout(this.settle, time);
  }

  settle = () => {
    const { clientWidth } = this.box.current!;
    // Nothing can slide while it is hidden.
    if (!clientWidth) return;
    const { position, wanted } = this;
    const page = Math.round(position);
    // A browser can drop a slide that follows another one at once. And what scrolls something at the edge of a page into
    // view, as journeys do before a click, can lead to the page beside it.
    if (wanted !== undefined && Math.abs(position - wanted) * clientWidth > 1) {
      this.go(wanted);
      return;
    }
    // The finger may still rest between two pages.
    if (Math.abs(position - page) > 0.02) return;
    this.setState({ shown: page });
    if (page === this.resting) return;
    this.resting = page;
    this.props.onSettle?.(page);
  };

  /** From now on the person moves the pages: with a finger, a wheel or a key. */
  takeOver = () => {
    this.wanted = undefined;
  };

  override render() {
    const { shown } = this.state;
    const fromRight = Children.toArray(this.props.children)
      .map((page, index) => ({ page, index }))
      .reverse();
    return (
      <View
        ref={this.box as never}
        {...{ onScroll: this.scroll, onWheel: this.takeOver, onKeyDown: this.takeOver }}
        onTouchStart={this.takeOver}
        style={[styles.box, this.props.scrollEnabled === false && styles.still]}
      >
        {fromRight.map(({ page, index }) => (
          <View key={index} {...(index !== shown && { inert: true, 'aria-hidden': true })} style={styles.page}>
            {page}
          </View>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    flexDirection: 'row',
    overflowX: 'auto',
    overflowY: 'hidden',
    scrollSnapType: 'x mandatory',
    scrollbarWidth: 'none',
  },
  still: { overflowX: 'hidden' },
  page: css({
    width: '100%',
    height: '100%',
    flexShrink: 0,
    scrollSnapAlign: 'start',
    scrollSnapStop: 'always',
  }),
});
