/*
 * Draws a picture in a round panel, a hint and a line with a plus sign, all inside one Pressable
 * that fills the screen. The plus line has no handler of its own; a tap on it counts because the
 * whole area reports to onPress.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, Images, Metrics, i18n } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { css } from '@/kit/css';
import { EMPTY_VIEW_OPACITY_DURATION } from '../durations';

/** Fills a screen that needs a bank. A tap anywhere begins to add one. */
export const EmptyView = observer(function EmptyView({ onPress }: { onPress: () => void }) {
  const { emptyBanks, addFromHere } = i18n.homeScreen;
  return (
    <Pressable role="button" onPress={onPress} style={styles.whole}>
      <View style={styles.content}>
        <QorView bgColor="level4" style={styles.panel}>
          <QorImage svg={Images.homeEmpty.light} svgDark={Images.homeEmpty.dark} style={styles.picture} />
        </QorView>
        <QorText isSecondary style={styles.text}>
          {emptyBanks}
        </QorText>
        <View style={styles.start}>
          <QorIcon icon={Icons.add} size={25} dynamicColor="success" />
          <QorText fontWeight="semiBold">{addFromHere}</QorText>
        </View>
      </View>
    </Pressable>
  );
});

/**
 * Worked out once, when the module loads, so a later change of the window's width doesn't alter
 * it. For a width of 400 the panel is 300 wide and high with a radius of 150, which makes it a
 * circle, and the picture in it measures 220.
 */
const panelWidth = Const.screenWidth * 0.75;
const styles = StyleSheet.create({
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  content: css({
    alignItems: 'center',
    gap: 15,
    animationKeyframes: { from: { opacity: 0, transform: 'translateY(10px)' }, to: { opacity: 1, transform: 'none' } },
    animationDuration: `${EMPTY_VIEW_OPACITY_DURATION}ms`,
  }),
  panel: {
    width: panelWidth,
    height: panelWidth,
    borderRadius: panelWidth / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: Const.screenWidth * 0.55, height: Const.screenWidth * 0.55 },
  text: { fontSize: Metrics.fontSize.M, textAlign: 'center' },
  start: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
