import { Children, Component, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { animate } from '../animate';
import { css } from '../css';

const CHANGE_STEP_DURATION = 300;

/** Shows one of its children at a time and cross-fades between them. */
export class MultiStepView extends Component<{ children: ReactNode }, { step: number }> {
  override state = { step: 0 };
  position = new Animated.Value(0);

  changeStep(step: number) {
    this.setState({ step });
    void animate(this.position, step, CHANGE_STEP_DURATION);
  }

  override render() {
    const steps = Children.toArray(this.props.children);
    const points = steps.map((_, index) => index);
    return (
      <View style={styles.view}>
        {steps.map((child, step) => {
          const around = (at: number, before: number, after: number) =>
            this.position.interpolate({
              inputRange: points,
              outputRange: points.map((point) => (point === step ? at : point < step ? before : after)),
            });
          const current = step === this.state.step;
          return (
            <Animated.View
              key={`step_${step}`}
              aria-hidden={!current}
              // Only the current step takes touches.
              {...(!current && { inert: true })}
              style={[
                styles.step,
                { zIndex: current ? 1 : 0, opacity: around(1, 0, 0), transform: [{ translateX: around(0, 15, -15) }] },
              ]}
            >
              {child}
            </Animated.View>
          );
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // All steps lie in one cell, which is as high as the highest of them.
  view: css({ flexGrow: 1, display: 'grid' }),
  step: css({ gridArea: '1 / 1', alignItems: 'center' }),
});
