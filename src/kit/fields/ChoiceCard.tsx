/*
 * Draws a pressable card around any content and marks it while it is the chosen one. It keeps no
 * choice itself: the owner passes `isChosen` and changes it in `onPress`.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors, Icons, Metrics, getTheme } from '@/foundation';
import { CardView } from '../CardView';
import { QorIcon } from '../QorIcon';

/** One of several things to choose from in a sheet. The chosen one is outlined and ticked. */
export const ChoiceCard = observer(function ChoiceCard({
  isChosen,
  onPress,
  testId,
  children,
}: {
  isChosen: boolean;
  onPress: () => void;
  testId?: string;
  children: ReactNode;
}) {
  // Outline and tick share this colour. It is read on each drawing, because a constant outside the
  // component would keep the colour of the first theme.
  const { success } = getTheme().text;
  return (
    <CardView
      radius={Metrics.radius.M}
      borderColor={isChosen ? success : 'transparent'}
      onPress={onPress}
      testId={testId}
      style={styles.card}
    >
      <View style={styles.content}>{children}</View>
      {isChosen && (
        <View style={[styles.tick, { backgroundColor: success }]}>
          <QorIcon icon={Icons.tick} size={17} color={Colors.general.white} />
        </View>
      )}
    </CardView>
  );
});

/**
 * Nothing here depends on the theme. The radius of 15 is more than half of 25, which makes the
 * tick's background a full circle.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  content: { flex: 1, alignItems: 'flex-start' },
  tick: {
    width: 25,
    height: 25,
    borderRadius: 15,
    marginHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
