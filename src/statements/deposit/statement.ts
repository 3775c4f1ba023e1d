/*
 * Defines what is asked of the server for a deposit's statement and how the answer is split into
 * pages. wantedBy joins the deposit with the chips of the filter bar, and createStatement feeds
 * that to a Timeline which fetches page after page.
 */
import { i18n } from '@/foundation';
import { type FilterOption, TransactionTypeDirection } from '@/kit/filters/ActiveFilters';
import type { FilterBar } from '@/kit/filters/AdvancedFilter';
import { Timeline } from '@/model/Timeline';
import type { ShownDeposit } from '@/accounts/findDeposit';
import { type DepositStatementItem, Services } from '@/services';

/** The statement begins this far back, until other days are chosen. */
export const STATEMENT_MONTHS = 1;
/**
 * Both the size of a page and the step to the next offset, so the two can't drift apart.
 */
const length = 10;

/**
 * A function, so the texts are read at each call and not when the module loads. The label carries
 * the direction itself, the value its text.
 */
export const directionOptions = (): FilterOption[] => {
  const { credit, debit } = i18n.depositStatementScreen.transactionType;
  const { CREDIT, DEBIT } = TransactionTypeDirection;
  return [
    { label: CREDIT, value: credit, chipsType: [CREDIT] },
    { label: DEBIT, value: debit, chipsType: [DEBIT] },
  ];
};

/** What is asked for of a deposit, as the chips say. */
export const wantedBy = (bar: FilterBar, deposit: ShownDeposit) => ({
  ...deposit,
  action: (bar.getFilteredTransactionType()?.join('') as TransactionTypeDirection | undefined) ?? null,
  fromDate: bar.getFilteredFromDateForRequest() ?? undefined,
  toDate: bar.getFilteredToDateForRequest() ?? undefined,
});

/**
 * The action is null when the bar gives no types, whereas missing days are undefined.
 */
type Wanted = ReturnType<typeof wantedBy>;

/** What came into a deposit, and what went out. */
export function createStatement(wanted: () => Wanted) {
  return new Timeline<DepositStatementItem, Wanted>(
    wanted,
    async (offset, asked) => {
      // Length and offset come after the spread, so nothing in the question can override them.
      const answer = await Services.deposit.statement.list({ ...asked, length, offset });
      const { statementDtoList, hasMoreItem = false } = answer;
      // After the page at offset 20 the next begins at 30. A missing hasMoreItem counts as false,
      // and an undefined next ends the list.
      return { items: statementDtoList, next: hasMoreItem ? offset + length : undefined };
    },
    ({ statementId }) => statementId,
  );
}
