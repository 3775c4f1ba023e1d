import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, getTheme, i18n } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { EMPTY_VIEW_OPACITY_DURATION } from '../durations';

/** The room that a star takes, also while it isn't seen. */
export const STAR_WIDTH = 26;

/** Marks what belongs to the default deposit. It comes and goes slowly, so that a person sees where it moves. */
export const AnimatedStarIcon = observer(function AnimatedStarIcon({ isActive }: { isActive: boolean }) {
  return (
    <View
      {...(isActive && { role: 'img', 'aria-label': i18n.bankDetailScreen.defaultDeposit })}
      style={[styles.star, { opacity: Number(isActive) }]}
    >
      <QorIcon icon={Icons.star} size={20} color={getTheme().general.primary} />
    </View>
  );
});

const styles = StyleSheet.create({
  star: {
    width: STAR_WIDTH,
    alignItems: 'flex-start',
    transitionProperty: 'opacity',
    transitionDuration: `${EMPTY_VIEW_OPACITY_DURATION}ms`,
  },
});
