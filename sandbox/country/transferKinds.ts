import type { EntryKind } from '../ledger';
import { Refusal } from '../wire/Refusal';

/** The ways in which money gets from one account to another. */
export interface TransferKind {
  name: string;
  /** Its kind in a statement. */
  entry: EntryKind;
  /** The `ticketServiceType` with which the app asks for its SMS code. */
  ticketServiceType?: string;
  from: number;
  to: number;
  fee(amount: number): number;
  /** Tehran's hours at which it is settled; without them at once. */
  settledAt?: number[];
}

/** The largest amount, in rials, that is moved at once. */
export const largestTransfer = 2_000_000_000;

const share = (part: number, least: number, most: number) => (amount: number) =>
  Math.min(Math.max(Math.ceil(amount * part), least), most);

export const cardTransfer: TransferKind = {
  name: 'CARD_TO_CARD_TRANSFER',
  entry: 'CARD_TRANSFER',
  from: 10_000,
  to: 150_000_000,
  fee: share(0.0006, 9_000, 50_000),
};

export const internalTransfer: TransferKind = {
  name: 'DEPOSIT_TO_DEPOSIT_TRANSFER',
  entry: 'INTERNAL_TRANSFER',
  ticketServiceType: 'NORMAL_TRANSFER',
  from: 1,
  to: largestTransfer,
  fee: () => 0,
};

export const instantTransfer: TransferKind = {
  name: 'INSTANT_INTERBANK_TRANSFER',
  entry: 'POL_TRANSFER',
  ticketServiceType: 'INSTANT_INTERBANK_TRANSFER',
  from: 10_000,
  to: 1_000_000_000,
  fee: share(0.0002, 6_000, 120_000),
};

export const achTransfer: TransferKind = {
  name: 'ACH_TRANSFER',
  entry: 'ACH_TRANSFER',
  ticketServiceType: 'ACH_TRANSFER',
  from: 10_000,
  to: 1_000_000_000,
  fee: share(0.0001, 3_000, 75_000),
  settledAt: [3.75, 10.75, 13.75, 18.75],
};

export const rtgsTransfer: TransferKind = {
  name: 'RTGS_TRANSFER',
  entry: 'RTGS_TRANSFER',
  ticketServiceType: 'RTGS_TRANSFER',
  from: 500_000_000,
  to: largestTransfer,
  fee: share(0.0002, 100_000, 350_000),
  settledAt: [9, 12, 15],
};

export const suits = ({ from, to }: TransferKind, amount: number) => amount >= from && amount <= to;

export function assureAmount({ from, to }: TransferKind, amount: number) {
  if (amount <= 0) throw new Refusal('InvalidAmountException');
  if (amount < from) throw new Refusal('MinTransferAmountException');
  if (amount > to) throw new Refusal('ExceedMaxTransferAmountException');
}

/** Where personal finance puts transfers. */
export const transferCategory = 24;

export const transferReasons = Object.entries({
  GPAC: 'هزینه عمومی و امور روزمره',
  POSA: 'واریز حقوق',
  DRPA: 'پرداخت قرض و دیون',
  GPPC: 'خرید کالا',
  SPAC: 'خرید خدمات',
  CPAC: 'کمک‌های خیریه',
  HIPA: 'امور درمانی',
  IOSP: 'امور بیمه',
  ISAP: 'سرمایه‌گذاری و بورس',
  LRPA: 'تسهیلات و تعهدات',
  MPTP: 'معاملات اموال منقول',
  IMPT: 'معاملات اموال غیرمنقول',
  TCAP: 'امور مالیاتی',
}).map(([code, description]) => ({ code, description }));
