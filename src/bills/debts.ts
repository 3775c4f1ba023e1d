import { i18n } from '@/foundation';
import {
  type ApiException,
  type BillInquiryAnswer,
  type BillInquiryDto,
  type BillTermType,
  ExceptionKeys,
  Services,
  textOfFailure,
} from '@/services';
import type { Bill } from './Bill';

/** What is owed for a bill, or for one of its terms. */
export interface Debt extends BillInquiryDto {
  /** Only telephone and mobile bills have terms. */
  term?: BillTermType;
}

export const isOwed = ({ amount }: Debt) => amount > 0;

/** Whether what an earlier debt was for is still to be paid. Paying one term can leave the other. */
export const isStillOwed = ({ term }: Debt, debts: Debt[]) => debts.some((debt) => debt.term === term && isOwed(debt));

/** With the commission, which is taken on top of the amount. */
export const totalOf = ({ amount, commission }: Debt) => amount + commission;

/** What is paid unless the person chooses otherwise: the whole term, if anything is owed for it. */
export const firstDebt = (debts: Debt[]) => debts.find(isOwed);

/** Asks the issuer what is owed. A bill that is paid has no debts. */
export async function askForDebts(bill: Bill): Promise<Debt[]> {
  try {
    return debtsIn(await inquire(bill), bill);
  } catch (failure) {
    if (isPaid(failure)) return [];
    throw failure;
  }
}

/** Issuers refuse to tell anything about a bill that is paid. */
export const isPaid = (failure: unknown) => codeOf(failure) === ExceptionKeys.BillHasAlreadyBeenPaidException;

export function debtsIn(answer: BillInquiryAnswer, { billType }: Bill): Debt[] {
  const { endTermBillInquiryDto: end, midTermBillInquiryDto: middle } = answer;
  const hasTerms = billType === 'TELEPHONE' || billType === 'MOBILE';
  return [
    ...(end ? [debtOf(end, hasTerms && 'END_TERM')] : []),
    ...(middle ? [debtOf(middle, hasTerms && 'MID_TERM')] : []),
  ];
}

/** Why an issuer could not be asked, in words for the person. */
export const problemOf = (failure: unknown) =>
  codeOf(failure) === ExceptionKeys.ZefServiceException
    ? i18n.bill.billServiceProviderException
    : textOfFailure(failure);

const codeOf = (failure: unknown) => (failure as Partial<ApiException> | undefined)?.errorCode;

/** Some issuers send amounts as texts, or no commission. */
const whole = (amount: unknown) => Math.trunc(Number(amount)) || 0;

const debtOf = (answer: BillInquiryDto, term: BillTermType | false): Debt => ({
  ...answer,
  amount: whole(answer.amount),
  commission: whole(answer.commission),
  term: term || undefined,
});

function inquire({ billType, parameterValue: number, parameterValuePayId: payId = '' }: Bill) {
  const { inquiry } = Services.bill;
  switch (billType) {
    case 'GAS':
      return inquiry.gas({ subscriptionId: number });
    case 'GAS_BY_BILL_ID':
      return inquiry.gas({ billId: number });
    case 'ELECTRICITY':
      return inquiry.electricity({ billId: number });
    case 'WATER':
      return inquiry.water({ billId: number });
    case 'TELEPHONE':
      return inquiry.telephone({ phoneNumber: number });
    case 'MOBILE':
      return inquiry.mobile({ mobileNumber: number });
    case 'OTHER':
    case 'MUNICIPALITY':
    case 'DRIVING_OFFENCE':
    case 'TAX':
      return inquiry.other({ billId: number, payId });
  }
}
