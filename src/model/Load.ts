import { actionBound, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';

/**
 * An answer of the server that a view shows, and how far it is. Where it is asked for again before the last answer has
 * come, only the newest one counts.
 */
export class Load<Value, Argument = void> {
  state: 'new' | 'loading' | 'failed' | 'loaded' = 'new';
  /** What came last. It stays while a newer answer is awaited, and when that one fails. */
  value: Value | undefined = undefined;
  /** Why the last request failed. */
  failure: unknown = undefined;
  protected argument: Argument | undefined;
  private newest = 0;

  constructor(private readonly request: (argument: Argument) => Promise<Value>) {
    makeObservable(this, {
      state: observable,
      value: observableRef,
      failure: observableRef,
      isLoading: computed,
      hasFailed: computed,
      start: actionBound,
      refresh: actionBound,
    });
  }

  get isLoading() {
    return this.state === 'loading';
  }

  get hasFailed() {
    return this.state === 'failed';
  }

  /** Begins anew, perhaps for something else: what was there goes at once. */
  start(argument: Argument) {
    this.value = undefined;
    this.argument = argument;
    return this.refresh();
  }

  /** Asks again for the same, and says whether the answer came. What is there stays to be seen meanwhile. */
  async refresh(): Promise<boolean> {
    const own = ++this.newest;
    this.state = 'loading';
    let changes: Partial<Pick<this, 'state' | 'value' | 'failure'>>;
    try {
      changes = { state: 'loaded', value: await this.request(this.argument as Argument), failure: undefined };
    } catch (failure) {
      changes = { state: 'failed', failure };
    }
    if (own !== this.newest) return false;
    runInAction(() => Object.assign(this, changes));
    return changes.state === 'loaded';
  }
}
