import { Load } from '@/model/Load';

/**
 * Loads the answers to several requests, and keeps them. Each request has a `Load` of its own, so a late answer never
 * appears under another request.
 */
export class Loads<Request, Value> {
  private readonly all = new Map<string, Load<Value>>();

  constructor(private readonly load: (request: Request) => Promise<Value>) {}

  /** The state of this request, which may not have been sent yet. */
  of(request: Request): Load<Value> {
    const key = JSON.stringify(request);
    const own = this.all.get(key) ?? new Load(() => this.load(request));
    this.all.set(key, own);
    return own;
  }

  /** Sends the request, unless its answer is here or on its way. */
  ask(request: Request) {
    const own = this.of(request);
    if (own.state === 'new' || own.hasFailed) void own.refresh();
  }

  /** Sends the request again, and forgets the answers to all others. */
  renew(request: Request) {
    const own = this.of(request);
    this.all.clear();
    this.all.set(JSON.stringify(request), own);
    void own.refresh();
  }
}
