import { config } from '@/foundation';
import type { AssetItem } from '@/kit/charts/slices';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';

/** The banks whose balances are known. */
export const healthyBanks = () => Banks.getBanks({ added: true, hasError: false, refreshTokenIsValid: true });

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

  const isMain = ({ swiftCode }: { swiftCode: string }) => swiftCode === config.MAIN_BANK_SWIFT_CODE;
  const others = positive.filter((bank) => !isMain(bank));
  const group = {
    isAllBank: true,
    banks: positive,
    name: others.map(({ name }) => name).join(','),
    balances: { withdrawalBalance: totalOf(others) },
  };
  return [...creditAssets(), ...healthy.filter(isMain), ...(positive.length ? [group] : [])];
}
