/*
 * Shows the services as a grid that can be rearranged by dragging or with the arrow keys. Cells
 * are drawn in the sequence of `items`, which stays the same after loading, while `order` alone
 * decides where each one stands. A drag goes from `lift` through `move` to `drop`; both it and the
 * arrow keys change `order` through `put` and then save the first places.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Const, i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { onResized } from '@/kit/resized';
import { Item, MARGIN } from './Item';
import { FAVORITES, getFavoritesFromStorage, saveFavorites } from './favorites';
import { hearDrags } from './hearDrags';
import { type MenuItem, getAllItemsMenu, isAllowed, uniqueById } from './menuItems';
import { COL, getOrder, getPosition, swap } from './places';

/** The logos of partners stand out above their cells, also in the first row. */
const logoRoom = 8;

/**
 * Both lists hold the same objects, because places are looked up with `indexOf`, which compares by
 * identity. A copied item would not be found.
 */
interface State {
  /** All services, in the order in which they were drawn first. */
  items: MenuItem[];
  /** The same services, in the order that the person gave them. */
  order: MenuItem[];
  /** The side of a cell. */
  size: number;
  /** The service that is being dragged, and the place from which it was lifted. */
  held?: { item: MenuItem; from: number };
}

/** All services that the person may use. The three that stand in the first row are also on the home tab. */
export const DragingList = observer(
  class DragingList extends Component<object, State> {
    override state: State = { items: [], order: [], size: 0 };
    scroll = createRef<ScrollViewInstance>();
    grid = createRef<HTMLElement>();
    /**
     * What ends the listening for resizes and drags. Filled on mount and run on unmount.
     */
    endings: (() => void)[] = [];

    override componentDidMount() {
      const box = this.scroll.current!.getScrollableNode() as HTMLElement | undefined;
      this.endings = [onResized(this.grid.current!, this.measure), hearDrags(box!, this.lift)];
      void this.load();
    }

    override componentWillUnmount() {
      for (const end of this.endings) end();
    }

    /**
     * Until this has run, `size` is 0 and no cells are drawn.
     */
    measure = () => this.setState({ size: this.grid.current!.clientWidth / COL });

    async load() {
      const favorites = await getFavoritesFromStorage();
      // The favorites lead the list so that they get the first places. They may occur again in the
      // full menu, hence the removal of duplicates by id.
      const items = uniqueById([...favorites, ...getAllItemsMenu()]).filter(isAllowed);
      this.setState({ items, order: items });
    }

    lift = (target: HTMLElement) => {
      const { items, order, size } = this.state;
      const elements = [...this.grid.current!.children] as HTMLElement[];
      // The children of the grid stand in the sequence of `items`, so the index of an element is
      // also the index of its service. `order` would give the wrong one after the first swap.
      const index = elements.findIndex((each) => each.contains(target));
      const [element, item] = [elements[index], items[index]];
      if (!element || !item) return undefined;
      // Place and position are fixed at the start of the drag. `order` changes while the finger
      // moves, but the distances are measured from here.
      const from = order.indexOf(item);
      const { x, y } = getPosition(from, size);
      this.setState({ held: { item, from } });
      return {
        element,
        move: (right: number, down: number) => {
          // Set directly on the element, without rendering. `translate` adds to the `transform`
          // that Item sets, so neither overwrites the other.
          element.style.translate = `${right}px ${down}px`;
          // x counts from the right edge, so a move to the right makes it smaller: from x 200, a
          // drag of 120 to the right looks up the place at x 80.
          this.put(item, getOrder(x - right, y + down, size, items.length));
        },
        drop: () =>
          this.setState({ held: undefined }, () => {
            // Cleared only after the cell is drawn as no longer held. Before that its transition
            // lasts 0 ms, and it would jump instead of gliding to its place.
            element.style.translate = '';
            this.save();
          }),
      };
    };

    /** Moves a service with the arrow keys. */
    onKey = (item: MenuItem, key: string) => {
      // Places count from right to left, so the left arrow leads to the next one.
      const steps: Partial<Record<string, number>> = { ArrowLeft: 1, ArrowRight: -1, ArrowUp: -COL, ArrowDown: COL };
      // Other keys give NaN, and the right arrow on place 0 gives -1. Neither is a place in
      // `order`, so nothing moves.
      const place = this.state.order.indexOf(item) + (steps[key] ?? NaN);
      if (this.state.order[place]) this.put(item, place, () => this.save());
    };

    put(item: MenuItem, place: number, done?: () => void) {
      // Works on the latest order, even if an earlier change is not drawn yet. Null skips the
      // update while the service is still over the same place.
      this.setState(({ order }) => (order[place] === item ? null : { order: swap(order, item, place) }), done);
    }

    save() {
      void saveFavorites(this.state.order.slice(0, FAVORITES));
    }

    override render() {
      const { items, order, size, held } = this.state;
      // The cells are positioned absolutely and give the grid no height of their own, so it is
      // worked out from the number of rows.
      const rows = Math.ceil(items.length / COL);
      // The top of the second row. The heading for the other services fills the gap between it and
      // the first row.
      const second = getPosition(COL, size).y;
      return (
        <ScrollView
          ref={this.scroll as never}
          showsVerticalScrollIndicator={false}
          style={styles.scroll}
          contentContainerStyle={styles.content}
        >
          {size > 0 && rows > 1 && (
            <View style={[styles.others, { top: logoRoom + size, height: second - size }]}>
              <QorView bgColor="level4" style={styles.divider} />
              <QorText fontWeight="semiBold" style={styles.title}>
                {i18n.userServices.otherServices}
              </QorText>
            </View>
          )}
          <View
            ref={this.grid as never}
            style={[styles.grid, { height: getPosition((rows - 1) * COL, size).y + size }]}
          >
            {size > 0 &&
              items.map((item) => {
                const place = order.indexOf(item);
                const isHeld = held?.item === item;
                return (
                  <Item
                    key={item.id}
                    item={item}
                    // While it is dragged, it keeps its distance from where it was lifted.
                    place={isHeld ? held.from : place}
                    size={size}
                    isFavorite={place < FAVORITES}
                    isHeld={isHeld}
                    onKey={this.onKey}
                  />
                );
              })}
          </View>
        </ScrollView>
      );
    }
  },
);

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: { paddingTop: logoRoom },
  grid: { marginHorizontal: Const.screenPaddingHorizontal - MARGIN },
  others: { position: 'absolute', start: 0, end: 0 },
  title: { paddingHorizontal: Const.screenPaddingHorizontal },
  divider: { height: 3, marginTop: 4, marginBottom: 12 },
});
