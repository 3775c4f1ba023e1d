import type { InternetPackage, MobileProvider, SimType } from '@/services/operations/recharge';

interface Operator {
  company: string;
  /** Suggested amounts for each kind of top-up, in the order in which the app shows them. None if it sells packages only. */
  topUps?: { normal: number[]; amazing?: number[] };
  /** Amounts are whole multiples of it. */
  step: number;
}

export const smallestTopUp = 10_000;
export const largestTopUp = 2_000_000;

const usual = [20_000, 50_000, 100_000, 200_000];

export const operators: Record<MobileProvider, Operator> = {
  MCI: { company: 'همراه اول', topUps: { normal: [10_000, ...usual], amazing: usual }, step: 1000 },
  IRANCELL: { company: 'ایرانسل', topUps: { normal: usual, amazing: [50_000, 100_000] }, step: 1 },
  RIGHTEL: { company: 'رایتل', topUps: { normal: usual }, step: 1 },
  IRANCELL_DATA: { company: 'ایرانسل', step: 1 },
};

/** Two of them share a title. */
const types: Record<number, string> = { 1: 'روزمره', 2: 'شبانه', 3: 'پرمصرف', 4: 'پرمصرف' };

/** Some are for one kind of SIM card only. */
const offers: [days: number, volume: string, thousandRials: number, typeId: number, simType?: SimType][] = [
  [30, '10 گیگابایت', 1450, 1],
  [30, '6 گیگابایت', 980, 1, 'CREDIT'],
  [7, '3 گیگابایت', 480, 1],
  [7, '8 گیگابایت شبانه', 310, 2],
  [1, '1 گیگابایت', 120, 1, 'CREDIT'],
  [1, '5 گیگابایت شبانه', 90, 2],
  [30, '40 گیگابایت', 3400, 3],
  [90, '60 گیگابایت', 5200, 4, 'PERMANENT'],
];

/** The packages of an operator, or only those for this kind of SIM card. */
export const packagesOf = (provider: MobileProvider, chosen?: string): InternetPackage[] =>
  offers.flatMap(([days, volume, thousandRials, typeId, simType], index) => {
    if (chosen && simType && simType !== chosen) return [];
    return {
      code: `${provider}-${index + 1}`,
      name: `${volume} ${days} روزه`,
      amount: thousandRials * 1000,
      durationId: days,
      durationName: `${days} روزه`,
      typeId,
      typeTitle: types[typeId]!,
    };
  });
