import { actionBound, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import { change } from '@/foundation';
import { type ApiException, ExceptionKeys } from '@/services';
import { isRefusal } from './Sending';

/** Codes by which a second try is refused after the first one has made the change. */
const madeBefore = new Set<string>([
  ExceptionKeys.EntityNotFoundException,
  ExceptionKeys.BillNotFoundException,
  ExceptionKeys.DuplicateEntityException,
]);

/**
 * Loads something from the server, and holds the answer and the state of the request for views to show. Of several
 * requests at once only the newest one counts.
 */
export class Load<Value, Argument = void, Answer = Value> {
  state: 'new' | 'loading' | 'failed' | 'loaded' = 'new';
  /** The last answer. It stays while a newer one is loaded, and if that fails. */
  value: Value | undefined = undefined;
  /** Why the last request failed. */
  failure: unknown = undefined;
  protected argument: Argument | undefined;
  /** How often `changed` was called. */
  protected changes = 0;
  private newest = 0;
  private running = Promise.resolve(false);

  constructor(request: (argument: Argument) => Promise<Value>);
  /** `take` makes the value of an answer that counts. A late one never gets there, so it may change what others hold. */
  constructor(request: (argument: Argument) => Promise<Answer>, take: (answer: Answer) => Value);
  constructor(
    private readonly request: (argument: Argument) => Promise<Answer>,
    private readonly take = (answer: Answer) => answer as unknown as Value,
  ) {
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

  /**
   * To be called when the server has carried out a change of what is held here. An answer that was asked for before could
   * undo it in the person's eyes, so it doesn't count: the server is asked again.
   */
  changed() {
    this.changes++;
  }

  /**
   * Waits for a change at the server of what is held here. If no answer comes, the server may have made it all the same, so
   * it is asked what it holds now, and `isMade` tells by that. Rejects unless the change has been made.
   */
  async confirm<Result>(change: Promise<Result>, isMade: (value: Value) => boolean): Promise<Result | undefined> {
    try {
      const result = await change;
      this.changed();
      return result;
    } catch (failure) {
      if (isRefusal(failure) && !madeBefore.has((failure as ApiException).errorCode)) throw failure;
      if (!(await this.refresh()) || !isMade(this.value!)) throw failure;
      return undefined;
    }
  }

  /** Removes the old value and loads for this argument. */
  start(argument: Argument) {
    this.value = undefined;
    this.argument = argument;
    return this.refresh();
  }

  /**
   * Loads again for the same argument, and keeps the old value meanwhile. Returns whether a new one came, also if a newer
   * request has brought it.
   */
  refresh() {
    this.running = this.load();
    return this.running;
  }

  private async load(): Promise<boolean> {
    const own = ++this.newest;
    const { changes } = this;
    this.state = 'loading';
    try {
      const answer = await this.request(this.argument as Argument);
      if (own !== this.newest) return await this.running;
      if (changes !== this.changes) return await this.refresh();
      runInAction(() => {
        this.value = this.take(answer);
        this.failure = undefined;
        this.state = 'loaded';
      });
      return true;
    } catch (failure) {
      if (own !== this.newest) return this.running;
      change<Load<Value, Argument, Answer>>(this, { state: 'failed', failure });
      return false;
    }
  }
}
