import { runInAction } from 'mobx';

/** Sets several fields of a record at once. Unlike `Object.assign`, the type check refuses a misspelt one. */
export const change = <Fields extends object>(record: Fields, changes: Partial<NoInfer<Fields>>) =>
  runInAction(() => Object.assign(record, changes));
