/** What a partner's page says: an action, and what belongs to it. Nothing can be relied on but that it is an object. */
export interface PageMessage {
  action?: unknown;
  [member: string]: unknown;
}

/** Undefined for a text that is no message. */
export function readMessage(text: string): PageMessage | undefined {
  try {
    const message: unknown = JSON.parse(text);
    return typeof message === 'object' && message !== null ? (message as PageMessage) : undefined;
  } catch {
    return undefined;
  }
}
