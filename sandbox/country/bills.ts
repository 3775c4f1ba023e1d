import type { BillPath } from '@/services/operations/bill';
import { Refusal } from '../wire/Refusal';
import { Random } from './Random';

/**
 * The issuers of bills, by the type that their bills have in the report. `digit` is the last but one of a bill's id, and
 * `category` is that of personal finance.
 */
export const issuers = {
  WATER_BILL: { company: 'شرکت آب', title: 'قبض آب', digit: 1, category: 27 },
  ELECTRICITY_BILL: { company: 'شرکت برق', title: 'قبض برق', digit: 2, category: 27 },
  GAS_BILL: { company: 'شرکت گاز', title: 'قبض گاز', digit: 3, category: 27 },
  TELEPHONE_BILL: { company: 'شرکت مخابرات', title: 'قبض تلفن', digit: 4, category: 27 },
  MOBILE_BILL: { company: 'اپراتور همراه', title: 'قبض موبایل', digit: 5, category: 27 },
  MUNICIPALITY_BILL: { company: 'شهرداری', title: 'عوارض نوسازی', digit: 6, category: 10 },
  TAX_BILL: { company: 'سازمان مالیاتی', title: 'مالیات', digit: 8, category: 10 },
  DRIVING_OFFENCE_BILL: { company: 'راهنمایی و رانندگی', title: 'جریمه', digit: 9, category: 21 },
};
export type IssuerName = keyof typeof issuers;

export interface Bill {
  /** The word for its kind in the app's addresses. */
  path: BillPath;
  issuer: IssuerName;
  /** The bill's id, or the telephone number. */
  number: string;
  /** The number that the person gave. For gas it may be the subscription code in place of the bill's id. */
  given: string;
  /** Only given for bills that can't be found without it. */
  payId?: string;
}

/** What is owed for one term. It can be 0, and below 0 if too much was paid before. */
export interface Debt {
  billId: string;
  payId: string;
  amount: number;
  commission: number;
}

/** What the last digit of a bill's number stands for, so that each case can be tried. All others owe a usual amount. */
const lastDigits = { paid: '0', overpaid: '5', large: '6', midTermOnly: '8', unknown: '9' };

/** Bills of these kinds can also be paid before the end of their term. */
export const hasTerms = (path: BillPath) => path === 'telephone' || path === 'mobile';

/** The same number always owes the same. */
export function debtsOf({ path, issuer, number, payId }: Bill): { END_TERM: Debt; MID_TERM?: Debt } {
  const lastDigit = number.at(-1);
  if (lastDigit === lastDigits.unknown) throw new Refusal('BillNotFoundException');
  if (lastDigit === lastDigits.paid) throw new Refusal('BillHasAlreadyBeenPaidException');
  const random = new Random(`${issuer} ${number} ${payId}`);
  const billId = hasTerms(path)
    ? `${random.whole(1, 9)}${random.digits(10)}${issuers[issuer].digit}${lastDigit}`
    : number;
  const debt = (from: number, to: number): Debt => ({
    billId,
    payId: payId ?? `${random.whole(1, 9)}${random.digits(7)}`,
    amount: random.whole(from, to) * 1000,
    // The app is told of no commission for bills that are found by their payment id.
    commission: payId ? 0 : random.whole(1, 5) * 1000,
  });
  // The large ones are more than any wallet holds.
  const usual = lastDigit === lastDigits.large ? debt(10_000, 12_000) : debt(150, 1_900);
  if (!hasTerms(path)) return { END_TERM: usual };
  const early = debt(100, 900);
  if (lastDigit === lastDigits.midTermOnly) return { END_TERM: { ...usual, amount: 0 }, MID_TERM: early };
  if (lastDigit === lastDigits.overpaid) return { END_TERM: { ...usual, amount: -20_000 }, MID_TERM: early };
  return { END_TERM: usual, MID_TERM: early };
}

const month = 30 * 24 * 60 * 60 * 1000;

/** A day in the month after the running one. */
export const deadlineOf = ({ issuer, number }: Bill) =>
  (Math.floor(Date.now() / month) + 1 + new Random(`deadline of ${issuer} ${number}`).whole(1, 99) / 100) * month;

/** The bill's id that belongs to a gas subscription code. */
export const gasBillId = (subscriptionId: string) =>
  subscriptionId.replace(/\d(?=\d)/g, (digit) => String(9 - Number(digit)));

/** Numbers to try, for each kind of bill and each case. */
export const sampleBills: [title: string, ...numbers: string[]][] = [
  ['آب', '1234567890123'],
  ['برق', '1234567890222'],
  ['گاز، کد اشتراک', '1234567'],
  ['گاز، شناسه قبض', gasBillId('7654321')],
  ['تلفن، با دو دوره', '02112345671'],
  ['موبایل، با دو دوره', '09121234567'],
  ['شناسه قبض و شناسه پرداخت', '1234567890162', '7654321'],
  ['آب، بدهی ندارد', '1234567890120'],
  ['آب، چنین قبضی نیست', '1234567890129'],
  ['آب، بیش از موجودی کیف پول', '1234567890126'],
  ['تلفن، بدهی فقط در میان دوره', '02112345678'],
  ['تلفن، پایان دوره بستانکار', '02112345675'],
];
