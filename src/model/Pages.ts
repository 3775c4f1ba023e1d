import { actionBound, computed, makeObservable, runInAction } from 'mobx';
import { Load } from './Load';

export interface Page<Item> {
  items: Item[];
  /** Where the next page begins, if there is one: a whole page further, however many rows this one has. */
  next?: number;
  /** The days that the rows are of, if the server tells. */
  from?: string;
  to?: string;
}

/**
 * A server can have more without having a row on the next page, so a few such pages are passed over at once. Some say so for
 * ever: after that many the person decides whether to go on.
 */
const mostEmpty = 5;

/** Loads a list from the server page by page. */
export class Pages<Item, Filter = void, Answer = Item> extends Load<Page<Item>, Filter, Page<Answer>> {
  /** The rows whose next page is on its way. */
  private growing: Page<Item> | undefined;

  constructor(
    private readonly ask: (offset: number, filter: Filter) => Promise<Page<Answer>>,
    /** The key that is different for each row. */
    protected readonly keyOf: (row: Item | Answer) => unknown,
    /** Makes a row of what the server has sent. Open screens may hold the row that is `known` under the same key. */
    private readonly rowOf = (sent: Answer, _known: Item | undefined) => sent as unknown as Item,
  ) {
    super(
      (filter) => ask(0, filter),
      (page) => this.takeFirst(page),
    );
    makeObservable(this, { items: computed, hasMore: computed, more: actionBound, remove: actionBound });
  }

  get items() {
    return this.value?.items ?? [];
  }

  get hasMore() {
    return this.value?.next !== undefined;
  }

  /** Loads the next page, and returns whether new rows or the end have come. */
  async more(tries = mostEmpty): Promise<boolean> {
    const before = this.value;
    if (before?.next === undefined || this.growing === before || this.isLoading) return false;
    const { changes } = this;
    this.growing = before;
    const page = await this.ask(before.next, this.argument as Filter).catch(() => undefined);
    if (this.growing === before) this.growing = undefined;
    // The list may have been loaded again meanwhile.
    if (!page || this.value !== before) return false;
    if (changes !== this.changes) return this.more();
    const joined = this.joined(before.items, page);
    if (joined.items.length === before.items.length && joined.next !== undefined) {
      // The same rows, so nobody has to draw them anew.
      before.next = joined.next;
      return tries > 1 && this.more(tries - 1);
    }
    runInAction(() => (this.value = joined));
    return true;
  }

  /** Takes out a row that the server has deleted. The next page then begins one row earlier. */
  remove(row: Item) {
    this.changed();
    const key = this.keyOf(row);
    const items = this.items.filter((each) => this.keyOf(each) !== key);
    const next = this.value?.next;
    if (items.length < this.items.length) this.value = { ...this.value, items, next: next && next - 1 };
  }

  protected takeFirst(page: Page<Answer>) {
    return this.joined([], page);
  }

  /** New rows at the server's top move all others down, so the next page can repeat rows that are here already. */
  private joined(items: Item[], { items: sent, ...rest }: Page<Answer>): Page<Item> {
    const known = new Set(items.map(this.keyOf));
    const held = new Map(this.items.map((row) => [this.keyOf(row), row]));
    const rows = sent
      .filter((row) => !known.has(this.keyOf(row)))
      .map((row) => this.rowOf(row, held.get(this.keyOf(row))));
    return { ...rest, items: [...items, ...rows] };
  }
}
