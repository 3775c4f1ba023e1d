import { type ReactNode, memo, startTransition, useState } from 'react';
import { ScrollView, View } from 'react-native';

/** Rows above and below those in sight, ready for the next scroll. */
const MARGIN = 4;

interface Props {
  count: number;
  rowHeight: number;
  /** How high the list is at most. */
  height: number;
  renderRow: (index: number) => ReactNode;
}

/**
 * A list of thousands of rows, all equally high, of which only those near the ones in sight are drawn. New rows are
 * drawn in a transition, which lets the page answer meanwhile.
 */
export function RowWindow({ count, rowHeight, height, renderRow }: Props) {
  const [start, setStart] = useState(0);
  const first = Math.max(0, start - MARGIN);
  const end = Math.min(count, start + Math.ceil(height / rowHeight) + MARGIN);
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        const top = Math.floor(nativeEvent.contentOffset.y / rowHeight);
        startTransition(() => setStart(top));
      }}
      style={{ flex: 1 }}
    >
      <View style={{ height: count * rowHeight, paddingTop: first * rowHeight }}>
        {Array.from({ length: Math.max(0, end - first) }, (_, offset) => (
          <Row key={first + offset} index={first + offset} height={rowHeight} render={renderRow} />
        ))}
      </View>
    </ScrollView>
  );
}

const Row = memo(function Row(props: { index: number; height: number; render: Props['renderRow'] }) {
  return <View style={{ height: props.height }}>{props.render(props.index)}</View>;
});
