import { i18n } from './i18n';
import { formatAmount } from './strings/amounts';

/** An amount as people read it, with its currency. */
export const rials = (amount: number) => `${formatAmount(amount)} ${i18n.currencies.IRR}`;
