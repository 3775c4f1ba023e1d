import { StyleSheet, View } from 'react-native';
import { getTheme } from '@/foundation';

const width = 35;
const height = 10;

/** One segment of the introduction's progress: full for pages seen, filling for the one shown. */
export function Bar({ index, currentIndex, duration }: { index: number; currentIndex: number; duration: number }) {
  const activeFill = index === currentIndex;
  return (
    <View style={[styles.track, { backgroundColor: getTheme().background.level6 }]}>
      <View
        // A new key fills the segment from its beginning.
        key={String(activeFill)}
        style={[
          styles.fill,
          { width: index >= currentIndex ? width : 0 },
          activeFill && [styles.filling, { animationDuration: `${duration}ms` }],
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { width, height, borderRadius: height / 2, overflow: 'hidden' },
  fill: { height, borderRadius: height / 2, backgroundColor: '#ffffff' },
  filling: { animationKeyframes: { from: { width: 0 } }, animationTimingFunction: 'linear' },
});
