import { actionBound, computed, makeObservable, runInAction } from 'mobx';
import { Load } from './Load';

export interface Page<Item> {
  items: Item[];
  hasMore: boolean;
}

interface Rows<Item> extends Page<Item> {
  /** The number of rows that the server has sent, also repeated ones: the offset of the next page. */
  received: number;
}

/** Loads a list from the server page by page. */
export class Pages<Item, Filter = void> extends Load<Rows<Item>, Filter> {
  /** The rows whose next page is on its way. */
  private growing: Rows<Item> | undefined;

  constructor(
    private readonly ask: (offset: number, filter: Filter) => Promise<Page<Item>>,
    /** The key that is different for each row. */
    private readonly keyOf: (item: Item) => unknown,
  ) {
    super(async (filter) => this.joined({ items: [], hasMore: false, received: 0 }, await ask(0, filter)));
    makeObservable(this, { items: computed, hasMore: computed, more: actionBound, remove: actionBound });
  }

  get items() {
    return this.value?.items ?? [];
  }

  get hasMore() {
    return this.value?.hasMore ?? false;
  }

  /** Loads the next page, and answers whether it came. */
  async more(): Promise<boolean> {
    const before = this.value;
    if (!before?.hasMore || this.growing === before || this.isLoading) return false;
    this.growing = before;
    const page = await this.ask(before.received, this.argument as Filter).catch(() => undefined);
    return runInAction(() => {
      if (this.growing === before) this.growing = undefined;
      // The list may have been loaded again meanwhile.
      if (!page || this.value !== before) return false;
      this.value = this.joined(before, page);
      return true;
    });
  }

  /** Takes out a row that the server has deleted. The next page then begins one row earlier. */
  remove(item: Item) {
    if (!this.value?.items.includes(item)) return;
    const { items, received, hasMore } = this.value;
    this.value = { items: items.filter((each) => each !== item), received: received - 1, hasMore };
  }

  /** New rows at the server's top move all others down, so the next page can repeat rows that are here already. */
  private joined({ items, received }: Rows<Item>, page: Page<Item>): Rows<Item> {
    const known = new Set(items.map(this.keyOf));
    return {
      items: [...items, ...page.items.filter((item) => !known.has(this.keyOf(item)))],
      hasMore: page.hasMore,
      received: received + page.items.length,
    };
  }
}
