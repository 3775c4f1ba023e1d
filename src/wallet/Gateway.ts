import { makeObservable, observable, runInAction } from 'mobx';
import { StringUtils, i18n, showNotification } from '@/foundation';
import { showPageBlocked } from '@/kit/showPageBlocked';
import type { Amount } from '@/kit/fields/Amount';
import { Banks } from '@/model/Banks';
import { Links, type Subscription } from '@/native';
import { Services, type WalletStatement, textOfFailure } from '@/services';
import { findGatewayCharge } from './statements';

/** What has become of a charge: its statement, if it was paid. */
export type GatewayOutcome = WalletStatement | 'canceled' | 'failed' | 'unknown';

/** A link can still be on its way when the window that sent it has closed. */
const lastLink = 1000;

/**
 * Fills the wallet at a payment gateway, whose page opens in a window of its own. Each link that leads back from there
 * is told, as is the closing of the window without one.
 */
export class Gateway {
  /**
   * - "opening": its page is being asked for. Nobody can have paid yet.
   * - "checking": somebody was there, and it is not yet known whether they have paid.
   */
  state: 'idle' | 'opening' | 'checking' = 'idle';
  private listener: Subscription | undefined;
  /** The window that was opened last, as long as no link has come back. */
  private page: object | undefined;
  private isOver = false;

  constructor(private readonly tell: (outcome: GatewayOutcome) => void) {
    makeObservable(this, { state: observable });
  }

  get isBusy() {
    return this.state !== 'idle';
  }

  /** Call it directly in a tap: browsers refuse windows that a page opens by itself. */
  async open({ value: amount }: Amount, ipgType: string) {
    if (this.isBusy) return;
    Links.prepare();
    this.setState('opening');
    try {
      const { ipgUrl } = await Services.wallet.chargeIpg({ amount, ipgType });
      if (this.isOver) Links.abandon();
      else void this.show(ipgUrl);
    } catch (failure) {
      Links.abandon();
      showNotification('error', textOfFailure(failure));
    }
    this.setState('idle');
  }

  /** Nobody waits for an outcome any more. */
  stop() {
    this.isOver = true;
    this.listener?.remove();
  }

  private async show(url: string) {
    this.listener ??= Links.addListener((link) => void this.hear(link.url));
    const page = (this.page = {});
    const giveUp = () => {
      if (this.page !== page) return;
      this.setState('idle');
      this.end('unknown');
    };
    const closed = () => {
      if (this.page !== page) return;
      // Until it is known how this payment has ended, nobody should start another one.
      this.setState('checking');
      setTimeout(giveUp, lastLink);
    };
    try {
      await Links.openURL(url, closed);
    } catch {
      this.page = undefined;
      showPageBlocked(i18n.wallet.paymentGateways.title, () => void this.show(url));
    }
  }

  private async hear(url: string) {
    const { bankId, errorCode, status, trackingCode }: Partial<Record<string, string>> =
      StringUtils.getDeepLinkDataPaymentGateWay(url);
    // Banks lead back to the same page.
    if (bankId || errorCode) return;
    this.page = undefined;
    this.setState('idle');
    if (status === 'CANCELED') this.tell('canceled');
    else if (status !== 'OK') this.tell('failed');
    else await this.findCharge(trackingCode ?? '');
  }

  /** Anybody can write such a link. Only the wallet's statement proves that money has come. */
  private async findCharge(trackingCode: string) {
    this.setState('checking');
    const statement = await findGatewayCharge(trackingCode).catch(() => undefined);
    this.setState('idle');
    this.end(statement ?? 'unknown');
  }

  /** Money may have come into the wallet, and its card can belong to one of the person's banks. */
  private end(outcome: GatewayOutcome) {
    Banks.getInstance().markMoneyMoved();
    if (!this.isOver) this.tell(outcome);
  }

  private setState(state: Gateway['state']) {
    runInAction(() => (this.state = state));
  }
}
