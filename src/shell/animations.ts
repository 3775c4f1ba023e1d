/*
 * Gives the motions with which screens come and go. `beside` reads platform and direction at each
 * call, while the motion for a replaced stack is built once, when the module loads.
 */
import { Const } from '@/foundation';
import { Locale, type Motion, Platform, type ScreenOptions } from '@/native';

type Animations = NonNullable<ScreenOptions['animations']>;

const motion = (from: Motion['from'], to: Motion['to'], duration: number): Motion => ({ from, to, duration });

const beside = (duration: number): Animations => {
  const fades = Platform.OS === Const.platform.android;
  const shown = fades ? { opacity: 1 } : {};
  const hidden = fades ? { opacity: 0 } : {};
  const start = Locale.direction === 'rtl' ? 50 : -50;
  // On Android, read from left to right, `start` and `side` are both -50: push brings the new
  // screen from 50 to 0 and moves the old one to -50, and pop runs the same way back.
  const side = fades ? start : -start;
  return {
    push: {
      exit: motion({ ...shown, x: 0 }, { ...hidden, x: side }, duration),
      enter: motion({ ...hidden, x: -side }, { ...shown, x: 0 }, duration),
    },
    pop: {
      exit: motion({ opacity: 1, x: 0 }, { opacity: 0, x: -start }, duration),
      enter: motion({ ...hidden, x: side }, { ...shown, x: 0 }, duration),
    },
  };
};

/**
 * The screen below stays in place and only dims to 0.2. Pop begins at that same value, or the
 * brightness would jump.
 */
const fromBelow = (duration: number): Animations => {
  const below = { y: Const.screenHeight };
  return {
    push: { exit: motion({ opacity: 1 }, { opacity: 0.2 }, duration), enter: motion(below, { y: 0 }, duration) },
    pop: { exit: motion({ y: 0 }, below, duration), enter: motion({ opacity: 0.2 }, { opacity: 1 }, duration) },
  };
};

/** The animations for opening and closing a screen. */
export const animationNavigation = (isModal = false) => (isModal ? fromBelow(400) : beside(200));

/** The animation for replacing all screens. */
export const stackRootAnimation: Animations = {
  setStackRoot: { enter: motion({ opacity: 0, scale: 1.5 }, { opacity: 1, scale: 1 }, 250) },
};
