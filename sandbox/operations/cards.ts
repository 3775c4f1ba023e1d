/*
 * Accepts the first PIN of a user's own new card, once the card's bank has been asked and its
 * details match. What changes is the isNew mark, so this succeeds once per card.
 */
import { cardStatus } from '../ledger';
import type { Api, Sandbox } from '../wire/Api';
import { matching, text } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/** A card's first PIN. */
export function cards(api: Api, { ledger }: Sandbox) {
  api.user(
    'POST /api/card/first-pin',
    { fields: { pan: text, pin: matching(/^\d{4}$/, 'InvalidCardInfoException'), cvv2: text, expireDate: text } },
    async ({ user, data: { pan, cvv2, expireDate } }) => {
      const deposit = ledger.depositByPan(pan);
      // An unknown card has no customer, so it gets the same refusal as somebody else's card.
      if (deposit?.customer !== user.nationalId) throw new Refusal('InvalidCardInfoException');
      await api.askBankFor(user, deposit.bankId);
      const card = deposit.cards.find((each) => each.pan === pan)!;
      if (cvv2 !== card.cvv2 || expireDate !== card.expires) throw new Refusal('InvalidCardInfoException');
      // A repeated request ends here, because the first one cleared isNew.
      if (!card.isNew || cardStatus(card) === 'EXPIRED') throw new Refusal('InvalidCardStatusException');
      card.isNew = false;
    },
  );
}
