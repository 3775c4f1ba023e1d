// In milliseconds.

/** A row grows or shrinks while a bar of the chart is held. */
export const START_DURATION = 250;
/** A star fades in or out, and so does what stands in place of banks. */
export const EMPTY_VIEW_OPACITY_DURATION = 500;
/** The message fades in that no bank could be loaded. */
export const MAIN_ERROR_VIEW_DURATION = 1000;
