export interface Subscription {
  remove(): void;
}

/** The listeners of one event, called in the order in which they were added. */
export class Listeners<Event> {
  private readonly all = new Set<(event: Event) => void>();

  add(listener: (event: Event) => void): Subscription {
    const own = (event: Event) => listener(event);
    this.all.add(own);
    return { remove: () => void this.all.delete(own) };
  }

  /** Returns whether there was a listener. */
  tell(event: Event) {
    const all = [...this.all];
    for (const listener of all) listener(event);
    return all.length > 0;
  }
}
