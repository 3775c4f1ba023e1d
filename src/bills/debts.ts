import { i18n } from '@/foundation';
import {
  type BatchBillInquiryEvent,
  type BillFields,
  type BillInquiryAnswer,
  type BillInquiryDto,
  type BillPath,
  type BillTermType,
  ExceptionKeys,
  type NamedBill,
  Services,
  codeOfFailure,
  textOfFailure,
} from '@/services';
import type { Bill } from './Bill';
import { generateRequestBody } from './generateRequestBody';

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

/** What would be paid now: the chosen term as long as it is owed, or else the first one that is. */
export const debtToPay = (debts: Debt[], chosen?: BillTermType) =>
  debts.find((debt) => debt.term === chosen && isOwed(debt)) ?? debts.find(isOwed);

/** Asks the issuer what is owed. A bill that is paid has no debts. Undefined if the answer has no figures. */
export async function askForDebts(bill: Bill): Promise<Debt[] | undefined> {
  try {
    return debtsIn(await inquire(generateRequestBody(bill)), bill);
  } catch (failure) {
    if (isPaid(failure)) return [];
    throw failure;
  }
}

function inquire<Kind extends BillPath>({ type, fields }: NamedBill<Kind>) {
  const { inquiry } = Services.bill;
  const inquiries: { [Type in BillPath]: (fields: BillFields[Type]) => Promise<BillInquiryAnswer> } = {
    ...inquiry,
    'pay-id': inquiry.other,
  };
  return inquiries[type](fields);
}

/** The same from a part of the answer for several bills. Undefined also if the issuer is away. */
export function debtsOf(part: BatchBillInquiryEvent, bill: Bill): Debt[] | undefined {
  if (isPaid(part.exceptionParam)) return [];
  return debtsIn(part.billsInquiryResponseDto ?? {}, bill);
}

/** Issuers refuse to tell anything about a bill that is paid. */
export const isPaid = (failure: unknown) => codeOfFailure(failure) === ExceptionKeys.BillHasAlreadyBeenPaidException;

/** The bill may have been paid by an earlier request, or will be. */
export const isBeingPaid = (failure: unknown) =>
  codeOfFailure(failure) === ExceptionKeys.ProcessedBillRequestIdException;

/** Why an issuer could not be asked, in words for the person. */
export const problemOf = (failure: unknown) =>
  codeOfFailure(failure) === ExceptionKeys.ZefServiceException
    ? i18n.bill.billServiceProviderException
    : textOfFailure(failure);

export const hasTerms = ({ billType }: Pick<Bill, 'billType'>) => billType === 'TELEPHONE' || billType === 'MOBILE';

function debtsIn({ endTermBillInquiryDto: end, midTermBillInquiryDto: middle }: BillInquiryAnswer, bill: Bill) {
  const term = (name: BillTermType) => (hasTerms(bill) ? name : undefined);
  const debts = [
    ...(hasFigure(end) ? [debtOf(end, term('END_TERM'))] : []),
    ...(hasFigure(middle) ? [debtOf(middle, term('MID_TERM'))] : []),
  ];
  return debts.length ? debts : undefined;
}

const hasFigure = (answer: BillInquiryDto | undefined): answer is BillInquiryDto => answer?.amount !== undefined;

/** Some issuers send amounts as texts, or no commission. */
const whole = (amount: unknown) => Math.trunc(Number(amount)) || 0;

const debtOf = (answer: BillInquiryDto, term: BillTermType | undefined): Debt => ({
  ...answer,
  amount: whole(answer.amount),
  commission: whole(answer.commission),
  term,
});
