/** Whether the person has asked the phone for less motion. Animations then jump to their end. */
export const movesLess = () => globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false;
