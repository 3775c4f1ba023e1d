import { Children, Component, type ReactNode, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { css } from '../css';
import { movesLess } from '../movesLess';

export const CHANGE_STEP_DURATION = 300;

/** How a step looks while the view stands at a position, which can lie between two steps. */
const lookAt = (step: number, position: number) => ({
  opacity: Number(step === position),
  transform: `translateX(${Math.sign(step - position) * 15}px)`,
});

/** Shows one of its children at a time. It cross-fades from one to another, through those between them. */
export class MultiStepView extends Component<{ children: ReactNode; initialIndex?: number }, { step: number }> {
  override state = { step: this.props.initialIndex ?? 0 };
  view = createRef<HTMLElement>();

  changeStep(step: number) {
    const { step: before } = this.state;
    const way = Math.sign(step - before);
    const positions = Array.from({ length: Math.abs(step - before) + 1 }, (_, index) => before + way * index);
    this.setState({ step });
    if (movesLess()) return;
    Array.from(this.view.current?.children ?? []).forEach((element, each) =>
      element.animate?.(
        positions.map((position) => lookAt(each, position)),
        CHANGE_STEP_DURATION,
      ),
    );
  }

  override render() {
    const { step: current } = this.state;
    return (
      <View ref={this.view as never} style={styles.view}>
        {Children.toArray(this.props.children).map((child, step) => (
          <View
            key={`step_${step}`}
            aria-hidden={step !== current}
            // Only the current step takes touches.
            {...(step !== current && { inert: true })}
            style={[styles.step, step !== current && styles.hidden]}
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
  step: css({ gridArea: '1 / 1', alignItems: 'center', zIndex: 1 }),
  hidden: { zIndex: 0, opacity: 0 },
});
