/*
 * Takes a transfer from card to card through separate requests: one sends a PIN, one issues a
 * transaction id, and the last checks the card's details and both proofs before it moves the
 * money. The requests are tied together by purpose texts built from the card numbers, so the last
 * one must repeat the values that the earlier ones were given. The PIN and the transaction id may
 * be fetched in either order.
 */
import { fullName } from '../country/people';
import { assureAmount, cardTransfer, transferCategory } from '../country/transferKinds';
import { cardStatus, type Deposit } from '../ledger';
import { newToken } from '../logins';
import { mobileAtBanks } from '../mobileNumbers';
import type { Connection, User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { optional, record, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/** Transfers from card to card, confirmed by the card's CVV2 and expiry and by a PIN that its bank sends by SMS. */
export function cardTransfers(api: Api, { ledger, tickets }: Sandbox) {
  // The card must belong to a deposit within this bank connection; a connection without deposits
  // refuses every card. The card's status is tested only after that, so somebody else's blocked
  // card gets the same answer as any other foreign card.
  const ownCard = ({ deposits = [] }: Connection, pan: string) => {
    const from = ledger.depositByPan(pan);
    if (!from || !deposits.some(({ id }) => id === from.id)) throw new Refusal('InvalidCardException');
    const card = from.cards.find((each) => each.pan === pan)!;
    if (cardStatus(card) !== 'OK') throw new Refusal('InvalidCardStatusException');
    return { from, card };
  };

  // Finds a card of any customer, since the receiver needn't be the user. Only an unknown number
  // is refused.
  const cardOwner = (pan: string): Deposit => {
    const deposit = ledger.depositByPan(pan);
    if (!deposit) throw new Refusal('CardNotFoundException');
    return deposit;
  };

  // The amount is part of the purpose: a PIN sent for 500,000 isn't found for a transfer of
  // 600,000, nor for another destination.
  const pinPurpose = (pan: string, destinationPan: string, amount: number) =>
    `PIN of ${pan} for ${amount} to ${destinationPan}`;
  // Holds the user and both cards but no amount, so the amount may still change after the id is
  // issued.
  const transactionPurpose = (user: User, pan: string, destinationPan: string) =>
    `transaction of ${user.nationalId} from ${pan} to ${destinationPan}`;

  api.bank(
    'POST /api/bank/:bankId/otp/transfer/card',
    {
      sealed: 'request',
      fields: {
        amount: whole,
        cardInfoDto: record({ pan: text }),
        destinationBankAccountInfo: record({ pan: text }),
      },
    },
    ({ user, bank, connection, data: { amount, cardInfoDto, destinationBankAccountInfo } }) => {
      const { pan } = cardInfoDto;
      const { pan: destinationPan } = destinationBankAccountInfo;
      // Called for its refusals alone: no PIN goes out for a card that the user couldn't pay from.
      ownCard(connection, pan);
      // Besides giving the name for the message, this refuses an unknown destination before
      // anything is sent.
      const owner = fullName(cardOwner(destinationPan).owner);
      tickets.send(pinPurpose(pan, destinationPan, amount), {
        to: mobileAtBanks(user),
        isFor: 'payment',
        text: `بانک ${bank.name}\nکارت به کارت ${amount.toLocaleString('en')} ریال به ${owner}`,
        length: bank.ticketLength,
      });
    },
  );

  api.user(
    'POST /api/card/transactionId',
    { fields: { sourcePan: text, destinationPan: text } },
    ({ user, data: { sourcePan, destinationPan } }) => {
      // Both calls are here for their refusals, so that no id is issued for an unknown card.
      // Whether the source card is the user's own is tested at the transfer.
      cardOwner(sourcePan);
      cardOwner(destinationPan);
      const transactionId = newToken();
      tickets.issue(transactionPurpose(user, sourcePan, destinationPan), transactionId);
      return { transactionId };
    },
  );

  api.bank(
    'POST /api/bank/:bankId/transfer/card',
    {
      sealed: 'request',
      isPayment: true,
      fields: {
        amount: whole,
        pan: text,
        destinationPan: text,
        pin: text,
        cvv2: text,
        expireDate: text,
        twoPhaseReferenceCode: text,
        description: optional(text),
      },
    },
    ({ user, connection, data }) => {
      const { amount, pan, destinationPan, description } = data;
      const { from, card } = ownCard(connection, pan);
      const to = cardOwner(destinationPan);
      assureAmount(cardTransfer, amount);
      if (data.cvv2 !== card.cvv2 || data.expireDate !== card.expires) throw new Refusal('InvalidCardInfoException');

      // The card numbers go along with the deposits because a deposit can have several cards and
      // wouldn't tell which one was used.
      const movement = {
        from,
        to,
        amount,
        description,
        fromPan: pan,
        toPan: destinationPan,
        orderedBy: user.nationalId,
        fee: cardTransfer.fee(amount),
        kind: cardTransfer.entry,
        category: transferCategory,
      };
      // Both proofs are looked up before either is marked. If the second lookup throws, the first
      // is still unused.
      const proofs = [
        tickets.find(
          transactionPurpose(user, pan, destinationPan),
          data.twoPhaseReferenceCode,
          'DuplicateTransferException',
        ),
        tickets.find(pinPurpose(pan, destinationPan, amount), data.pin, 'DuplicateTransferException'),
      ];
      // Handed to the ledger instead of being run here, so that the proofs are spent as part of
      // the move. Marking them earlier would cost the user both whenever the move is refused.
      const useUp = () => {
        for (const proof of proofs) proof.isUsed = true;
      };
      return { trackingNumber: ledger.move(movement, useUp) };
    },
  );
}
