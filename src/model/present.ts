/** Shows fields of a lower layer's observable record as a store's own. The store declares them. */
export const present = <Source extends object>(store: object, source: Source, ...fields: (keyof Source)[]) => {
  for (const field of fields) {
    Object.defineProperty(store, field, {
      enumerable: true,
      get: () => source[field],
      set: (value: Source[typeof field]) => {
        source[field] = value;
      },
    });
  }
};
