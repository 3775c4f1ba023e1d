import { Services } from '@/services';

/** What the company says to an amount: its commission, and the deposit that it would pay to. */
export const cashOutPreview = (companyId: number, amount: number) =>
  Services.credit.withdrawPreview({ companyId, amount: `${amount}` });
