import { observer } from 'mobx-react';
import { Component, type ReactElement, createRef, type KeyboardEvent, type WheelEvent } from 'react';
import { type FlatListProps, FlatList, StyleSheet, View } from 'react-native';
import { i18n, onlyHere, showNotification } from '@/foundation';
import type { Pages } from '@/model/Pages';
import { Loading } from '../Loading';
import { ErrorView } from './ErrorView';
import { PullToRefresh } from './PullToRefresh';
import { domEvents } from '../domEvents';

/** The part of a `Pages` that a list uses. */
export type PageSource = Pick<
  Pages<unknown, never>,
  'value' | 'hasMore' | 'more' | 'refresh' | 'isLoading' | 'hasFailed'
>;

interface Props<Item> extends Pick<
  FlatListProps<Item>,
  | 'data'
  | 'renderItem'
  | 'keyExtractor'
  | 'ListHeaderComponent'
  | 'ListEmptyComponent'
  | 'getItemLayout'
  | 'initialNumToRender'
  | 'showsVerticalScrollIndicator'
> {
  /** Where the data come from, if that is page by page: the list asks for the next page, and loads anew when pulled. */
  pages?: PageSource;
  /** Asks for the next page whenever the end comes near, also if no gesture has led there. */
  loadsAtEnd?: boolean;
  /** For an owner without `pages`: there is another page, which `loadMoreHandler` shall load. */
  hasMoreItem?: boolean;
  /** The owner calls `setLoading` when the page has come, or has failed. */
  loadMoreHandler?: () => void;
  refreshing?: boolean;
  onRefresh?: () => unknown;
  testID?: string;
}

/** The list loads more when the distance to its end is less than this many heights of the list. */
const END = 0.5;
/** Wheel events with shorter gaps than this belong to one gesture. */
const WHEEL_REST = 200;
const scrollKeys = ['ArrowDown', 'PageDown', 'End', ' '];

/**
 * A list that loads one more page for each scroll gesture that reaches its end, or with `loadsAtEnd` whenever that comes
 * near, and that refreshes when it is pulled down.
 */
class List<Item> extends Component<Props<Item>> {
  /** The rows whose next page is on its way. Not in the state: the end can be reached twice before that has changed. */
  asked: unknown;
  /** The rows whose next page has failed to come. */
  failed: unknown;
  list = createRef<FlatList<Item>>();
  /** Whether this gesture may still load a page. */
  mayAsk = false;
  dragging = false;
  lastWheel = -Infinity;

  override componentDidMount() {
    this.askWhileEmpty();
  }

  override componentDidUpdate() {
    this.askWhileEmpty();
  }

  /** A list without rows has no end that anybody could reach. */
  askWhileEmpty() {
    const { pages, data } = this.props;
    if (pages?.hasMore && !data?.length) this.reachEnd();
  }

  /** Whether another page can be asked for, and whether one is on its way. */
  get paging() {
    const { pages, hasMoreItem = false, refreshing = false } = this.props;
    if (!pages)
      return { hasMore: hasMoreItem, isReloading: refreshing, isGrowing: Boolean(this.asked), hasFailed: false };
    const { hasMore, isLoading: isReloading, value } = pages;
    return {
      hasMore,
      isReloading,
      isGrowing: value === this.asked,
      hasFailed: Boolean(value) && value === this.failed,
    };
  }

  /** To be called when the page that `loadMoreHandler` asked for has come. */
  setLoading() {
    this.markAsked(undefined);
  }

  markAsked(rows: unknown) {
    this.asked = rows;
    this.forceUpdate();
  }

  async loadMore(pages: PageSource) {
    const asked = pages.value;
    this.failed = undefined;
    this.markAsked(asked);
    const hasCome = await pages.more();
    // After a refresh the failed page doesn't matter any more.
    if (hasCome || pages.value !== asked) return;
    this.failed = asked;
    this.markAsked(undefined);
  }

  async refresh(pages: PageSource) {
    const tell = onlyHere(tellFailure);
    await pages.refresh();
    if (pages.hasFailed) tell();
  }

  drag = () => {
    if (!this.dragging) this.mayAsk = true;
    this.dragging = true;
  };

  drop = () => {
    if (this.dragging) this.checkEnd();
    this.dragging = false;
  };

  wheel = ({ timeStamp, deltaY }: WheelEvent) => {
    if (deltaY <= 0) return;
    if (timeStamp - this.lastWheel > WHEEL_REST) this.mayAsk = true;
    this.lastWheel = timeStamp;
    this.checkEnd();
  };

  key = ({ key }: KeyboardEvent) => {
    if (!scrollKeys.includes(key)) return;
    this.mayAsk = true;
    this.checkEnd();
  };

  reachEnd = () => {
    // Only a person tries again. While a page is on its way, the list may have moved just because its foot has changed.
    const { hasFailed, isGrowing } = this.paging;
    if (hasFailed || isGrowing) return;
    this.mayAsk = true;
    this.checkEnd();
  };

  /** Also called without a scroll event: at the very end a gesture doesn't scroll, but it still asks for more. */
  checkEnd = () => {
    const { pages, loadMoreHandler } = this.props;
    const { hasMore, isReloading, isGrowing } = this.paging;
    const box = this.list.current?.getScrollableNode() as HTMLElement | undefined;
    if (!box || !this.mayAsk || !hasMore || isReloading || isGrowing) return;
    if (box.scrollHeight - box.scrollTop - box.clientHeight > END * box.clientHeight) return;
    this.mayAsk = false;
    if (pages) return void this.loadMore(pages);
    this.markAsked(true);
    loadMoreHandler?.();
  };

  renderFooter() {
    const { hasMore, isGrowing, hasFailed } = this.paging;
    if (!hasMore) return undefined;
    if (isGrowing) return <Footer />;
    return hasFailed ? <ErrorView size="small" onTryAgain={() => void this.loadMore(this.props.pages!)} /> : undefined;
  }

  override render() {
    const {
      data,
      pages,
      loadsAtEnd,
      testID,
      hasMoreItem: _has,
      loadMoreHandler: _load,
      refreshing,
      onRefresh,
      ...list
    } = this.props;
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
          {...(loadsAtEnd && { onEndReached: this.reachEnd, onEndReachedThreshold: END })}
          maxToRenderPerBatch={3}
          windowSize={7}
          // As long as there may be more, nobody knows that there is nothing.
          {...(pages?.hasMore && { ListEmptyComponent: undefined })}
          ListFooterComponent={this.renderFooter()}
        />
      </View>
    );
    // Only a pull shows the spinner: rows that are loaded again by themselves shall not move under a finger.
    if (pages) return <PullToRefresh onRefresh={() => this.refresh(pages)}>{body}</PullToRefresh>;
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
