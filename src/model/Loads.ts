import { Load } from './Load';

/**
 * Loads the answers to several requests, and keeps them. Each request has a `Load` of its own, so a late answer never
 * appears under another request.
 */
export class Loads<Request, Value> {
  private readonly all = new Map<string, Load<Value>>();
  /** Those whose answer is up to date, or on its way. */
  private readonly asked = new Set<Load<Value>>();

  constructor(private readonly load: (request: Request) => Promise<Value>) {}

  /** The state of this request, which may not have been sent yet. */
  of(request: Request): Load<Value> {
    const key = JSON.stringify(request);
    const own = this.all.get(key) ?? new Load(() => this.load(request));
    this.all.set(key, own);
    return own;
  }

  /** Sends the request, unless its answer is up to date. */
  ask(request: Request) {
    const own = this.of(request);
    if (this.asked.has(own) && !own.hasFailed) return;
    this.asked.add(own);
    void own.refresh();
  }

  /** Sends the request again. The other answers are out of date too, and stay until they are asked for. */
  renew(request: Request) {
    this.asked.clear();
    this.ask(request);
  }
}
