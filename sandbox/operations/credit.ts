import { companies } from '../country/companies';
import { creditLinesOf } from '../country/wallets';
import type { Api, Sandbox } from '../wire/Api';

/** Credit lines that companies grant their people. */
export function credit(api: Api, { state }: Sandbox) {
  api.user('GET /api/credit/status', {}, ({ user }) => ({ hasCreditWallet: creditLinesOf(state, user).length > 0 }));

  api.user('GET /api/credit/company/all', {}, ({ user }) => ({
    companyList: creditLinesOf(state, user).map(({ companyId }) => companies.find(({ id }) => id === companyId)),
  }));
}
