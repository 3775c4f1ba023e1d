import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import { change } from '@/foundation';

/**
 * Loads something from the server, and holds the answer and the state of the request for views to show. Of several
 * requests at once only the newest one counts.
 */
export class Load<Value, Argument = void> {
  state: 'new' | 'loading' | 'failed' | 'loaded' = 'new';
  /** The last answer. It stays while a newer one is loaded, and if that fails. */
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

  /** Removes the old value and loads for this argument. */
  start(argument: Argument) {
    this.value = undefined;
    this.argument = argument;
    return this.refresh();
  }

  /** Loads again for the same argument, and keeps the old value meanwhile. Answers whether a new one came. */
  async refresh(): Promise<boolean> {
    const own = ++this.newest;
    this.state = 'loading';
    let changes: Partial<Pick<Load<Value, Argument>, 'state' | 'value' | 'failure'>>;
    try {
      changes = { state: 'loaded', value: await this.request(this.argument as Argument), failure: undefined };
    } catch (failure) {
      changes = { state: 'failed', failure };
    }
    if (own !== this.newest) return false;
    change<Load<Value, Argument>>(this, changes);
    return changes.state === 'loaded';
  }
}
