/** Whether a record's fields strictly equal every field of the filter. An absent filter matches everything. */
export const matches = <Item extends object>(item: Item, filter: Partial<Item> = {}) =>
  Object.entries(filter).every(([key, value]) => key in item && item[key as keyof Item] === value);
