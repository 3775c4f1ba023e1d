import { makeAutoObservable } from 'mobx';
import { Const, change, getThemeName } from '@/foundation';
import type { BalancesAnswer } from '@/services';
import type { Company } from './Company';
import { forget, instanceOf } from './stores';

/** The companies that grant the signed-in user a credit line, and the secret that confirms credit purchases. */
export class Credits {
  componies: Company[] = [];
  /** A bill was paid since the app was opened: what the server said of credit lines before may be out of date. */
  creditUpdated = false;
  /** The sum over all banks that came with the credit lines. */
  allCreditBalances?: BalancesAnswer;
  /** HMAC key of the one-time codes. It lives here only: never store or log it. */
  userSecretKey: string | null = null;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(Credits);
  }

  destroy() {
    forget(Credits);
  }

  /** The companies in the shape of banks, for lists and charts that mix both. */
  getCompaniesAsBanksScheme() {
    return this.componies.map((company) => ({
      balances: { withdrawalBalance: company.availableCredit },
      id: company.companyId,
      isCredit: true as const,
      name: company.companyName,
      color: this.getCompanyProfileColor(company.companyId),
      reload: company.reload,
      /** Its balance could not be loaded. */
      hasError: !company.isKnown && !company.reload,
    }));
  }

  /** The companies as items of the home story row. */
  getCompaniesAsStoryScheme() {
    return this.componies.map(({ companyId, logo, darkLogo, reload }) => ({
      notBank: true as const,
      lightImage: logo,
      darkImage: darkLogo,
      type: Const.menus.CREDIT,
      companyId,
      reload,
    }));
  }

  /** Takes what was just spent off a company's credit, until the server sends its own figure. */
  updateBalances(companyId: number, amount: number) {
    const company = this.find(companyId);
    if (company?.isKnown) company.availableCredit -= amount;
  }

  updateAvailableCredit(companyId: number, availableCredit: number) {
    const company = this.find(companyId);
    if (company) change(company, { availableCredit, reload: false, isKnown: true });
  }

  /** The companies' credit is loaded again. */
  startLoading() {
    for (const company of this.componies) company.reload = true;
  }

  /** No company's credit is awaited any more. */
  stopLoading() {
    for (const company of this.componies) company.reload = false;
  }

  getCompanyProfileColor(companyId: number) {
    const company = this.find(companyId);
    const dark = getThemeName() !== Const.theme.light;
    return (dark && company?.profileDarkColor) || company?.profileColor;
  }

  /** Takes the id as a number or as its text. */
  find(companyId: number | string) {
    return this.componies.find((company) => String(company.companyId) === String(companyId));
  }
}
