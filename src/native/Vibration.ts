/**
 * Vibrates for 400 ms by default, or does nothing without browser support.
 */
export const Vibration = {
  vibrate(milliseconds = 400) {
    navigator.vibrate?.(milliseconds);
  },
};
