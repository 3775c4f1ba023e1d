import { Navigation } from '@/native';

/**
 * The same action for as long as the person stays on this screen: later it does nothing. Call it when something is asked
 * for whose answer opens a screen or shows a message, which would confuse above another screen.
 */
export function onlyHere<Given extends unknown[]>(action: (...given: Given) => unknown) {
  const here = Navigation.shownScreen();
  return (...given: Given) => {
    if (Navigation.shownScreen() === here) action(...given);
  };
}
