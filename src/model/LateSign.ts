import { makeAutoObservable, reaction } from 'mobx';

/** So long something may load before people are told. Most of it has come by then. */
const patience = 2000;
/** A sign that is gone at once would only be a flicker. */
const shortest = 500;

/** Whether to show that something is being loaded which nobody has asked for. */
export class LateSign {
  isShown = false;
  private shownAt = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly isLoading: () => boolean) {
    makeAutoObservable<this, 'isLoading' | 'shownAt' | 'timer'>(
      this,
      { isLoading: false, shownAt: false, timer: false },
      { autoBind: true },
    );
  }

  /** Follows the loads. The result ends that. */
  watch() {
    const stop = reaction(this.isLoading, this.follow, { fireImmediately: true });
    return () => {
      stop();
      clearTimeout(this.timer);
    };
  }

  private follow(isLoading: boolean) {
    clearTimeout(this.timer);
    const pause = isLoading ? patience : this.shownAt + shortest - performance.now();
    this.timer = setTimeout(() => this.show(isLoading), pause);
  }

  private show(isShown: boolean) {
    if (isShown && !this.isShown) this.shownAt = performance.now();
    this.isShown = isShown;
  }
}
