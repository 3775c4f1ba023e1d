let last = 0;

/** Numbers the requests, and so tells which of two answers is the newer one: that which was asked for later. */
export const nextMoment = () => ++last;
