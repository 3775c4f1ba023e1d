import { observer } from 'mobx-react';
import { Component } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Images } from '@/foundation';
import { AnimationView } from './AnimationView';
import { QorView } from './QorView';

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
    opacity = new Animated.Value(this.props.visible ? 1 : 0);

    setVisible(visible: boolean, done?: () => void) {
      if (visible) this.setState({ present: true });
      Animated.timing(this.opacity, {
        toValue: visible ? 1 : 0,
        duration: POSITION_DURATION,
        useNativeDriver: false,
      }).start(({ finished }) => {
        if (finished && !visible) this.setState({ present: false });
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
