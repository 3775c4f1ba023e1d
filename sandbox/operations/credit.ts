import { companies } from '../country/companies';
import { Random } from '../country/Random';
import type { CreditLine } from '../ledger';
import type { State, User } from '../State';
import type { Api, Sandbox } from '../wire/Api';

/** Credit lines that companies grant their people. */
export function credit(api: Api, { state }: Sandbox) {
  api.user('GET /api/credit/status', {}, ({ user }) => ({ hasCreditWallet: creditLines(state, user).length > 0 }));

  api.user('GET /api/credit/company/all', {}, ({ user }) => ({
    companyList: creditLines(state, user).map(({ companyId }) => companies.find(({ id }) => id === companyId)),
  }));
}

export const creditLines = (state: State, user: User) =>
  state.accounts.filter(
    (account): account is CreditLine => account.type === 'CREDIT' && account.customer === user.nationalId,
  );

/** People whose national id ends in 5 work for companies that grant credit. */
export function openCreditLines(state: State, nationalId: string) {
  if (!nationalId.endsWith('5')) return;
  const random = new Random(`credit of ${nationalId}`);
  for (const { id } of companies) {
    const balance = random.whole(100, 900) * 100_000;
    state.accounts.push({
      type: 'CREDIT',
      id: ++state.lastId,
      companyId: id,
      customer: nationalId,
      balance,
      entries: [],
    });
  }
}
