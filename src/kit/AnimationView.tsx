import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { getThemeName } from '@/foundation';

interface Props {
  /** The source text of an SVG with CSS animations. */
  source: string;
  sourceDark?: string;
  autoPlay?: boolean;
  loop?: boolean;
  duration?: number;
  speed?: number;
  style?: StyleProp<ViewStyle>;
}

/** Plays an animated picture once or in a loop. */
export const AnimationView = observer(
  class AnimationView extends Component<Props> {
    picture = createRef<HTMLElement>();

    override componentDidMount() {
      const { autoPlay = true, loop, duration, speed } = this.props;
      // Such pictures loop by themselves, and asking for their movements would hold up the page.
      if (autoPlay && loop && !duration && !speed) return;
      if (autoPlay) this.play();
      else this.movements().forEach((movement) => movement.pause());
    }

    movements() {
      return this.picture.current?.getAnimations?.({ subtree: true }) ?? [];
    }

    play() {
      const { loop = false, duration, speed = 1 } = this.props;
      for (const movement of this.movements()) {
        movement.effect?.updateTiming({ iterations: loop ? Infinity : 1, ...(duration && { duration }) });
        movement.playbackRate = speed;
        movement.currentTime = 0;
        movement.play();
      }
    }

    override render() {
      const { source, sourceDark, style } = this.props;
      const svg = (getThemeName() === 'dark' && sourceDark) || source;
      return (
        <View ref={this.picture as never} aria-hidden style={style}>
          <span className="moving" dangerouslySetInnerHTML={{ __html: svg }} />
        </View>
      );
    }
  },
);
