import { observer } from 'mobx-react';
import { Component, type ReactElement, createRef } from 'react';
import {
  type FlatListProps,
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Loading } from './Loading';
import { PullToRefresh } from './PullToRefresh';

interface Props<Item> extends Pick<
  FlatListProps<Item>,
  'data' | 'renderItem' | 'keyExtractor' | 'ListHeaderComponent' | 'ListEmptyComponent' | 'getItemLayout'
> {
  initialNumToRender?: number;
  showsVerticalScrollIndicator?: boolean;
  /** The server said that more pages exist. */
  hasMoreItem?: boolean;
  /** Asks the owner for the next page; the owner calls `setLoading()` once it is added. */
  loadMoreHandler?: () => void;
  refreshing?: boolean;
  onRefresh?: (() => void) | undefined;
  contentContainerStyle?: ViewStyle;
  testID?: string;
}

/** How close to its end, in heights of the list, a scroll counts as having reached it. */
const END = 0.5;

/** A list that asks for one more page at each scroll gesture that reaches its end, and refreshes when pulled. */
class List<Item> extends Component<Props<Item>, { loadMore: boolean }> {
  override state = { loadMore: false };
  list = createRef<FlatList<Item>>();
  /** Set by each gesture, cleared by the page that it asked for. */
  _loadMoreEnable = false;

  setLoading() {
    this.setState({ loadMore: false });
  }

  gesture = () => {
    this._loadMoreEnable = true;
  };

  /** A wheel, a finger or a key at the very end moves nothing, yet asks for more. */
  gestureAtEnd = () => {
    this.gesture();
    const box = this.list.current?.getScrollableNode() as HTMLElement | undefined;
    if (box) this.reached(box.scrollTop, box.clientHeight, box.scrollHeight);
  };

  scroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    this.reached(contentOffset.y, layoutMeasurement.height, contentSize.height);
  };

  reached(offset: number, height: number, content: number) {
    if (!this._loadMoreEnable || !this.props.hasMoreItem || content - offset - height > END * height) return;
    this._loadMoreEnable = false;
    this.setState({ loadMore: true });
    this.props.loadMoreHandler?.();
  }

  override render() {
    const { hasMoreItem, loadMoreHandler: _, refreshing = false, onRefresh, testID, ...list } = this.props;
    const gestures = {
      onWheel: this.gestureAtEnd,
      onTouchMove: this.gesture,
      onTouchEnd: this.gestureAtEnd,
      onKeyUp: this.gestureAtEnd,
    };
    const body = (
      <View {...gestures} testID={testID} style={styles.fill}>
        <FlatList
          ref={this.list}
          showsVerticalScrollIndicator={false}
          {...list}
          showsHorizontalScrollIndicator={false}
          onScroll={this.scroll}
          scrollEventThrottle={16}
          maxToRenderPerBatch={8}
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
