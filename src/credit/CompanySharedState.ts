import { makeAutoObservable, observableRef } from 'mobx';
import { Credits } from '@/model/Credits';
import { Load } from '@/model/Load';
import { type CompanyCreditInfo, type CompanyListItem, Services } from '@/services';

/** The server can leave out an amount of nothing. */
const nothing = { availableAmount: 0, availableWithdrawAmount: 0, cashOutDoneAmount: 0 };

/** The companies that grant credit on one credit screen, the chosen one, and what it grants this month. */
export class CompanySharedState {
  readonly companies = new Load(() => this.loadCompanies());
  sharedCompany: CompanyListItem | undefined;
  readonly info = new Load(async (companyId: number): Promise<CompanyCreditInfo> => ({
    ...nothing,
    ...(await Services.credit.company({ companyId })),
  }));

  constructor(private readonly wanted?: number) {
    makeAutoObservable<this, 'wanted'>(this, { wanted: false, sharedCompany: observableRef }, { autoBind: true });
  }

  async load() {
    if (!(await this.companies.refresh())) return;
    this.choose(this.companies.value![0]!);
  }

  /** A screen for one company knows it from the login. */
  private async loadCompanies() {
    const known = this.wanted === undefined ? undefined : Credits.getInstance().find(this.wanted);
    if (known) {
      const { companyId: id, companyName: name, profileDarkColor: darkProfileColor, ...rest } = known;
      return [{ id, name, darkProfileColor, ...rest }];
    }
    const { companyList } = await Services.credit.companies({ fetchLogo: true });
    if (!companyList?.length) throw new Error('No company grants credit');
    return companyList;
  }

  choose(company: CompanyListItem) {
    if (company.id === this.sharedCompany?.id) return;
    this.sharedCompany = company;
    void this.info.start(company.id);
  }

  /** Cash may have been taken out, or a bill paid. */
  update() {
    void (this.sharedCompany ? this.info.refresh() : this.load());
  }
}
