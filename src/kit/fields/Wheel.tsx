/*
 * Keeps a scrolling column of rows and the owner's `selected` index in step. Scrolling reports the
 * row that reaches the middle, and the owner answers with a new `selected`, which then already
 * matches the position. An arrow key goes the other way: it reports first, and the update that
 * follows turns the wheel. There is no state of its own, only the scroll position of the element
 * and the props.
 */
import { Component, createRef, type KeyboardEvent } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { QorText } from '../QorText';
import { movesLess } from '../movesLess';
import { domEvents } from '../domEvents';

export const WHEEL_ROW_HEIGHT = 50;

interface Props {
  /** The name for screen readers. */
  name: string;
  /**
   * Each item is also the React key of its row, so no two may be equal.
   */
  items: readonly (string | number)[];
  selected: number;
  onSelect: (index: number) => void;
  /** Takes a tapped item. Without it the wheel turns to that item. */
  onPress?: (index: number) => void;
  height?: number;
  /** That of `WheelFrame` too. */
  rowHeight?: number;
}

/** A scrolling list that stops with one item in the middle, which is the selected one. */
export class Wheel extends Component<Props> {
  box = createRef<HTMLElement>();

  override componentDidMount() {
    this.turnTo(this.props.selected, false);
  }

  /** The owner may have selected another item than the one in the middle. */
  override componentDidUpdate() {
    // While a finger moves the wheel, the position is mostly between rows: at 60 with rows of 50
    // the middle is still item 1. Turning without this check would pull it back to 50 on each
    // update.
    if (this.middle() !== this.props.selected) this.turnTo(this.props.selected, false);
  }

  get rowHeight() {
    return this.props.rowHeight ?? WHEEL_ROW_HEIGHT;
  }

  middle() {
    const turned = Math.round((this.box.current?.scrollTop ?? 0) / this.rowHeight);
    // Keeps the index within the list when the scroll position lies outside it. The outer
    // `Math.max` comes last, so an empty list gives 0 and not -1.
    return Math.max(0, Math.min(turned, this.props.items.length - 1));
  }

  turnTo(index: number, animated = true) {
    this.box.current?.scrollTo?.({
      top: index * this.rowHeight,
      behavior: animated && !movesLess() ? 'smooth' : 'instant',
    });
  }

  scroll = () => {
    // Scroll events come far more often than rows change, so the owner hears only of a different
    // middle row.
    if (this.middle() !== this.props.selected) this.props.onSelect(this.middle());
  };

  key = (event: KeyboardEvent) => {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (!step) return;
    // Otherwise the browser would scroll the box by its own distance as well.
    event.preventDefault();
    const next = this.props.selected + step;
    // Before the first item and after the last one there is `undefined`, so the wheel doesn't go
    // round.
    if (this.props.items[next] !== undefined) this.props.onSelect(next);
  };

  override render() {
    // The padding in the style depends on both heights: 140 and 50 give 45 above and below, so the
    // first and last rows can reach the middle too, and row `n` is there at a scroll position of
    // `n * rowHeight`.
    const { name, items, selected, height = 140, onPress = (index: number) => this.turnTo(index) } = this.props;
    const { rowHeight } = this;
    return (
      <View
        ref={this.box as never}
        role="spinbutton"
        tabIndex={0}
        aria-label={name}
        aria-valuenow={selected}
        aria-valuetext={String(items[selected])}
        onScroll={this.scroll}
        {...domEvents({ onKeyDown: this.key })}
        style={[styles.wheel, { height, paddingVertical: (height - rowHeight) / 2 }]}
      >
        {items.map((item, index) => (
          <Pressable
            key={item}
            tabIndex={-1}
            onPress={() => onPress(index)}
            style={[styles.item, { height: rowHeight }]}
          >
            <QorText
              fontWeight={index === selected ? 'extraBold' : 'regular'}
              style={[styles.text, index !== selected && styles.aside]}
            >
              {item}
            </QorText>
          </Pressable>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  wheel: {
    flex: 1,
    overflowY: 'auto',
    overscrollBehavior: 'contain',
    scrollSnapType: 'y mandatory',
    scrollbarWidth: 'none',
  },
  item: {
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    scrollSnapAlign: 'center',
  },
  text: { textAlign: 'center' },
  aside: { opacity: 0.5 },
});
