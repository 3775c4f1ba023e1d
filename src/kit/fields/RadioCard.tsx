/*
 * Draws a pressable card with the caller's content and a round mark at its end. It keeps no state:
 * a press only calls the owner, and the mark, the border and the checked state for screen readers
 * change when the owner passes another `isSelected`. Keeping a single card of a group selected is
 * therefore up to the owner.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors, Const, Icons, Metrics, getTheme } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorView } from '../QorView';

/** One of a few choices that stand below each other on a screen, with a ring that is ticked when it is chosen. */
export const RadioCard = observer(function RadioCard({
  isSelected,
  disabled = false,
  onPress,
  testId,
  children,
}: {
  isSelected: boolean;
  disabled?: boolean;
  onPress: () => void;
  testId?: string;
  children: ReactNode;
}) {
  const { text, background } = getTheme();
  return (
    <QorView
      role="radio"
      aria-checked={isSelected}
      disabled={disabled}
      testId={testId}
      bgColor="surface"
      customBrColor={isSelected ? text.success : background.level4}
      activeOpacity={0.8}
      onPress={onPress}
      style={[styles.card, disabled && styles.disabled]}
    >
      <View style={styles.content}>{children}</View>
      <View
        style={[
          styles.tick,
          isSelected ? { backgroundColor: text.success } : [styles.ring, { borderColor: background.level5 }],
        ]}
      >
        {isSelected && <QorIcon icon={Icons.tick} size={17} color={Colors.general.white} />}
      </View>
    </QorView>
  );
});

/**
 * The mark measures 25 by 25 in both states, so choosing a card doesn't shift its content.
 * `minWidth: 0` lets long content shrink instead of pushing the mark out of the card.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    marginBottom: 10,
    padding: Const.screenPaddingHorizontal,
    borderRadius: Metrics.radius.L,
  },
  disabled: { opacity: 0.6 },
  content: { flex: 1, minWidth: 0, gap: 6 },
  tick: { width: 25, height: 25, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  ring: { borderWidth: 1 },
});
