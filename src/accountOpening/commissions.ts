import { Const, StringUtils, i18n, rials } from '@/foundation';
import { User } from '@/model/User';
import type { UserDefinitionValues } from '@/model/UserDefinitionValues';
import { type CommissionDefineCustomer, type Commissions, Services } from '@/services';
import { fetchOndiraUserInfo } from './ondira';

/** Asks the bank what an account with these choices costs. */
export async function loadCommissions({ branch, depositType, smsActivation, cardIssue }: UserDefinitionValues) {
  const home = await fetchOndiraUserInfo();
  if (!home || !branch || !depositType) throw new Error('The choices are not complete');
  const { commissions } = await Services.defineCustomer.general.definitionCommissionPreview({
    customerState: User.getInstance().defineCustomerUserState ?? 'CREATE_CUSTOMER',
    inaugurateDepositInfoDto: {
      currency: Const.currency.IRR,
      depositBranchCode: branch.item.code,
      depositType: depositType.item.depositType,
    },
    activateContactDto: { activate: Boolean(smsActivation) },
    registerCardInfoDto: {
      activate: Boolean(cardIssue),
      postalCode: StringUtils.convertNumberToEnglish(home.postalCode),
      address: home.address,
    },
  });
  return commissions;
}

/** The bank writes some amounts as texts. */
export const priceOf = (commissions: Commissions, name: CommissionDefineCustomer) =>
  Number(commissions[name]?.value ?? 0);

const isFee = (name: string) => name !== 'TOTAL' && name !== 'INITIAL_BALANCE_OF_DEPOSIT';
const feesOf = (commissions: Commissions) => (Object.keys(commissions) as CommissionDefineCustomer[]).filter(isFee);

/** Everything that the bank keeps: the first money on the deposit stays the person's own. */
export const sumOfFees = (commissions: Commissions) =>
  feesOf(commissions).reduce((sum, name) => sum + priceOf(commissions, name), 0);

/** What the fees are for, a line for each. */
export function explainFees(commissions: Commissions) {
  const names: Partial<Record<string, string>> = i18n.defineCustomer.previewScreen.commissionEnum;
  return feesOf(commissions)
    .filter((name) => names[name])
    .map((name) => `${names[name]}: ${rials(priceOf(commissions, name))}`)
    .join('\n');
}
