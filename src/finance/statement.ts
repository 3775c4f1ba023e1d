import { formatDate, jalaliMonthPeriod } from '@/foundation';
import { type PFMStatementRequest, Services } from '@/services';
import { Loads } from '@/model/Loads';
import { type PFMCategoryGroups, groupCategories } from './categories';

/** A month of the Jalali calendar, from 1 to 12. */
export interface ChosenMonth {
  month: number;
  year: number;
}

const requestDay = (date: Date) => formatDate(date, 'YYYY-MM-DD');

/** What the server is asked for, to learn how much came in ("CREDIT") or went out ("DEBIT") in a month. */
export function monthRequest(type: PFMStatementRequest['type'], { month, year }: ChosenMonth): PFMStatementRequest {
  const { from, to } = jalaliMonthPeriod(year, month);
  return { from: requestDay(from), to: requestDay(to), type };
}

export interface PFMStatementResult extends PFMCategoryGroups {
  totalAmount?: number;
}

/** Loads a month by category. */
async function getPFMStatement(request: PFMStatementRequest): Promise<PFMStatementResult> {
  const { totalAmount, categoryStatements } = await Services.pfm.statement(request);
  return { totalAmount, ...groupCategories(categoryStatements) };
}

/** The months of personal finance. */
export const createStatements = () => new Loads(getPFMStatement);
