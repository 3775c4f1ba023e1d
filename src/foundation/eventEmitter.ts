import { Listeners } from '@/native';

const events = new Map<string, Listeners<unknown>>();

/** Tells whoever listens, anywhere in the app, in the order in which they began to. */
export const eventEmitter = {
  addListener(name: string, listener: (payload?: unknown) => void) {
    const listeners = events.get(name) ?? new Listeners();
    events.set(name, listeners);
    return listeners.add(listener);
  },

  emit: (name: string, payload?: unknown) => events.get(name)?.tell(payload),
};
