import { observer } from 'mobx-react';
import { Component, type ReactElement, createRef, type KeyboardEvent, type WheelEvent } from 'react';
import { type FlatListProps, FlatList, StyleSheet, View, type ViewStyle } from 'react-native';
import { i18n, showNotification } from '@/foundation';
import type { Pages } from '@/model/Pages';
import { Loading } from '../Loading';
import { PullToRefresh } from './PullToRefresh';
import { domEvents } from '../domEvents';

/** The part of a `Pages` that a list uses. */
export type PageSource = Pick<
  Pages<unknown, never>,
  'value' | 'hasMore' | 'more' | 'refresh' | 'isLoading' | 'hasFailed'
>;

interface Props<Item> extends Pick<
  FlatListProps<Item>,
  'data' | 'renderItem' | 'keyExtractor' | 'ListHeaderComponent' | 'ListEmptyComponent' | 'getItemLayout'
> {
  /**
   * The source of the data, if it is loaded page by page. The list then asks for the next page and refreshes by itself.
   * Without `pages`, the owner does this with the props below.
   */
  pages?: PageSource | undefined;
  initialNumToRender?: number;
  showsVerticalScrollIndicator?: boolean;
  /** The server has more pages. */
  hasMoreItem?: boolean;
  /**
   * Called when the next page is needed. The owner calls `setLoading()` when the page has been loaded or has failed.
   */
  loadMoreHandler?: () => void;
  refreshing?: boolean;
  onRefresh?: (() => void) | undefined;
  contentContainerStyle?: ViewStyle;
  testID?: string;
}

/** The list loads more when the distance to its end is less than this many heights of the list. */
const END = 0.5;
/** Wheel events with shorter gaps than this belong to one gesture. */
const WHEEL_REST = 200;
const scrollKeys = ['ArrowDown', 'PageDown', 'End', ' '];

/**
 * A list that loads one more page for each scroll gesture that reaches its end, and that refreshes when it is pulled
 * down.
 */
class List<Item> extends Component<Props<Item>, { loadMore: boolean }> {
  override state = { loadMore: false };
  list = createRef<FlatList<Item>>();
  /** Whether this gesture may still load a page. */
  _loadMoreEnable = false;
  /** A requested page has not been drawn yet. New items can arrive before `hasMoreItem` has been updated. */
  awaiting = false;
  drawn = this.props.data?.length;
  wasRefreshing = false;
  dragging = false;
  lastWheel = -Infinity;

  get paging() {
    const { pages, hasMoreItem, loadMoreHandler, refreshing = false, onRefresh } = this.props;
    if (!pages) return { hasMoreItem, loadMoreHandler, refreshing, onRefresh };
    return {
      hasMoreItem: pages.hasMore,
      loadMoreHandler: () => void this.loadMore(pages),
      refreshing: pages.isLoading,
      onRefresh: () => void this.refresh(pages),
    };
  }

  async loadMore(pages: PageSource) {
    const before = pages.value;
    const hasCome = await pages.more();
    this.setLoading();
    // If the list is being refreshed, the failed page doesn't matter any more.
    if (!hasCome && pages.value === before && !pages.isLoading) tellFailure();
  }

  async refresh(pages: PageSource) {
    await pages.refresh();
    if (pages.hasFailed) tellFailure();
  }

  override componentDidUpdate() {
    const { data } = this.props;
    const { refreshing } = this.paging;
    if (data?.length !== this.drawn) this.awaiting = false;
    this.drawn = data?.length;
    if (this.wasRefreshing && !refreshing) this.setLoading();
    this.wasRefreshing = refreshing;
  }

  setLoading() {
    this.setState({ loadMore: false }, () => {
      this.awaiting = false;
    });
  }

  drag = () => {
    if (!this.dragging) this._loadMoreEnable = true;
    this.dragging = true;
  };

  drop = () => {
    if (this.dragging) this.checkEnd();
    this.dragging = false;
  };

  wheel = ({ timeStamp, deltaY }: WheelEvent) => {
    if (deltaY <= 0) return;
    if (timeStamp - this.lastWheel > WHEEL_REST) this._loadMoreEnable = true;
    this.lastWheel = timeStamp;
    this.checkEnd();
  };

  key = ({ key }: KeyboardEvent) => {
    if (!scrollKeys.includes(key)) return;
    this._loadMoreEnable = true;
    this.checkEnd();
  };

  /** Also called without a scroll event: at the very end a gesture doesn't scroll, but it still asks for more. */
  checkEnd = () => {
    const { hasMoreItem, refreshing, loadMoreHandler } = this.paging;
    const box = this.list.current?.getScrollableNode() as HTMLElement | undefined;
    if (!box || !this._loadMoreEnable || !hasMoreItem || refreshing || this.awaiting) return;
    if (box.scrollHeight - box.scrollTop - box.clientHeight > END * box.clientHeight) return;
    this._loadMoreEnable = false;
    this.awaiting = true;
    this.setState({ loadMore: true });
    loadMoreHandler?.();
  };

  override render() {
    const props = { ...this.props, ...this.paging };
    const { data, hasMoreItem, refreshing, onRefresh, testID, pages: _, loadMoreHandler: _more, ...list } = props;
    const gestures = domEvents({
      onTouchMove: this.drag,
      onTouchEnd: this.drop,
      onTouchCancel: this.drop,
      onWheel: this.wheel,
      onKeyUp: this.key,
    });
    const body = (
      <View {...gestures} testID={testID} style={styles.fill}>
        <FlatList
          ref={this.list}
          showsVerticalScrollIndicator={false}
          {...list}
          // Copied, because a store may have changed the same array and the list would not notice.
          data={data && Array.from(data)}
          showsHorizontalScrollIndicator={false}
          onScroll={this.checkEnd}
          scrollEventThrottle={16}
          maxToRenderPerBatch={3}
          windowSize={7}
          ListFooterComponent={this.state.loadMore && hasMoreItem ? <Footer /> : undefined}
        />
      </View>
    );
    if (!onRefresh) return body;
    return (
      <PullToRefresh refreshing={refreshing} onRefresh={onRefresh}>
        {body}
      </PullToRefresh>
    );
  }
}

const tellFailure = () => showNotification('error', i18n.errors.detailsLoadFailed);

const Footer = (): ReactElement => (
  <View style={styles.footer}>
    <Loading visible width={40} height={40} />
  </View>
);

export const QorFlatList = observer(List) as typeof List;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  footer: { height: 50, alignItems: 'center', justifyContent: 'center' },
});
