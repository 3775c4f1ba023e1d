import { StyleSheet, View } from 'react-native';

const width = 35;

/** One segment of the introduction's progress: full for pages seen, filling for the one shown. */
export function Bar({ index, currentIndex, duration }: { index: number; currentIndex: number; duration: number }) {
  const isFilling = index === currentIndex;
  return (
    <View style={styles.track}>
      <View
        // A new key fills the segment from its beginning.
        key={String(isFilling)}
        style={[
          styles.fill,
          { width: index >= currentIndex ? width : 0 },
          isFilling && [styles.filling, { animationDuration: `${duration}ms` }],
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { width, height: 6, borderRadius: 3, backgroundColor: '#ffffff55', overflow: 'hidden' },
  fill: { height: 6, borderRadius: 3, backgroundColor: '#ffffff' },
  filling: { animationKeyframes: { from: { width: 0 } }, animationTimingFunction: 'linear' },
});
