/*
 * Answers with one page of a deposit's movements, narrowed by time and direction. The entries come
 * from the ledger through the user's registered deposit, and describeEntry gives those on the page
 * the form that the app reads.
 */
import { dateText } from '../country/dates';
import type { Entry } from '../ledger';
import type { Api, Sandbox } from '../wire/Api';
import { matching, optional, text } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { registeredByNumber } from './depositAnswers';
import { endOf, hasMore, pageFields, pageOf } from './period';

/** The movements of one deposit. */
export function statements(api: Api, { ledger }: Sandbox) {
  api.bank(
    'POST /api/bank/:bankId/deposit/statement',
    { fields: { ...pageFields, depositNumber: text, action: optional(matching(/^(CREDIT|DEBIT)$/)) } },
    ({ bank, connection, data }) => {
      if (!bank.givesStatements) throw new Refusal('PermissionException');
      const { entries } = registeredByNumber(ledger, connection, data.depositNumber);
      const { fromDate = 0, action } = data;
      const toDate = endOf(data.toDate);
      // Both ends of the period are included. Without an action both directions pass; otherwise
      // the sign decides: -500 with DEBIT compares false with false and stays. The result is
      // reversed before paging, so the ledger's last entries come first.
      const found = entries
        .filter(({ at, amount }) => at >= fromDate && at <= toDate && (!action || amount > 0 === (action === 'CREDIT')))
        .toReversed();
      return { statementDtoList: pageOf(found, data).map(describeEntry), hasMoreItem: hasMore(found, data) };
    },
  );
}

/**
 * The other party is shown by its card number if it has one, else by its IBAN. With neither, the
 * type is IBAN and the value is empty.
 */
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
