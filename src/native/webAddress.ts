/** The parts of a web page's address, or undefined if it is none. */
export function webAddress(address: unknown) {
  if (typeof address !== 'string') return undefined;
  try {
    const parts = new URL(address);
    return /^https?:$/.test(parts.protocol) ? parts : undefined;
  } catch {
    return undefined;
  }
}
