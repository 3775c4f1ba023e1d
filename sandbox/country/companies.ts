import type { CompanyListItem, CompanyCreditInfo } from '@/services/operations/credit';
import { logo } from './logos';

interface Company extends CompanyListItem {
  creditType: CompanyCreditInfo['creditType'];
  /** How often a person can withdraw cash in a month. Without it there is no limit. */
  cashOutLimitCount?: number;
  /** The company knows a deposit of each person, to which it pays cash. */
  knowsDeposits?: true;
}

/** The rials that a company takes for each begun million tomans of cash. */
const commission = 190_000;

/** Companies that grant their people a credit line. */
export const companies: Company[] = [
  {
    id: 101,
    name: 'رودخانه',
    logo: logo('river'),
    darkLogo: logo('river-dark'),
    profileColor: '#2F80C3',
    darkProfileColor: '#6FB3E8',
    withdrawEnabled: true,
    withdrawCommissionFactor: commission,
    creditType: 'DAILY_RECALCULATION',
    cashOutLimitCount: 5,
    knowsDeposits: true,
  },
  {
    id: 102,
    name: 'جوانه',
    logo: logo('sprout'),
    darkLogo: logo('sprout-dark'),
    profileColor: '#3E9B63',
    darkProfileColor: '#7CCB9A',
    withdrawEnabled: false,
    withdrawCommissionFactor: 0,
    creditType: 'MONTHLY_FIXED',
  },
  {
    id: 103,
    name: 'خورشید',
    logo: logo('sun'),
    darkLogo: logo('sun-dark'),
    profileColor: '#C07A12',
    darkProfileColor: '#F0BE5C',
    withdrawEnabled: true,
    withdrawCommissionFactor: commission,
    creditType: 'MONTHLY_FIXED',
  },
];

export const companyById = (id: number) => companies.find((company) => company.id === id)!;
