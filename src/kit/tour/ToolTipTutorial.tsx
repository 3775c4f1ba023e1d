/*
 * Draws the tooltip of a tour: the text of one step, and under it either two buttons, to skip or
 * to go on, or a single one that ends the tour. Whether `handleNext` is given decides between
 * them. It keeps no state: the tour that renders it holds the step and places the box through
 * `ref`.
 */
import { observer } from 'mobx-react';
import type { Ref } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { Const, Metrics, TestIds, i18n } from '@/foundation';
import { QorButton } from '../QorButton';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

interface Props {
  /**
   * The tour needs the element itself: it measures its height, moves it and gives it the focus at
   * each new step.
   */
  ref: Ref<ViewInstance>;
  currentStep: { text: string };
  /** Leads to the next step. Absent on the last one. */
  handleNext: (() => void) | undefined;
  /**
   * Reached only while there is a next step; the last step offers `handleStop` alone.
   */
  handleSkip: () => void;
  handleStop: () => void;
  /** The text of the last button. */
  onStopTitle: string | undefined;
}

/** What a tour says about the zone that it lights, with the buttons to go on. */
export const ToolTipTutorial = observer(function ToolTipTutorial({
  ref,
  currentStep: { text },
  handleNext,
  handleSkip,
  handleStop,
  onStopTitle,
}: Props) {
  const { skip, next, finish } = i18n.homeScreen.tourGuide;
  const { id, finishButton } = TestIds.mainScreen.scrollView.tourGuide;
  return (
    <QorView
      ref={ref}
      role="dialog"
      aria-modal
      aria-label={text}
      tabIndex={-1}
      testId={id}
      bgColor="surface"
      style={styles.box}
    >
      <QorText fontWeight="light" numberOfLines={10} style={styles.text}>
        {text}
      </QorText>
      {handleNext ? (
        <View style={styles.buttons}>
          <QorButton size="XSmall" type="secondary" text={skip} onPress={handleSkip} />
          <QorButton size="XSmall" text={next} onPress={handleNext} />
        </View>
      ) : (
        <View style={[styles.buttons, styles.last]}>
          <QorButton size="XSmall" text={onStopTitle ?? finish} testID={finishButton.id} onPress={handleStop} />
        </View>
      )}
    </QorView>
  );
});

/**
 * The box gets the focus from code, as `tabIndex` -1 allows, and `outlineWidth` 0 keeps the
 * browser from drawing a ring round it.
 */
const styles = StyleSheet.create({
  box: { padding: Const.screenPaddingHorizontal, borderRadius: Metrics.radius.M, outlineWidth: 0 },
  text: { fontSize: Metrics.fontSize.M, marginBottom: 16 },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  last: { justifyContent: 'flex-end' },
});
