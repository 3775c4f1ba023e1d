/*
 * Fills the shared NothingView with the picture and texts for a failed load, and fades it in. The
 * button only calls onRefresh, so the caller decides what is loaded again.
 */
import { StyleSheet, View } from 'react-native';
import { Icons, Images, i18n } from '@/foundation';
import { css } from '@/kit/css';
import { NothingView } from '@/kit/lists/NothingView';
import { MAIN_ERROR_VIEW_DURATION } from '../durations';

/** Stands in place of the banks if none could be loaded. */
export function MainErrorView({ onRefresh }: { onRefresh: () => void }) {
  const { errors, refresh } = i18n.homeScreen;
  return (
    <View style={styles.view}>
      <NothingView
        picture={Images.errorAllBanks}
        title={errors.mainError}
        text={errors.mainErrorDescription}
        button={refresh}
        icon={Icons.refresh}
        onPress={onRefresh}
      />
    </View>
  );
}

/**
 * The keyframes play when the view is mounted, so each new appearance fades in.
 */
const styles = StyleSheet.create({
  view: css({
    animationKeyframes: { from: { opacity: 0 }, to: { opacity: 1 } },
    animationDuration: `${MAIN_ERROR_VIEW_DURATION}ms`,
  }),
});
