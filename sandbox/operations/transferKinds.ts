/** The largest amount, in rials, that any kind of transfer moves at once. */
export const largestTransfer = 2_000_000_000;
