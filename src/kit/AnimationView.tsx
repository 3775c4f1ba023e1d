import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, type StyleProp, View, type ViewStyle } from 'react-native';
import { getThemeName } from '@/foundation';

interface Props {
  /** The source text of an SVG with CSS animations. */
  source: string;
  sourceDark?: string;
  autoPlay?: boolean;
  loop?: boolean;
  duration?: number;
  speed?: number;
  /** Called at the end of each run, unless the picture loops. */
  onFinish?: () => void;
  /** A tap plays the picture again once it has finished. */
  canReplay?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Plays an animated picture once or in a loop. */
export const AnimationView = observer(
  class AnimationView extends Component<Props> {
    picture = createRef<HTMLElement>();
    played = false;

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
      const movements = this.movements();
      for (const movement of movements) {
        movement.effect?.updateTiming({ iterations: loop ? Infinity : 1, ...(duration && { duration }) });
        movement.playbackRate = speed;
        movement.currentTime = 0;
        movement.play();
      }
      // A run that was stopped, for example because the view was removed, has not finished.
      if (!loop) Promise.all(movements.map(({ finished }) => finished)).then(this.finish, () => {});
    }

    finish = () => {
      this.played = true;
      this.props.onFinish?.();
    };

    /** Does nothing while the picture still moves. */
    replay = () => {
      if (!this.played) return;
      this.played = false;
      this.play();
    };

    override render() {
      const { source, sourceDark, canReplay, style } = this.props;
      const svg = (getThemeName() === 'dark' && sourceDark) || source;
      const picture = (
        <View ref={this.picture as never} aria-hidden style={style}>
          <span className="moving" dangerouslySetInnerHTML={{ __html: svg }} />
        </View>
      );
      if (!canReplay) return picture;
      return (
        <Pressable aria-hidden tabIndex={-1} onPress={this.replay}>
          {picture}
        </Pressable>
      );
    }
  },
);
