/*
 * Runs a shop that sells on credit, in two steps. The first route stores a purchase after checking
 * the credit line, and moves no money. The second takes the code from the buyer's phone, and only
 * a right one moves the amount from the credit line to the partner's till and marks the purchase
 * as paid. Until then the purchase is listed as waiting, beside the credit lines that can be used.
 */
import type { FastifyInstance } from 'fastify';
import { companyById } from '../country/companies';
import { partners } from '../country/partners';
import { fullName, nameOf } from '../country/people';
import { creditLinesOf } from '../country/wallets';
import { codesOf, issueOf, secretOf } from '../purchaseCodes';
import type { Purchase } from '../State';
import type { Sandbox } from '../wire/Api';
import { json, matching, record, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/**
 * The shop sells as the second partner in the list, so changing that order changes the shop.
 */
const [, partner] = partners;
const codeProblem = (message: string) => new Refusal('InvalidTicketException', message);

/** A shop on the sandbox's page that sells on credit. A purchase waits until the buyer tells the code from their phone. */
export function shop(server: FastifyInstance, { state, ledger, switches, wrongCodes, save }: Sandbox) {
  const userOf = (nationalId: string) => {
    const user = state.users.find((each) => each.nationalId === nationalId);
    if (!user) throw new Refusal('EntityNotFoundException');
    return user;
  };
  // Takes a new order as well as a stored purchase, so the line is looked up afresh when the
  // purchase is paid.
  const lineOf = ({ nationalId, companyId }: Pick<Purchase, 'nationalId' | 'companyId'>) => {
    const line = creditLinesOf(state, userOf(nationalId)).find((each) => each.companyId === companyId);
    if (!line) throw new Refusal('EntityNotFoundException');
    return line;
  };

  server.get('/sandbox/shop', () => ({
    lines: state.users.flatMap((user) =>
      creditLinesOf(state, user).map(({ companyId, balance }) => ({
        nationalId: user.nationalId,
        companyId,
        name: `${fullName(nameOf(user.nationalId))}، ${companyById(companyId).name}`,
        balance,
      })),
    ),
    waiting: state.purchases
      .filter(({ isPaid }) => !isPaid)
      .map(({ id, nationalId, amount }) => ({ id, amount, buyer: fullName(nameOf(nationalId)) })),
  }));

  const order = record({ nationalId: text, companyId: whole, amount: whole });

  server.post('/sandbox/shop', async (request) => {
    const wanted = order(json(request.body));
    if (wanted.amount <= 0) throw new Refusal('InvalidAmountException', 'مبلغ درست نیست.');
    // Only compares and reserves nothing: the balance stays the same until the code is accepted.
    if (lineOf(wanted).balance < wanted.amount) {
      throw new Refusal('InsufficientFundException', 'اعتبار برای این خرید کافی نیست.');
    }
    const id = ++state.lastId;
    const description = `خرید از فروشگاه ${partner.title}`;
    // The code's lifetime is copied from the switch, so changing the switch later doesn't affect a
    // purchase that is waiting.
    state.purchases.push({ id, ...wanted, description, at: Date.now(), codeSeconds: switches.now.ticketSeconds });
    await save();
    return { id };
  });

  /** Refuses a code that isn't good for the purchase now, and says why. */
  const assureCode = (purchase: Purchase, code: string) => {
    if (purchase.isPaid) throw codeProblem('این خرید پیش از این پرداخت شده است.');
    const buyer = userOf(purchase.nationalId);
    // Counted for the buyer: another purchase gives a shop no more guesses.
    const counter = `purchase ${buyer.mobile}`;
    // Asked before the code is compared, so after a refusal here even the right code isn't looked
    // at.
    wrongCodes.assureFew(counter);
    const secret = secretOf(buyer);
    const { sequence } = issueOf(purchase);
    if (codesOf(purchase, secret, sequence).includes(code)) {
      wrongCodes.forget(counter);
      return;
    }
    // A code from the period just before is late and not a guess, so it isn't counted. In period 3
    // a code of period 2 is late, while one of period 1 counts as wrong. The first period has none
    // before it.
    const isLate = sequence > 1 && codesOf(purchase, secret, sequence - 1).includes(code);
    if (!isLate) wrongCodes.add(counter);
    throw codeProblem(isLate ? 'زمان این کد گذشته است. کد تازه را از گوشی بخوانید.' : 'این کد درست نیست.');
  };

  server.post<{ Params: { id: string } }>('/sandbox/shop/:id', async (request) => {
    const purchase = state.purchases.find(({ id }) => id === Number(request.params.id));
    if (!purchase) throw new Refusal('EntityNotFoundException');
    const { code } = record({ code: matching(/^\d+$/) })(json(request.body));
    // Throws unless the code is good, so nothing below runs without one.
    assureCode(purchase, code);
    const { amount, description, nationalId } = purchase;
    const other = { type: 'THIRD_PARTY', value: String(partner.id), name: partner.title };
    const trackingNumber = ledger.move({
      from: lineOf(purchase),
      to: ledger.till(partner.title),
      amount,
      description,
      orderedBy: nationalId,
      kind: 'PURCHASE',
      category: 19,
      payment: {
        type: 'CREDIT_PURCHASE',
        other,
      },
    });
    // Set after the move, so a move that throws leaves the purchase waiting. No `await` lies
    // between the check of the code and this line, so a second request with the same code finds
    // the purchase paid.
    purchase.isPaid = true;
    await save();
    return { trackingNumber };
  });
}
