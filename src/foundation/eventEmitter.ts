import { Listeners } from '@/native';

const events = new Map<string, Listeners<unknown>>();

/** Events that any part of the app can send and hear. Listeners are called in the order in which they were added. */
export const eventEmitter = {
  addListener(name: string, listener: (payload?: unknown) => void) {
    const listeners = events.get(name) ?? new Listeners();
    events.set(name, listeners);
    return listeners.add(listener);
  },

  emit: (name: string, payload?: unknown) => events.get(name)?.tell(payload),
};
