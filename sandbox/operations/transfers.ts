/*
 * Moves money from a user's deposit to another deposit, in the same bank or in a different one.
 * The app can first ask for a preview of what is possible, and where the bank works with tickets
 * it requests a code for one particular order. The transfer routes then resolve both deposits,
 * check the rules of the kind, and hand the movement to the ledger together with the user's
 * consent. The table of kinds drives both the ticket request and the routes, so a kind added there
 * appears in both.
 */
import { type Bank, bankById } from '../country/banks';
import { dateText, nextAt } from '../country/dates';
import { digitsOf } from '../country/numbers';
import { fullName } from '../country/people';
import {
  achTransfer,
  assureAmount,
  cardTransfer,
  instantTransfer,
  internalTransfer,
  rtgsTransfer,
  suits,
  type TransferKind,
  transferCategory,
  transferReasons,
} from '../country/transferKinds';
import type { Deposit } from '../ledger';
import { mobileAtBanks } from '../mobileNumbers';
import { assureSigned } from '../signatures';
import type { User } from '../State';
import type { Api, BankCall, Sandbox } from '../wire/Api';
import { optional, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { ownSource } from './sources';

/**
 * What the user consents to. Ticket and signature are both checked against these values, so a
 * change to one of them needs a new proof.
 */
interface Order {
  kind: TransferKind;
  from: Deposit;
  to: Deposit;
  amount: number;
}

/**
 * Inside a bank the destination is signed by its deposit number, between banks by its IBAN,
 * matching how destinationOf looks it up.
 */
const numberFor = (kind: TransferKind, { number, iban }: Deposit) => (kind === internalTransfer ? number : iban);

/** Transfers from deposits. Each is confirmed by a code from the bank's SMS or by the phone's signature, as the bank wants it. */
export function transfers(api: Api, { state, ledger, tickets }: Sandbox) {
  api.user('GET /api/general/transaction-reasons', {}, () => ({ transactionReasons: transferReasons }));

  api.bank(
    'POST /api/bank/:bankId/transfer/preview',
    { fields: { amount: whole, sourceType: text, destinationType: text, destinationBankId: optional(whole) } },
    ({ bank, data: { amount, sourceType, destinationType, destinationBankId } }) => {
      const isInside = destinationBankId === bank.id;
      // True for a known bank other than this one. With an absent or unknown bank id both flags
      // are false, and the four deposit transfers are previewed as unsupported.
      const isBetween = !isInside && !!bankById(destinationBankId ?? 0);
      // Fee and settlement date are given for unsupported kinds too. A kind without a settlement
      // time counts as instant and gets the present moment as its date.
      const preview = (kind: TransferKind, isPossible: boolean) => ({
        supported: isPossible && suits(kind, amount),
        previewDetailDto: {
          commissionAmount: kind.fee(amount),
          estimatedSettlementDate: dateText(kind.settledAt ? nextAt(kind.settledAt) : Date.now()),
          instantSettlement: !kind.settledAt,
        },
      });
      return {
        cardTransferPreview: preview(cardTransfer, sourceType === 'CARD' && destinationType === 'CARD'),
        internalTransferPreview: preview(internalTransfer, isInside),
        polTransferPreview: preview(instantTransfer, isBetween),
        achTransferPreview: preview(achTransfer, isBetween),
        rtgsTransferPreview: preview(rtgsTransfer, isBetween),
      };
    },
  );

  const kinds: [path: string, kind: TransferKind][] = [
    ['internal/normal', internalTransfer],
    ['instant-interbank', instantTransfer],
    ['ach/normal', achTransfer],
    ['rtgs', rtgsTransfer],
  ];

  /** The other side: by its deposit number inside a bank, by its IBAN between banks. */
  const destinationOf = (kind: TransferKind, bank: Bank, destination: string) => {
    // The number is looked up within this bank alone, so the same number at another bank isn't
    // found.
    if (kind === internalTransfer) {
      const deposit = ledger.depositByNumber(bank.id, destination);
      if (!deposit) throw new Refusal('InvalidDepositNumberException');
      return deposit;
    }
    const deposit = ledger.depositByIban(destination);
    if (!deposit) throw new Refusal('InvalidDestinationIbanException');
    // An IBAN of the same bank is refused here; such a transfer has to go by the internal kind.
    if (deposit.bankId === bank.id) throw new Refusal('IllegalDestinationBankException');
    return deposit;
  };

  // The key that ties a code to one order. It must come out the same when the code is sent and
  // when it is used: a code requested for 500000 isn't found under the purpose for 600000.
  const ticketPurpose = (user: User, { kind, from, to, amount }: Order) =>
    `${kind.name} by ${user.nationalId}: ${amount} from ${from.iban} to ${to.iban}`;

  api.bank(
    'POST /api/bank/:bankId/otp/generate-ticket',
    {
      sealed: 'request',
      fields: { amount: whole, sourceDepositNumber: text, ticketServiceType: text, destination: text },
    },
    ({ user, bank, connection, data: { amount, sourceDepositNumber, ticketServiceType, destination } }) => {
      const kind = kinds.map((each) => each[1]).find((each) => each.ticketServiceType === ticketServiceType);
      if (!kind) throw new Refusal('ValidationException');
      // Source and destination are resolved by the same functions as in the transfer itself, so
      // the purpose holds the same IBANs however the number was typed.
      const from = ownSource(ledger, connection, sourceDepositNumber);
      const to = destinationOf(kind, bank, destination);
      tickets.send(ticketPurpose(user, { kind, from, to, amount }), {
        to: mobileAtBanks(user),
        isFor: 'payment',
        text: `بانک ${bank.name}\nانتقال ${amount.toLocaleString('en')} ریال به ${fullName(to.owner)}`,
        length: bank.ticketLength,
      });
    },
  );

  const fields = {
    amount: whole,
    sourceDepositNumber: text,
    destinationDepositNumber: optional(text),
    destinationIban: optional(text),
    reasonCode: optional(text),
    description: optional(text),
    ticket: optional(text),
    signature: optional(text),
    timestamp: optional(whole),
  };

  /** Checks that the user has agreed to exactly this order. Returns a function that makes the proof invalid for others. */
  const consentTo = (order: Order, call: BankCall<typeof fields>) => {
    // The bank decides the kind of proof, not the request: a signature sent to a bank that wants
    // tickets is ignored.
    const { user, bank, data } = call;
    if (bank.authorizationMethod === 'TICKET') {
      const ticket = tickets.find(ticketPurpose(user, order), data.ticket ?? '', 'DuplicateTransferException');
      // Finding the ticket doesn't use it up. It is marked when the returned function is called,
      // which is left to ledger.move.
      return () => void (ticket.isUsed = true);
    }
    const { kind, from, to, amount } = order;
    const destination = numberFor(kind, to);
    // Numbers are signed as their bank writes them; a destination may have been typed without separators.
    const written = kind === internalTransfer ? [destination, digitsOf(destination)] : [destination];
    // Passes one alternative for each way of writing the destination: 10-200-3 may have been
    // signed like that or as 102003. An IBAN has a single form.
    return assureSigned(state, call, ...written.map((each) => [kind.name, from.number, each, amount]));
  };

  for (const [path, kind] of kinds) {
    api.bank(`POST /api/bank/:bankId/transfer/${path}`, { sealed: 'request', isPayment: true, fields }, (call) => {
      const { user, bank, connection, data } = call;
      const { amount, description } = data;
      const from = ownSource(ledger, connection, data.sourceDepositNumber);
      const to = destinationOf(kind, bank, data.destinationDepositNumber ?? data.destinationIban ?? '');
      assureAmount(kind, amount);
      const isReason = transferReasons.some(({ code }) => code === data.reasonCode);
      // Transfers between banks need a reason from the list; internal ones go through without it
      // or with an unknown one.
      if (kind !== internalTransfer && !isReason) throw new Refusal('InvalidReasonCodeException');
      if (kind === rtgsTransfer && !description) throw new Refusal('ValidationException', 'RTGS needs a description');

      const movement = {
        from,
        to,
        amount,
        description,
        orderedBy: user.nationalId,
        fee: kind.fee(amount),
        kind: kind.entry,
        category: transferCategory,
      };
      // The consent is an argument, so it is checked before the ledger is called. Without a valid
      // proof no money moves.
      return { trackingNumber: ledger.move(movement, consentTo({ kind, from, to, amount }, call)) };
    });
  }
}
