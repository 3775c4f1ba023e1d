import { StatementType } from '@/model/Enumerations';
import { bankById } from '../country/banks';
import { dateText } from '../country/dates';
import type { Deposit, Entry } from '../ledger';
import type { Api, Sandbox } from '../wire/Api';
import { list, matching, optional, text, time, whole } from '../wire/fields';
import { addedBanks, registeredAt, registeredByNumber } from './depositAnswers';

const month = 30 * 24 * 60 * 60 * 1000;

const page = { offset: whole, length: whole, fromDate: optional(time), toDate: optional(time) };

/** What has moved on the user's accounts: of one deposit as its bank tells it, and of all that was ordered in the app. */
export function statements(api: Api, { ledger }: Sandbox) {
  api.bank(
    'POST /api/bank/:bankId/deposit/statement',
    { fields: { ...page, depositNumber: text, action: optional(matching(/^(CREDIT|DEBIT)$/)) } },
    ({ connection, data }) => {
      const { entries } = registeredByNumber(ledger, connection, data.depositNumber);
      const { fromDate = 0, toDate = Date.now(), action } = data;
      const found = entries
        .filter(({ at, amount }) => at >= fromDate && at <= toDate && (!action || amount > 0 === (action === 'CREDIT')))
        .toReversed();
      return { statementDtoList: pageOf(found, data).map(describeEntry), hasMoreItem: hasMore(found, data) };
    },
  );

  api.user(
    'POST /api/transaction/report',
    {
      fields: {
        ...page,
        bankId: optional(whole),
        trackingNumber: optional(text),
        description: optional(text),
        transferTypes: optional(list(text)),
        transferSourceTypes: optional(list(text)),
      },
    },
    ({ user, data }) => {
      const { fromDate = Date.now() - 3 * month, toDate = Date.now() } = data;
      const found = addedBanks(user)
        .flatMap((connection) => registeredAt(ledger, connection))
        .flatMap(([deposit]) => deposit.entries.map((entry) => ({ deposit, entry })))
        .filter(({ entry }) => entry.orderedBy === user.nationalId && entry.at >= fromDate && entry.at <= toDate)
        .toSorted((one, other) => other.entry.at - one.entry.at || other.entry.id - one.entry.id)
        .map(describeOrder)
        .filter(
          (order) =>
            (!data.bankId || order.bank.id === data.bankId) &&
            (!data.trackingNumber || order.trackingNumber === data.trackingNumber) &&
            (!data.description || order.description.includes(data.description)) &&
            (!data.transferTypes?.length || data.transferTypes.includes(order.transferType)) &&
            (!data.transferSourceTypes?.length || data.transferSourceTypes.includes(order.transferSourceType)),
        );
      return {
        transactions: pageOf(found, data),
        hasMoreItem: hasMore(found, data),
        from: dateText(fromDate),
        to: dateText(toDate),
      };
    },
  );
}

interface Page {
  offset: number;
  length: number;
}
const pageOf = <Item>(all: Item[], { offset, length }: Page) => all.slice(offset, offset + length);
const hasMore = (all: unknown[], { offset, length }: Page) => all.length > offset + length;

const describeEntry = ({ id, at, amount, balance, kind, description, trackingNumber, party }: Entry) => ({
  statementId: id,
  statementDate: dateText(at),
  transferAmount: amount,
  balance,
  statementType: kind,
  description,
  referenceNumber: trackingNumber,
  statementDetailDto: {
    statementType: kind,
    sourceOrDestinationType: party.pan ? 'PAN' : 'IBAN',
    sourceOrDestinationValue: party.pan ?? party.iban ?? '',
    referenceNumber: trackingNumber,
  },
});

function describeOrder({ deposit, entry }: { deposit: Deposit; entry: Entry }) {
  const { id, at, amount, kind, description, trackingNumber, party, pan } = entry;
  const [transferDestinationType, transferDestination] =
    kind === 'CARD_TRANSFER'
      ? ['CARD', party.pan]
      : kind === 'INTERNAL_TRANSFER'
        ? ['DEPOSIT', party.depositNumber]
        : ['IBAN', party.iban];
  const { swiftCode } = bankById(deposit.bankId)!;
  return {
    id,
    amount: -amount,
    transactionDate: dateText(at),
    transferType: StatementType[kind as keyof typeof StatementType] as string,
    transferSourceType: pan ? 'CARD' : 'DEPOSIT',
    transferSource: pan ?? deposit.number,
    transferDestinationType,
    transferDestination,
    destinationOwnerName: party.name,
    trackingNumber,
    description,
    bank: { id: deposit.bankId, swiftCode },
    isRepeatable: true,
  };
}
