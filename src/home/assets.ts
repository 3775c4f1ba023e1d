import { config } from '@/foundation';
import { type AssetItem, type PieSlice, totalOf } from '@/kit/charts/slices';
import type { Bank } from '@/model/Bank';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';

/** The banks whose balances are known. */
export const healthyBanks = () => Banks.getBanks({ added: true, hasError: false, refreshTokenIsValid: true });

/** The banks whose money the total lacks: they are down, or their authorisation was revoked. */
export const missingBanks = () =>
  Banks.getBanks({ added: true }).filter(({ hasError, refreshTokenIsValid }) => hasError || !refreshTokenIsValid);

/** The credit lines that the total lacks: their balance hasn't come. */
export const missingCredits = () =>
  Credits.getInstance()
    .getCompaniesAsBanksScheme()
    .filter(({ hasError }) => hasError);

export const creditAssets = () =>
  Credits.getInstance()
    .getCompaniesAsBanksScheme()
    .filter(({ balances }) => balances.withdrawalBalance !== 0);

/** The slices of the chart. In a build with a main bank, all other banks are one slice. */
export function chartItems(): AssetItem[] {
  const healthy = healthyBanks();
  const positive = healthy.filter(({ balances }) => balances.withdrawalBalance > 0);
  if (!config.MAIN_BANK_SWIFT_CODE) return [...creditAssets(), ...positive];

  return [...creditAssets(), ...healthy.filter(BankUtils.isMain), ...getAllBanksAsOneBank(positive)];
}

/** One slice for all banks but the main one, if there are banks with money. */
function getAllBanksAsOneBank(banks: Bank[]): AssetItem[] {
  if (!banks.length) return [];
  const others = banks.filter((bank) => !BankUtils.isMain(bank));
  const name = others.map((bank) => bank.name).join(',');
  return [{ isAllBank: true, banks, name, balances: { withdrawalBalance: totalOf(others) } }];
}

/** The chosen slice of the chart. For the grey slice, `grouped` holds the small ones that it stands for. */
export interface Selection {
  slice: Pick<PieSlice, 'bankId' | 'companyId' | 'ids' | 'isOther' | 'label' | 'mainValue'>;
  grouped?: PieSlice[];
}

/** The money that the chosen slice stands for, as it is now; undefined when its banks are no longer there. */
export function amountOf({ slice, grouped = [] }: Selection, assets: AssetItem[]) {
  if (slice.ids) return chartItems().find(({ isAllBank }) => isAllBank)?.balances.withdrawalBalance;
  const owners = slice.isOther ? grouped : [slice];
  const held = assets.filter(({ id, isCredit }) =>
    owners.some(({ bankId, companyId }) => id === (isCredit ? companyId : bankId)),
  );
  return held.length ? totalOf(held) : undefined;
}
