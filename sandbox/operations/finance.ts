/*
 * Sums up what came in or went out of a user's deposits. Both endpoints get their entries from
 * movements, which applies the same choice of deposits, days and direction, so the details of a
 * category add up to its sum for the same range. Nothing is stored: each answer is worked out from
 * the ledger's entries.
 */
import type { PFMDetailItem, PFMStatementAnswer } from '@/services/operations/pfm';
import { bankById } from '../country/banks';
import { categories } from '../country/categories';
import { dateText, startOfDay } from '../country/dates';
import type { User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { matching, whole } from '../wire/fields';
import { addedBanks, registeredAt } from './depositAnswers';

const date = matching(/^\d{4}-\d\d-\d\d$/);
/**
 * CREDIT takes the amounts above zero, DEBIT the others.
 */
const range = { from: date, to: date, type: matching(/^(CREDIT|DEBIT)$/) };

/** Income and spending by category, over all deposits that are switched on and whose bank gives statements. */
export function finance(api: Api, { ledger }: Sandbox) {
  /** From the beginning of the first day to the end of the last one, by Tehran's clock. */
  const movements = (user: User, { from, to, type }: { from: string; to: string; type: string }) =>
    addedBanks(user)
      .flatMap((connection) => registeredAt(ledger, connection))
      .filter(([deposit, own]) => own.isEnabled && bankById(deposit.bankId)!.givesStatements)
      .flatMap(([deposit]) => deposit.entries.map((entry) => ({ deposit, entry })))
      .filter(
        ({ entry: { at, amount } }) =>
          at >= startOfDay(from) && at < startOfDay(to, 1) && amount > 0 === (type === 'CREDIT'),
      );

  api.user('GET /api/pfm/categorized-statement', { fields: range }, ({ user, data }): PFMStatementAnswer => {
    const sums: Record<number, number> = {};
    for (const { entry } of movements(user, data)) {
      // Spending is booked with a minus, so the size is summed and both types give positive
      // totals.
      sums[entry.category] = (sums[entry.category] ?? 0) + Math.abs(entry.amount);
    }
    const totalAmount = Object.values(sums).reduce((all, sum) => all + sum, 0);
    // Percentages have one decimal: 1 of 3 gives 333 / 10 = 33.3, so three equal parts show 99.9
    // together. Without movements there are no categories, and the division by a total of 0 never
    // happens.
    const categoryStatements = Object.fromEntries(
      Object.entries(sums).map(([id, sum]) => [
        id,
        { name: categories[Number(id)], totalAmount: sum, percentage: Math.round((sum / totalAmount) * 1000) / 10 },
      ]),
    );
    return { totalAmount, categoryStatements };
  });

  // Newest first. Unlike the sums, amounts keep their sign here. An entry made with a card names
  // the card as its source, any other the deposit.
  api.user('GET /api/pfm/category/:id/detail', { fields: { ...range, id: whole } }, ({ user, data }) => ({
    categoryDetails: movements(user, data)
      .filter(({ entry }) => entry.category === data.id)
      .toSorted((one, other) => other.entry.at - one.entry.at)
      .map(({ deposit, entry: { at, amount, pan, description } }): PFMDetailItem => ({
        date: dateText(at),
        amount,
        sourceType: pan ? 'PAN' : 'DEPOSIT',
        sourceValue: pan ?? deposit.number,
        sourceSwiftCode: bankById(deposit.bankId)!.swiftCode,
        description,
      })),
  }));
}
