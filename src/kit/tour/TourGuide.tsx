/*
 * Runs a tour over the screen: a light stands round one zone at a time and its huge shadow darkens
 * the rest, with a tooltip beside it. Mounting begins the first step, and a new index in the state
 * begins the next. A step scrolls its zone into sight, then `follow` measures the zone on each
 * frame and `draw` writes the places straight into the styles, without rendering anew. Skipping
 * and stopping go through `end`, which tells the caller; `close` fades the overlay out and has it
 * dismissed.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { Const, getTheme } from '@/foundation';
import { Navigation, play } from '@/native';
import { css } from '../css';
import { movesLess } from '../movesLess';
import { takeInput } from '../overlays/takeInput';
import { ToolTipTutorial } from './ToolTipTutorial';
import { type Box, besideZone, between, widened } from './places';
import type { Tour, TourStep } from './startTour';

const moveDuration = 500;
const fadeDuration = 200;
/** The light keeps this distance from the sides of the screen. */
const edge = 6;

const elementOf = ({ current }: { current: ViewInstance | null }) => current as unknown as HTMLElement | null;

/** The element of a zone, unless it isn't drawn or is on a screen behind others. */
function litElement({ zone }: TourStep) {
  // Both checks are needed: an element that isn't laid out has no height, but one with hidden
  // visibility keeps its height.
  const element = elementOf(zone);
  const isDrawn = element?.offsetHeight && getComputedStyle(element).visibility === 'visible';
  return isDrawn ? element : undefined;
}

/**
 * Finds the nearest element, the given one included, that may scroll and has more content than
 * room. One with `overflow: auto` whose content fits is passed over.
 */
function scrollerOf(element: HTMLElement | null): HTMLElement | undefined {
  if (!element) return undefined;
  const scrolls =
    /auto|scroll/.test(getComputedStyle(element).overflowY) && element.scrollHeight > element.clientHeight;
  return scrolls ? element : scrollerOf(element.parentElement);
}

/** A running tour. It darkens everything but one zone of the screen. */
export const TourGuide = observer(
  class TourGuide extends Component<Tour & { componentId: string; onClose?: () => void }, { index: number }> {
    override state = { index: 0 };
    /**
     * Chosen once: `index` counts these steps, so a zone left out here doesn't come back when it
     * is drawn later.
     */
    steps = this.props.steps.filter(litElement);
    whole = createRef<ViewInstance>();
    area = createRef<ViewInstance>();
    light = createRef<ViewInstance>();
    tooltip = createRef<ViewInstance>();
    /** Where the light is, where it was when the step began, and when that was. */
    lit?: Box;
    from?: Box;
    since = 0;
    frame = 0;
    isClosing = false;
    opener = document.activeElement;
    returnInput: (() => void) | undefined;

    override componentDidMount() {
      // With no zone to light, nothing is rendered and `onStart` isn't called, but the overlay
      // must still be dismissed.
      if (!this.steps.length) return this.close();
      this.props.onStart?.();
      const back = () => {
        this.skip();
        return true;
      };
      this.returnInput = takeInput(elementOf(this.tooltip), this.opener, back);
      void play(elementOf(this.whole), { from: { opacity: 0 }, to: {}, duration: fadeDuration });
      this.begin();
    }

    override componentDidUpdate(_: unknown, { index }: { index: number }) {
      // Other updates, such as new props, mustn't start the move of the light anew.
      if (index === this.state.index) return;
      // The button that had the focus may be gone, and screen readers shall read the new text.
      elementOf(this.tooltip)?.focus({ preventScroll: true });
      this.begin();
    }

    override componentWillUnmount() {
      cancelAnimationFrame(this.frame);
      this.returnInput?.();
      this.props.onClose?.();
    }

    next = () => this.setState(({ index }) => ({ index: index + 1 }));

    stop = () => this.end(this.props.onStop);

    skip = () => this.end(this.props.onSkip);

    end(tell?: () => void) {
      if (this.isClosing) return;
      this.close();
      tell?.();
    }

    /**
     * Tells neither `onStop` nor `onSkip`. The flag is set before the fade, so a tap during it
     * can't tell them either.
     */
    close() {
      this.isClosing = true;
      cancelAnimationFrame(this.frame);
      void play(elementOf(this.whole), { to: { opacity: 0 }, duration: fadeDuration })
        .then(() => Navigation.dismissOverlay(this.props.componentId))
        .catch(() => {});
    }

    begin() {
      // A step that begins while the light still moves starts from where the light is now. The
      // first step has no such place, so its light stands at the zone at once.
      this.from = this.lit;
      this.since = performance.now();
      this.bringIntoSight();
      // Else the loop of the step before would go on beside the new one.
      cancelAnimationFrame(this.frame);
      this.follow();
    }

    bringIntoSight() {
      const zone = litElement(this.steps[this.state.index]!);
      const scroller = scrollerOf(zone ?? null);
      if (!zone || !scroller) return;
      const box = zone.getBoundingClientRect();
      const room = scroller.getBoundingClientRect();
      const isSeen = box.top >= room.top && box.bottom <= room.bottom;
      // A zone in full sight is still scrolled to the top of its scroller if the tooltip has no
      // room below or above it.
      if (isSeen && this.placeOfTooltip(box) !== undefined) return;
      // Not `scrollIntoView`: it would scroll the whole screen as well.
      scroller.scrollBy({ top: box.top - room.top, behavior: movesLess() ? 'instant' : 'smooth' });
    }

    placeOfTooltip(zone: Box) {
      const { offsetHeight } = elementOf(this.tooltip)!;
      return besideZone(zone, offsetHeight, elementOf(this.area)!.getBoundingClientRect());
    }

    /** Keeps light and tooltip at their zone, which moves while the screen scrolls or still loads. */
    follow = () => {
      const step = this.steps[this.state.index]!;
      const element = litElement(step);
      // The person has been led to another screen. The tour may start again later.
      if (!element) return this.close();

      const wanted = widened(element.getBoundingClientRect(), step.maskOffset);
      const passed = movesLess() ? 1 : Math.min((performance.now() - this.since) / moveDuration, 1);
      // The move starts fast and slows down: after 250 of 500 ms, `passed` is 0.5 and the share 1
      // - 0.125 = 0.875. As `wanted` is measured anew each time, the light also meets a zone that
      // moves meanwhile.
      this.lit = this.from ? between(this.from, wanted, 1 - (1 - passed) ** 3) : wanted;
      this.draw(this.lit);
      this.frame = requestAnimationFrame(this.follow);
    };

    draw(lit: Box) {
      const light = elementOf(this.light)!;
      const whole = light.parentElement!.getBoundingClientRect();
      // Only the sides are held in. On a screen 390 wide, a zone from 0 to 390 is lit from 6 to
      // 384, so the ring stays visible.
      const left = Math.max(lit.left - whole.left, edge);
      const right = Math.min(lit.right - whole.left, whole.width - edge);
      const height = lit.bottom - lit.top;
      Object.assign(light.style, {
        top: `${lit.top - whole.top}px`,
        left: `${left}px`,
        width: `${right - left}px`,
        height: `${height}px`,
      });
      const tooltip = elementOf(this.tooltip)!;
      const area = elementOf(this.area)!.getBoundingClientRect();
      // Without room below or above the zone, the tooltip stands at the foot of the area, even if
      // it covers part of the zone.
      const top = this.placeOfTooltip(lit) ?? area.bottom - tooltip.offsetHeight;
      tooltip.style.transform = `translateY(${top - area.top}px)`;
    }

    override render() {
      const { index } = this.state;
      const step = this.steps[index];
      if (!step) return null;
      const { background, general } = getTheme();
      const shadow = `0 0 0 2px ${general.primary}, 0 0 0 200vmax ${background.tourGuide}`;
      return (
        <View ref={this.whole} style={[StyleSheet.absoluteFill, styles.whole]}>
          <View ref={this.light} style={[styles.light, { borderRadius: step.cornerRadius ?? 30, boxShadow: shadow }]} />
          <View ref={this.area} style={styles.area}>
            <ToolTipTutorial
              ref={this.tooltip}
              currentStep={step}
              handleNext={index + 1 < this.steps.length ? this.next : undefined}
              handleSkip={this.skip}
              handleStop={this.stop}
              onStopTitle={this.props.onStopTitle}
            />
          </View>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  whole: { overflow: 'hidden' },
  light: { position: 'absolute' },
  area: css({
    position: 'absolute',
    top: 'env(safe-area-inset-top)',
    bottom: `calc(env(safe-area-inset-bottom) + ${Const.screenPaddingHorizontal}px)`,
    start: Const.screenPaddingHorizontal,
    end: Const.screenPaddingHorizontal,
  }),
});
