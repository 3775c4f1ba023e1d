/** Makes fields of a lower layer's observable record the fields of a store, to read and to write. */
export const forwardFields = <Source extends object>(store: object, source: Source, ...fields: (keyof Source)[]) => {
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
