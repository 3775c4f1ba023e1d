import { config } from '@/foundation';
import type { AssetItem, PieSlice } from '@/kit/charts/slices';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';

/** The banks whose balances are known. */
export const healthyBanks = () => Banks.getBanks({ added: true, hasError: false, refreshTokenIsValid: true });

/** Some bank's money is missing, or may have changed, and an update can bring it. */
export const needsUpdate = () =>
  Banks.getInstance().loadFailed || Banks.hasBanks({ added: true, hasError: true, refreshTokenIsValid: true });

export const creditAssets = () =>
  Credits.getInstance()
    .getCompaniesAsBanksScheme()
    .filter(({ balances }) => balances.withdrawalBalance !== 0);

export const totalOf = (items: Pick<AssetItem, 'balances'>[]) =>
  items.reduce((sum, { balances }) => sum + balances.withdrawalBalance, 0);

/** What the chart shows. A build with a main bank sets that apart, and shows all others as one. */
export function chartItems(): AssetItem[] {
  const healthy = healthyBanks();
  const positive = healthy.filter(({ balances }) => balances.withdrawalBalance > 0);
  if (!config.MAIN_BANK_SWIFT_CODE) return [...creditAssets(), ...positive];

  const others = positive.filter((bank) => !BankUtils.isMain(bank));
  const group = {
    isAllBank: true,
    banks: positive,
    name: others.map(({ name }) => name).join(','),
    balances: { withdrawalBalance: totalOf(others) },
  };
  return [...creditAssets(), ...healthy.filter(BankUtils.isMain), ...(positive.length ? [group] : [])];
}

/** The chosen slice of the chart, with the small ones that the grey slice covers. */
export interface Selection {
  slice: Pick<PieSlice, 'bankId' | 'companyId' | 'ids' | 'isOther' | 'label' | 'mainValue'>;
  grouped?: PieSlice[] | undefined;
}

/** What the owners of the chosen slice hold now; nothing when none of them is there any more. */
export function amountOf({ slice, grouped = [] }: Selection, assets: AssetItem[]) {
  if (slice.ids) return chartItems().find(({ isAllBank }) => isAllBank)?.balances.withdrawalBalance;
  const owners = slice.isOther ? grouped : [slice];
  const held = assets.filter(({ id, isCredit }) =>
    owners.some(({ bankId, companyId }) => id === (isCredit ? companyId : bankId)),
  );
  return held.length ? totalOf(held) : undefined;
}
