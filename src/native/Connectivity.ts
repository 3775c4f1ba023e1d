/*
 * Passes the browser's online and offline events on as true and false, and answers the same
 * question on request.
 */
import { Listeners } from './Subscription';

const listeners = new Listeners<boolean>();
globalThis.addEventListener?.('online', () => listeners.tell(true));
globalThis.addEventListener?.('offline', () => listeners.tell(false));

export const Connectivity = {
  isConnected: async () => navigator.onLine,
  addListener: (listener: (connected: boolean) => void) => listeners.add(listener),
};
