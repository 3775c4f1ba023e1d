import { observer } from 'mobx-react';
import { Component } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Images } from '@/foundation';
import { AnimationView } from './AnimationView';
import { QorView } from './QorView';
import { animate } from './animate';

export const POSITION_DURATION = 350;

interface Props {
  type?: 'inline' | 'cover';
  /** Read once: afterwards `setVisible` shows and hides the loader. */
  visible?: boolean;
  width?: number;
  height?: number;
  theme?: 'dark' | 'light';
}

/** The loading animation, in the flow of the layout or as a cover over its parent. */
export const Loading = observer(
  class Loading extends Component<Props, { present: boolean }> {
    override state = { present: Boolean(this.props.visible) };
    opacity = new Animated.Value(Number(this.state.present));

    /** Fades from wherever it is: asked for what is already so, it changes nothing that could be seen. */
    setVisible(visible: boolean, done?: () => void) {
      if (visible) this.setState({ present: true });
      void animate(this.opacity, Number(visible), POSITION_DURATION).then((arrived) => {
        if (arrived && !visible) this.setState({ present: false });
        done?.();
      });
    }

    override render() {
      const { type = 'inline', width = 100, height = 100 } = this.props;
      if (!this.state.present) return null;
      const cover = type === 'cover';
      return (
        <Animated.View
          role="progressbar"
          style={[styles.loader, cover && [StyleSheet.absoluteFill, styles.cover], { opacity: this.opacity }]}
        >
          {cover && <QorView bgColor="surface" style={[StyleSheet.absoluteFill, styles.veil]} />}
          <AnimationView source={Images.animations.loading} loop style={{ width, height }} />
        </Animated.View>
      );
    }
  },
);

const styles = StyleSheet.create({
  loader: { zIndex: 9999 },
  cover: { alignItems: 'center', justifyContent: 'center' },
  veil: { opacity: 0.5 },
});
