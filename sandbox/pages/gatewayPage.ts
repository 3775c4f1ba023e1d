/*
 * Shows the payment page for a stored gateway order and settles the order by the button pressed.
 * Paying makes two ledger moves, from the card's deposit to the gateway's till and from there to
 * the wallet. The result is kept on the order as a query string, with which the browser is sent
 * back to the app, and an order that has one is not settled again.
 */
import type { FastifyInstance } from 'fastify';
import { payoutDeposit, walletOf } from '../country/wallets';
import { available, cardStatus, type Ledger } from '../ledger';
import { letterPage } from './letterPage';
import type { GatewayOrder } from '../State';
import type { Sandbox } from '../wire/Api';

/** The page of a payment gateway, on which somebody pays with one of their cards. It is good for one payment. */
export function gatewayPage(server: FastifyInstance, sandbox: Sandbox) {
  const { state, ledger, save } = sandbox;
  // A missing, unknown or expired token finds nothing, and both routes answer that with 404.
  const find = (order: string | null | undefined) =>
    state.gatewayOrders.find((each) => each.order === order && each.expires > Date.now());
  const userOf = ({ nationalId }: GatewayOrder) => state.users.find((each) => each.nationalId === nationalId)!;

  server.get<{ Querystring: { order?: string } }>('/gateway', (call, reply) => {
    const order = find(call.query.order);
    reply.type('text/html; charset=utf-8').header('Cache-Control', 'no-store');
    if (!order || order.outcome) return reply.code(404).send(expiredPage);
    // Called for its effect and before the cards are listed: somebody who has added no bank needs
    // a card to pay with too.
    payoutDeposit(state, userOf(order));
    return reply.send(paymentPage(order, cardsOf(ledger, order)));
  });

  /** The card pays the gateway, and the gateway the wallet. */
  const pay = (order: GatewayOrder, pan: string | null) => {
    const { amount, ipgType, nationalId } = order;
    // The card is searched among the person's usable cards again, because the number comes from
    // the form. Another person's card, a card that isn't `OK` or no card at all finds nothing.
    const from = cardsOf(ledger, order).find((card) => card.pan === pan)?.deposit;
    // Nothing has moved yet at this point, and `settle` turns the `undefined` into `FAILED`.
    if (!from || available(from) < amount) return undefined;
    const gateway = ledger.till('درگاه پرداخت');
    const trackingNumber = ledger.move({
      from,
      to: gateway,
      amount,
      fromPan: pan ?? undefined,
      kind: 'PURCHASE',
      category: 22,
      description: 'خرید اینترنتی',
    });
    // Passes on what the till has just received, under the first move's tracking number, so both
    // moves can be found by one number. The payment type is what the wallet's statements recognise
    // as `IPG_CHARGE`.
    return ledger.move({
      from: gateway,
      to: walletOf(state, userOf(order)),
      amount,
      orderedBy: nationalId,
      trackingNumber,
      kind: 'OTHER',
      category: 24,
      description: 'شارژ کیف پول',
      payment: {
        type: 'CHARGE_WALLET_WITH_IPG',
        other: {
          type: 'IPG',
          value: ipgType,
        },
      },
    });
  };

  // Only `pay` moves money. If it fails, or for any answer but `cancel`, the status is `FAILED`
  // and `trackingCode` stays empty. A successful payment of 2,000,000 begins with
  // `status=OK&amount=2000000`.
  const settle = (order: GatewayOrder, answer: string | null, pan: string | null) => {
    const trackingCode = answer === 'pay' ? pay(order, pan) : undefined;
    const status = trackingCode ? 'OK' : answer === 'cancel' ? 'CANCELED' : 'FAILED';
    const { amount, ipgType } = order;
    return `status=${status}&amount=${amount}&ipg=${ipgType}&trackingCode=${trackingCode ?? ''}`;
  };

  server.post('/gateway', async (call, reply) => {
    const form = new URLSearchParams(String(call.body));
    const order = find(form.get('order'));
    if (!order) return reply.code(404).type('text/html; charset=utf-8').send(expiredPage);
    // After a double press the browser shows only the second answer, which has to lead back like the first.
    order.outcome ??= settle(order, form.get('answer'), form.get('pan'));
    // The order is found and settled without an `await` in between, so a second press arriving
    // during this save already finds the outcome.
    await save();
    return reply.redirect(`${sandbox.appAddress}/return.html?${order.outcome}`, 303);
  });
}

/**
 * Puts each usable card beside its deposit, so that `pay` gets from the chosen number to the
 * account.
 */
const cardsOf = (ledger: Ledger, { nationalId }: GatewayOrder) =>
  ledger.deposits
    .filter(({ customer }) => customer === nationalId)
    .flatMap((deposit) =>
      deposit.cards.filter((card) => cardStatus(card) === 'OK').map(({ pan }) => ({ pan, deposit })),
    );

/**
 * The expression puts a space after each four digits that have more behind them: 1111222233334444
 * reads 1111 2222 3333 4444, with no space at the end. The option's value keeps the plain number,
 * which `pay` compares.
 */
const paymentPage = ({ order, amount }: GatewayOrder, cards: { pan: string }[]) =>
  letterPage(
    'درگاه پرداخت',
    `<header>
      <h1>درگاه پرداخت</h1>
      <p class="quiet">درگاه تمرینی: اینجا پول واقعی در کار نیست</p>
    </header>
    <section>
      <p>شارژ کیف پول Zef</p>
      <h2>${amount.toLocaleString('fa-IR')} ریال</h2>
    </section>
    <form method="post">
      <input type="hidden" name="order" value="${order}" />
      <label for="pan">کارت</label>
      <select name="pan" id="pan" class="number">
        ${cards.map(({ pan }) => `<option value="${pan}">${pan.replace(/.{4}(?=.)/g, '$& ')}</option>`).join('')}
      </select>
      <button class="main" name="answer" value="pay">پرداخت</button>
      <button name="answer" value="cancel">انصراف</button>
      <button name="answer" value="fail">پرداخت ناموفق</button>
    </form>`,
  );

const expiredPage = letterPage(
  'درخواست نامعتبر',
  `<header><h1>این پرداخت دیگر معتبر نیست</h1></header>
  <section><p>به Zef برگردید و دوباره شروع کنید.</p></section>`,
);
