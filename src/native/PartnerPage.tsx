import { Component, createRef } from 'react';
import { addSpares } from './BackHandler';
import { onMissing } from './onMissing';
import { webAddress } from './webAddress';

const patience = 1000;

/** Whether a page is from another site. Only those may be shown here: one from the app's own could read the app. */
export function isForeignPage(address: unknown): address is string {
  const page = webAddress(address);
  return !!page && page.origin !== location.origin;
}

interface Props {
  /** A page for which `isForeignPage` holds. Others are not shown. */
  address: string;
  title: string;
  /** What the page may ask the person for, such as "microphone". */
  features?: string[];
  /** Called with each text that the page sends. */
  onMessage: (text: string) => void;
  /** A page has loaded that can hear the app. */
  onReady?: () => void;
  /** Something has loaded. It can also be another site, or the browser's own page about an error. */
  onLoad?: () => void;
  /** No server answers. This is found out by another request, so it isn't for an address that is good only once. */
  onError?: () => void;
}

/**
 * A web page from outside, which talks with the app through `public/partner-bridge.js`. It may lead the person on to
 * other sites. Those are neither heard nor told anything.
 */
export class PartnerPage extends Component<Props> {
  frame = createRef<HTMLIFrameElement>();
  origin = isForeignPage(this.props.address) ? new URL(this.props.address).origin : undefined;
  /** The calls that wait for the page to say that it has heard them. */
  calls: (() => void)[] = [];
  stopAsking: (() => void) | undefined;

  override componentDidMount() {
    addEventListener('message', this.receive);
    const { address, onError } = this.props;
    if (onError) this.stopAsking = onMissing(address, onError);
  }

  override componentWillUnmount() {
    removeEventListener('message', this.receive);
    this.stopAsking?.();
  }

  receive = ({ source, origin, data }: MessageEvent<unknown>) => {
    if (!source || source !== this.frame.current?.contentWindow || origin !== this.origin) return;
    if (typeof data === 'string') {
      this.props.onMessage(data);
      return;
    }
    const { type, call = -1 } = (data ?? {}) as { type?: string; call?: number };
    if (type === 'ready') this.props.onReady?.();
    if (type === 'heard') this.calls[call]?.();
    // The browser tells the app nothing about touches and keys in a frame.
    if (type === 'touched') addSpares();
    // A page that is covered has no focus, and can't close what covers it.
    const hasFocus = document.activeElement === this.frame.current;
    if (type === 'escape' && hasFocus) dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', cancelable: true }));
  };

  /** Calls the page's `onMessage`. Returns whether the page is still there to hear it. */
  call(...values: unknown[]) {
    const page = this.frame.current?.contentWindow;
    return new Promise<boolean>((resolve) => {
      const call = this.calls.push(() => resolve(true)) - 1;
      if (this.origin) page?.postMessage(JSON.stringify({ call, values }), this.origin);
      // Once the frame is gone, nobody has to know.
      setTimeout(() => this.frame.current && resolve(false), patience);
    });
  }

  override render() {
    const { address, title, features = [], onLoad } = this.props;
    const { origin } = this;
    if (!origin) return null;
    return (
      <iframe
        ref={this.frame}
        title={title}
        // Both have to come before `src`: what a page may do is settled when it is set. With its own origin the page can
        // keep things, and it isn't the app's: see `isForeignPage`.
        // oxlint-disable-next-line react/iframe-missing-sandbox
        sandbox="allow-scripts allow-same-origin allow-forms"
        allow={features.map((feature) => `${feature} ${origin}`).join('; ')}
        referrerPolicy="no-referrer"
        src={address}
        onLoad={onLoad}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    );
  }
}
