/*
 * Draws a row of segments and keeps the clock that turns the pages. `run` starts a timeout for the
 * active segment, and when it ends, `next` activates the following one and reports it through
 * `snapToItem`, or calls `onTheEnd` after the last. The filling is a CSS animation of the same
 * length, which runs beside the timeout and doesn't drive it.
 */
import { observer } from 'mobx-react';
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { getTheme, i18n } from '@/foundation';

export const PROGRESS_ANIMATION_DURATION = 10_000;

interface Props {
  /** How many segments there are. */
  steps: number;
  /** Called when a segment is full, with the number of the next one. Segments count down to 0. */
  snapToItem: (bar: number) => void;
  onTheEnd?: () => void;
}

/** Segments that fill one after the other, each for the time that a page is shown. */
export const ProgressBar = observer(
  class ProgressBar extends Component<Props, { activeBar: number }> {
    override state = { activeBar: this.props.steps - 1 };
    timer: ReturnType<typeof setTimeout> | undefined;

    override componentDidMount() {
      this.run();
    }

    override componentWillUnmount() {
      clearTimeout(this.timer);
    }

    /** Called when the person has turned the page. */
    setActivateBar(activeBar: number) {
      // After `next` has turned the page, Pager reports it once it has settled. The bar is active
      // by then, and a new timeout would outlast the filling that is already running.
      if (activeBar === this.state.activeBar) return;
      this.setState({ activeBar });
      this.run();
    }

    run() {
      clearTimeout(this.timer);
      this.timer = setTimeout(this.next, PROGRESS_ANIMATION_DURATION);
    }

    next = () => {
      const bar = this.state.activeBar - 1;
      // With three steps the bar goes 2, 1, 0. After 0 no timeout is started, and the last segment
      // stays active.
      if (bar < 0) {
        this.props.onTheEnd?.();
        return;
      }
      this.setActivateBar(bar);
      this.props.snapToItem(bar);
    };

    override render() {
      const { steps } = this.props;
      // Bars count down but segments fill from the first: of three, bar 2 is segment 0 and bar 0
      // is segment 2.
      const running = steps - 1 - this.state.activeBar;
      const { lightgray, primary } = getTheme().general;
      return (
        <View
          role="progressbar"
          aria-label={i18n.general.page}
          aria-valuemin={1}
          aria-valuemax={steps}
          aria-valuenow={running + 1}
          aria-valuetext={String(running + 1)}
          style={styles.bar}
        >
          {Array.from({ length: steps }, (_, segment) => (
            <View key={segment} style={[styles.segment, { backgroundColor: segment < running ? primary : lightgray }]}>
              {segment === running && <View style={[styles.filling, { backgroundColor: primary }]} />}
            </View>
          ))}
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 8, marginTop: 15, marginHorizontal: 10 },
  segment: { flex: 1, height: 4, borderRadius: 5, overflow: 'hidden' },
  filling: {
    height: '100%',
    animationKeyframes: { from: { transform: 'translateX(100%)' }, to: { transform: 'none' } },
    animationDuration: `${PROGRESS_ANIMATION_DURATION}ms`,
    animationTimingFunction: 'linear',
  },
});
