type Listener = (payload?: unknown) => void;

const listeners = new Map<string, Set<Listener>>();

/** Tells whoever listens, anywhere in the app, in the order in which they began to. */
export const eventEmitter = {
  addListener(name: string, listener: Listener) {
    const own: Listener = (payload) => listener(payload);
    const known = listeners.get(name) ?? new Set();
    listeners.set(name, known.add(own));
    return { remove: () => void known.delete(own) };
  },

  emit(name: string, payload?: unknown) {
    for (const listener of [...(listeners.get(name) ?? [])]) listener(payload);
  },
};
