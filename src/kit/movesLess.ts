/** People who asked their phone for less movement see only where it ends. */
export const movesLess = () => globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false;
