import { logo } from './logos';

/** Companies that grant their people a credit line. */
export const companies = [
  {
    id: 101,
    name: 'رودخانه',
    logo: logo('river'),
    darkLogo: logo('river-dark'),
    profileColor: '#2F80C3',
    darkProfileColor: '#6FB3E8',
    withdrawEnabled: true,
    withdrawCommissionFactor: 1.9,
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
  },
];

export const companyById = (id: number) => companies.find((company) => company.id === id)!;
