import { i18n } from '@/foundation';
import { Credits } from './Credits';
import { logoAddress } from './logoAddress';

/** The logo of a credit company as an address for images; nothing for an unknown company. */
export const imageOfCompanies = (companyId: number) => logoAddress(Credits.getInstance().find(companyId));

/** How a credit line is called where it is a source or a destination. */
export const getTitleOfCompany = (companyId: number | string) => {
  const company = Credits.getInstance().find(companyId);
  return [i18n.credit.creditScreenTitle, company?.companyName].filter(Boolean).join(' ');
};
