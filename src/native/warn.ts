/** Tells developers what went wrong. A released app keeps it to itself. */
export const warn = (...details: unknown[]) => {
  if (import.meta.env?.DEV) console.warn(...details);
};
