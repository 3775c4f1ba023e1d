import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, getTheme, i18n } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { EMPTY_VIEW_OPACITY_DURATION } from '../durations';

/** Marks what belongs to the default deposit. It comes and goes slowly, so that a person sees where it moves. */
export const AnimatedStarIcon = observer(function AnimatedStarIcon({ isActive }: { isActive: boolean }) {
  return (
    <View
      {...(isActive && { role: 'img', 'aria-label': i18n.bankDetailScreen.defaultDeposit })}
      style={[styles.star, isActive ? styles.shown : styles.gone]}
    >
      <QorIcon icon={Icons.star} size={20} color={getTheme().general.primary} />
    </View>
  );
});

const styles = StyleSheet.create({
  star: {
    overflow: 'hidden',
    transitionProperty: 'opacity, width, margin',
    transitionDuration: `${EMPTY_VIEW_OPACITY_DURATION}ms`,
  },
  shown: { opacity: 1, width: 22, marginEnd: 6 },
  gone: { opacity: 0, width: 0, marginEnd: 0 },
});
