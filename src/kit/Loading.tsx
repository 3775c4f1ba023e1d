/*
 * Shows a looping animation that the owner fades in and out through a ref. The state says whether
 * the loader is mounted, while a separate field holds the visibility last asked for. Showing
 * mounts first and then fades; hiding fades first and then unmounts.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Images, getTheme, i18n } from '@/foundation';
import { play } from '@/native';
import { AnimationView } from './AnimationView';
import { QorView } from './QorView';
import { css } from './css';

export const POSITION_DURATION = 350;

interface Props {
  type?: 'inline' | 'cover';
  /** Only the first value is used. Call `setVisible` later. */
  visible?: boolean;
  width?: number;
  height?: number;
  color?: string;
}

/** The loading animation, in the flow of the layout or as a cover over its parent. */
export const Loading = observer(
  class Loading extends Component<Props, { present: boolean }> {
    override state = { present: Boolean(this.props.visible) };
    box = createRef<HTMLElement>();
    /**
     * The latest request. It differs from the state during a fade out, when the box is still
     * mounted but no longer wanted.
     */
    wanted = this.state.present;

    /** Fades from the current opacity, because callers may hide a loader that isn't shown. */
    setVisible(visible: boolean, done?: () => void) {
      // A repeated request calls done at once, even if the earlier fade is still running.
      if (visible === this.wanted) {
        done?.();
        return;
      }
      this.wanted = visible;
      // Read before setState, whose render already applies the target opacity. A loader hidden at
      // 0.6 thus fades from 0.6, not from 1.
      const opacity = this.box.current ? Number(getComputedStyle(this.box.current).opacity) : 0;
      const motion = { from: { opacity }, to: { opacity: Number(visible) }, duration: POSITION_DURATION };
      const end = () => {
        // A show request made during the fade out sets wanted again, and the loader then stays
        // mounted.
        if (!visible && !this.wanted) this.setState({ present: false });
        done?.();
      };
      // The callback runs after the commit, when a newly mounted box has its ref.
      this.setState({ present: true }, () => void play(this.box.current, motion).then(end));
    }

    override render() {
      const { type = 'inline', width = 100, height = 100, color = getTheme().general.primary } = this.props;
      if (!this.state.present) return null;
      const cover = type === 'cover';
      return (
        <View
          ref={this.box as never}
          role="progressbar"
          aria-label={i18n.general.loading}
          style={[styles.loader, cover && [StyleSheet.absoluteFill, styles.cover], { opacity: Number(this.wanted) }]}
        >
          {cover && <QorView bgColor="surface" style={[StyleSheet.absoluteFill, styles.veil]} />}
          <AnimationView source={Images.animations.loading} loop style={css({ width, height, color })} />
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  loader: { zIndex: 9999 },
  cover: { alignItems: 'center', justifyContent: 'center' },
  veil: { opacity: 0.5 },
});
