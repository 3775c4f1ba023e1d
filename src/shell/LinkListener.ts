import { BaseComponent } from '@/kit/BaseComponent';
import { Links, type Subscription } from '@/native';

/** What a screen does while a link that came back to the app is followed. */
export interface LinkHandlers {
  loading(argument?: unknown): void;
  error(argument?: unknown): void;
  success(argument?: unknown): void;
}
type LinkCallback = (event: { url: string }, handlers: LinkHandlers) => void;

/** What all screens can do about links that come back to the app, such as those of a bank's own page. */
export class LinkListener<Props, State> extends BaseComponent<Props, State> {
  /** Set while this screen hears links. */
  listener: Subscription | undefined;

  /** The callback gets each link until `deactivateListener` is called. Until then further calls change nothing. */
  activateListener(callback: LinkCallback) {
    if (!this.getListenerEmptyStatus()) return;
    const handlers: LinkHandlers = {
      loading: (argument) => this.handleLoadingListener(argument),
      error: (argument) => this.handleErrorListener(argument),
      success: (argument) => this.handleSuccessListener(argument),
    };
    this.listener = this.createListener(handlers, callback);
  }

  deactivateListener() {
    if (this.listener) this.removeListener(this.listener);
    this.listener = undefined;
  }

  getListenerEmptyStatus() {
    return !this.listener;
  }

  createListener(handlers: LinkHandlers, callback: LinkCallback) {
    return Links.addListener((event) => callback(event, handlers));
  }

  removeListener(subscription: Subscription) {
    subscription.remove();
  }

  handleLoadingListener(_argument?: unknown) {}
  handleErrorListener(_argument?: unknown) {}
  handleSuccessListener(_argument?: unknown) {}
  /** For a screen whose own `callback` hands it the link itself. */
  handleListenerEvent(_event?: { url: string }) {}
}
