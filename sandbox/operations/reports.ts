/*
 * Builds the report of a user's payments. Entries are gathered from the deposits at added banks,
 * the credit lines and the wallet, then filtered, sorted and cut to one page, and only that page
 * is turned into answers. An entry knows its amount from the view of its own account, so ownSide
 * and otherSide name the two parties and the sign tells which of them is the source.
 */
import { StatementType } from '@/model/Enumerations';
import { rowByIban } from '@/model/BANKS_INFO';
import type { TransactionReportItem } from '@/services/operations/transaction';
import { bankById } from '../country/banks';
import { companyById } from '../country/companies';
import { dateText } from '../country/dates';
import { creditLinesOf, walletOf } from '../country/wallets';
import { type Account, cashWallet, type Entry } from '../ledger';
import type { Api, Sandbox } from '../wire/Api';
import { list, optional, text, whole } from '../wire/fields';
import { addedBanks, registeredAt } from './depositAnswers';
import { endOf, hasMore, pageFields, pageOf } from './period';

/**
 * 92 days is the most that three months in a row can have, as with 31 + 31 + 30.
 */
const threeMonths = 92 * 24 * 60 * 60 * 1000;

/** All payments that the user has made in the app, from deposits, the wallet and credit lines. */
export function reports(api: Api, { state, ledger }: Sandbox) {
  api.user(
    'POST /api/transaction/report',
    {
      fields: {
        ...pageFields,
        bankId: optional(whole),
        trackingNumber: optional(text),
        description: optional(text),
        transferTypes: optional(list(text)),
        transferSourceTypes: optional(list(text)),
      },
    },
    ({ user, data }) => {
      // Without a from-date the report starts 92 days before now, whatever the to-date is.
      const { fromDate = Date.now() - threeMonths, bankId, trackingNumber, description } = data;
      const toDate = endOf(data.toDate);
      // A missing list and an empty one both mean that every type is wanted.
      const includes = (chosen: string[] | undefined, type: string) => !chosen?.length || chosen.includes(type);
      const accounts: Account[] = [
        ...addedBanks(user).flatMap((connection) => registeredAt(ledger, connection).map(([deposit]) => deposit)),
        ...creditLinesOf(state, user),
        walletOf(state, user),
      ];
      // Entries that the user didn't order are left out, such as the fee of a credit withdrawal,
      // which is booked without orderedBy. Choosing a bank also leaves out the wallet and the
      // credit lines. Entries of the same moment are ordered by id, so that pages don't change
      // between requests.
      const found = accounts
        .flatMap((account) => account.entries.map((entry) => ({ account, entry })))
        .filter(
          ({ account, entry }) =>
            entry.orderedBy === user.nationalId &&
            entry.at >= fromDate &&
            entry.at <= toDate &&
            (!bankId || (account.type === 'DEPOSIT' && account.bankId === bankId)) &&
            (!trackingNumber || entry.trackingNumber === trackingNumber) &&
            (!description || entry.description.includes(description)) &&
            includes(data.transferTypes, typeOf(entry)) &&
            includes(data.transferSourceTypes, ownSide(account, entry).type),
        )
        .toSorted((one, other) => other.entry.at - one.entry.at || other.entry.id - one.entry.id);
      // Both helpers get the full list: with 21 entries found and a first page of 20, there is
      // more; with 20 there isn't.
      return {
        transactions: pageOf(found, data).map(describeOrder),
        hasMoreItem: hasMore(found, data),
        from: dateText(fromDate),
        to: dateText(toDate),
      };
    },
  );
}

/**
 * One end of a payment, whichever of the two it is. Only ends that are known to be at a bank have
 * a bankId.
 */
interface Side {
  type: string;
  value: string;
  name?: string;
  bankId?: number | null;
}

/**
 * The type of a payment goes before the kind of the entry, and the filter and the answer both use
 * this, so they agree.
 */
const typeOf = ({ kind, payment }: Entry): string => payment?.type ?? StatementType[kind as keyof typeof StatementType];

/** The user's own account: named by the card, if one was used. */
export function ownSide(account: Account, { pan }: Pick<Entry, 'pan'> = {}): Side {
  switch (account.type) {
    case 'DEPOSIT':
      // A card still carries the bank of its deposit, which describeOrder needs for the bank of
      // the payment.
      return { type: pan ? 'CARD' : 'DEPOSIT', value: pan ?? account.number, bankId: account.bankId };
    case 'CREDIT':
      return { type: 'CREDIT', value: String(account.companyId), name: companyById(account.companyId).name };
    default:
      return cashWallet;
  }
}

function otherSide({ kind, party, payment }: Entry, bankId: Side['bankId']): Side {
  // A payment brings its other side ready made. Plain transfers have to work it out from the
  // party, where the kind tells which number counts.
  if (payment) return payment.other;
  const { name, pan, depositNumber, iban } = party;
  if (kind === 'CARD_TRANSFER') return { type: 'CARD', value: pan ?? '', name };
  // An internal transfer stays within one bank, so the other side gets the bank of the user's own.
  if (kind === 'INTERNAL_TRANSFER') return { type: 'DEPOSIT', value: depositNumber ?? '', name, bankId };
  // Every other kind is shown by IBAN, and its bank is found from that IBAN.
  return { type: 'IBAN', value: iban ?? '', name, bankId: rowByIban(iban)?.id };
}

function describeOrder({ account, entry }: { account: Account; entry: Entry }): TransactionReportItem {
  const { id, at, amount, description, trackingNumber, payment } = entry;
  const own = ownSide(account, entry);
  const other = otherSide(entry, own.bankId);
  // An entry of -500 left the user's account, so that account is the source. With +500 the two
  // change places.
  const [source, destination] = amount < 0 ? [own, other] : [other, own];
  const transferType = typeOf(entry);
  // Sides without a bank, such as the wallet or a credit line, give undefined.
  const bankOf = ({ bankId }: Side) => (bankId ? { id: bankId, swiftCode: bankById(bankId)!.swiftCode } : undefined);
  // A payment for something can't be repeated from the report; a plain transfer can. Refunds keep
  // their plus sign, while a wallet charge of +300 is shown as -300.
  return {
    id,
    // Only refunds are positive. A charge of the wallet is money that has left another account.
    amount: transferType.endsWith('_REVERSE') ? amount : -Math.abs(amount),
    transactionDate: dateText(at),
    transferType,
    transferSourceType: source.type,
    transferSource: source.value,
    transferDestinationType: destination.type,
    transferDestination: destination.value,
    destinationOwnerName: destination.name ?? '',
    trackingNumber,
    description,
    // Money that comes back to a credit line comes from a deposit.
    bank: bankOf(own) ?? bankOf(source),
    destinationBank: bankOf(destination),
    isRepeatable: !payment,
  };
}
