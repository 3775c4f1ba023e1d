import { Children, Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { css } from '../css';

export const CHANGE_STEP_DURATION = 300;

/** Shows one of its children at a time and cross-fades between them. */
export class MultiStepView extends Component<{ children: ReactNode }, { step: number }> {
  override state = { step: 0 };

  changeStep(step: number) {
    this.setState({ step });
  }

  override render() {
    const { step: current } = this.state;
    return (
      <View style={styles.view}>
        {Children.toArray(this.props.children).map((child, step) => (
          <View
            key={`step_${step}`}
            aria-hidden={step !== current}
            // Only the current step takes touches.
            {...(step !== current && { inert: true })}
            style={[styles.step, step < current && styles.passed, step > current && styles.coming]}
          >
            {child}
          </View>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // All steps lie in one cell, which is as high as the highest of them.
  view: css({ flexGrow: 1, display: 'grid' }),
  step: css({
    gridArea: '1 / 1',
    alignItems: 'center',
    zIndex: 1,
    transitionProperty: 'opacity, transform',
    transitionDuration: `${CHANGE_STEP_DURATION}ms`,
  }),
  passed: { zIndex: 0, opacity: 0, transform: 'translateX(-15px)' },
  coming: { zIndex: 0, opacity: 0, transform: 'translateX(15px)' },
});
