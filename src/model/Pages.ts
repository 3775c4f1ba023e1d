import { actionBound, computed, makeObservable, observable, runInAction } from 'mobx';
import { Load } from './Load';

export interface Page<Item> {
  items: Item[];
  hasMore: boolean;
}

interface Rows<Item> extends Page<Item> {
  /** How many rows the server has sent, those that came twice among them: where the next page begins. */
  received: number;
}

/** A list of the server's that comes page by page. */
export class Pages<Item, Filter = void> extends Load<Rows<Item>, Filter> {
  isLoadingMore = false;

  constructor(
    private readonly ask: (offset: number, filter: Filter) => Promise<Page<Item>>,
    /** Tells a row from all others. */
    private readonly keyOf: (item: Item) => unknown,
  ) {
    super(async (filter) => this.joined({ items: [], hasMore: false, received: 0 }, await ask(0, filter)));
    makeObservable(this, { isLoadingMore: observable, items: computed, hasMore: computed, more: actionBound });
  }

  get items() {
    return this.value?.items ?? [];
  }

  get hasMore() {
    return this.value?.hasMore ?? false;
  }

  /** Brings the next page, and says whether it came. */
  async more(): Promise<boolean> {
    const before = this.value;
    if (!before?.hasMore || this.isLoadingMore || this.isLoading) return false;
    this.isLoadingMore = true;
    const page = await this.ask(before.received, this.argument as Filter).catch(() => undefined);
    return runInAction(() => {
      this.isLoadingMore = false;
      // The list may have begun anew meanwhile.
      if (!page || this.value !== before) return false;
      this.value = this.joined(before, page);
      return true;
    });
  }

  /** What is new at the server's top moves all other rows down, and the last ones of a page come again with the next. */
  private joined({ items, received }: Rows<Item>, page: Page<Item>): Rows<Item> {
    const known = new Set(items.map(this.keyOf));
    return {
      items: [...items, ...page.items.filter((item) => !known.has(this.keyOf(item)))],
      hasMore: page.hasMore,
      received: received + page.items.length,
    };
  }
}
