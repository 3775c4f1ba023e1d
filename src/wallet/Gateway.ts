import { makeObservable, observable, runInAction } from 'mobx';
import { StringUtils, i18n, showNotification } from '@/foundation';
import { showPageBlocked } from '@/kit/showPageBlocked';
import type { Amount } from '@/kit/fields/Amount';
import { Banks } from '@/model/Banks';
import { Sending } from '@/model/Sending';
import { Links, type Subscription } from '@/native';
import { loadScreens } from '@/payment/payOnce';
import { Services, type WalletStatement, textOfFailure } from '@/services';
import { Screens } from '@/shell';
import { findGatewayCharge } from './statements';

/**
 * What has become of a charge: its statement, if it was paid. "reported" is one that is paid by what the gateway says, while
 * the wallet doesn't show it.
 */
export type GatewayOutcome = WalletStatement | 'canceled' | 'failed' | 'reported' | 'unknown';

/** A link can still be on its way when the window that sent it has closed. */
const lastLink = 1000;

/** The wallet can learn of a charge a little after the gateway has led back. So long it is asked, with these pauses. */
const patience = 30_000;
const pauses = [0, 2000, 4000, 8000, 14_000];

const pause = (time: number) => new Promise<undefined>((resolve) => setTimeout(resolve, time));

/**
 * Fills the wallet at a payment gateway, whose page opens in a window of its own. Each link that leads back from there
 * is told, as is the closing of the window without one.
 */
export class Gateway {
  /** Asks for the gateway's page. Nobody can have paid yet. */
  readonly opening = new Sending(
    async (order: { amount: number; ipgType: string }) => {
      // Directly in the tap: browsers refuse windows that a page opens by itself.
      Links.prepare();
      await loadScreens(Screens.receipt);
      return (await Services.wallet.chargeIpg(order)).ipgUrl;
    },
    // The person may come back without having paid, and go there again.
    { mayRepeat: true },
  );
  /** The person was on the gateway's page, and it is not yet known whether they have paid. */
  isSending = false;
  private listener: Subscription | undefined;
  /** The window that was opened last, as long as no link has come back. */
  private page: object | undefined;
  private isOver = false;

  constructor(private readonly tell: (outcome: GatewayOutcome, trackingCode?: string) => void) {
    makeObservable(this, { isSending: observable });
  }

  async open({ value: amount }: Amount, ipgType: string) {
    const outcome = await this.opening.start({ amount, ipgType });
    if (!outcome) return;
    if (outcome.state === 'sent' && !this.isOver) {
      void this.show(outcome.proof);
      return;
    }
    Links.abandon();
    if (outcome.state !== 'sent' && !this.isOver) showNotification('error', textOfFailure(outcome.failure));
  }

  /** Nobody waits for an outcome any more. */
  stop() {
    this.isOver = true;
    this.listener?.remove();
  }

  private async show(url: string, openPage = Links.openURL) {
    this.listener ??= Links.addListener((link) => void this.hear(link.url));
    const page = (this.page = {});
    const giveUp = () => {
      if (this.page !== page) return;
      this.setSending(false);
      this.end('unknown');
    };
    const closed = () => {
      if (this.page !== page) return;
      // Until it is known how this payment has ended, nobody should start another one.
      this.setSending(true);
      setTimeout(giveUp, lastLink);
    };
    try {
      await openPage(url, closed);
    } catch {
      this.page = undefined;
      showPageBlocked(i18n.wallet.paymentGateways.title, url, () => void this.show(url, Links.follow));
    }
  }

  private async hear(url: string) {
    const { bankId, errorCode, status, trackingCode }: Partial<Record<string, string>> =
      StringUtils.getDeepLinkDataPaymentGateWay(url);
    // Banks lead back to the same page, and never with a status.
    if (!status && (bankId || errorCode)) return;
    this.page = undefined;
    this.setSending(false);
    if (status === 'CANCELED') this.tell('canceled');
    else if (status !== 'OK') this.tell('failed');
    else {
      this.setSending(true);
      const charge = await Promise.race([this.findCharge(trackingCode), pause(patience)]);
      this.setSending(false);
      this.end(charge ?? 'reported', trackingCode);
    }
  }

  /** Anybody can write such a link. Only the wallet's statement proves that money has come. */
  private async findCharge(trackingCode: string | undefined) {
    for (const time of trackingCode ? pauses : []) {
      if (time) await pause(time);
      const charge = await findGatewayCharge(trackingCode!).catch(() => undefined);
      if (charge || this.isOver) return charge;
    }
    return undefined;
  }

  /** Money may have come into the wallet, and its card can belong to one of the person's banks. */
  private end(outcome: GatewayOutcome, trackingCode?: string) {
    Banks.getInstance().markMoneyMoved();
    if (!this.isOver) this.tell(outcome, trackingCode);
  }

  private setSending(isSending: boolean) {
    runInAction(() => (this.isSending = isSending));
  }
}
