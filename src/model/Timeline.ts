import { type Page, Pages } from './Pages';

/**
 * Pages of what has happened, the newest first. Such rows never change: when the first page is loaded again, those behind it
 * stay, and nobody loses their place.
 */
export class Timeline<Row, Wanted> extends Pages<Row> {
  /** `wanted` is called each time that the list is loaded anew. */
  constructor(
    wanted: () => Wanted,
    ask: (offset: number, asked: Wanted) => Promise<Page<Row>>,
    keyOf: (row: Row) => unknown,
  ) {
    let asked: Wanted;
    super((offset) => {
      // The next pages belong to the same list, whatever time it is by then.
      if (!offset) asked = wanted();
      return ask(offset, asked);
    }, keyOf);
  }

  protected override takeFirst(page: Page<Row>) {
    const first = super.takeFirst(page);
    const { items, next } = this.value ?? {};
    const last = first.items.at(-1);
    const place = last && items ? items.findIndex((row) => this.keyOf(row) === this.keyOf(last)) : -1;
    if (!items || place < 0 || first.next === undefined) return first;
    const newer = first.items.length - 1 - place;
    return { ...first, items: [...first.items, ...items.slice(place + 1)], next: next && next + newer };
  }
}
