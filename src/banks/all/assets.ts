import { getTheme } from '@/foundation';
import type { BarChartItem } from '@/kit/charts/BarChart';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';

/** A company's credit line, in the shape of a bank. */
export type CreditAsBankItem = ReturnType<Credits['getCompaniesAsBanksScheme']>[number];
export type Asset = Bank | CreditAsBankItem;

export const isCredit = (asset: Asset): asset is CreditAsBankItem => 'isCredit' in asset;

/** What the chart and the list know an asset by. */
export const keyOf = (asset: Asset) => (isCredit(asset) ? String(asset.id) : asset.swiftCode);

/** Equal amounts stay in their order. */
const largestFirst = (assets: Asset[]) =>
  assets.toSorted((one, other) => other.balances.withdrawalBalance - one.balances.withdrawalBalance);

const credits = ({ hasError }: { hasError: boolean }) =>
  Credits.getInstance()
    .getCompaniesAsBanksScheme()
    .filter((credit) => credit.hasError === hasError);
const healthyBanks = () =>
  Banks.getBanks({ added: true, hasError: false, refreshTokenIsValid: true, hasDeposit: true });

/** What the total is the sum of. */
export const countedAssets = (): Asset[] => [...healthyBanks(), ...credits({ hasError: false })];

/** Everything that the person has, by its state. A bank stands in one section only. */
export function assetSections() {
  const banks = Banks.getBanks();
  const coming = [
    ...banks.filter((bank) => bank.backFromDeepLinkSuccess),
    ...banks.filter((bank) => bank.isActivationsLoading && !bank.hasError && !bank.hasDeposit),
  ];
  const active = [
    ...new Set([...coming, ...largestFirst([...healthyBanks(), ...credits({ hasError: false }).reverse()])]),
  ];
  const others = banks.filter((bank) => bank.added && !active.includes(bank));
  return {
    active,
    /** Their authorisation was revoked. */
    inactive: others.filter((bank) => !bank.refreshTokenIsValid),
    /** Their balance couldn't be loaded. */
    outdated: [...others.filter((bank) => bank.refreshTokenIsValid && bank.hasError), ...credits({ hasError: true })],
  };
}

/** A company's colour under a lighter one, as the gradient of its bar. */
export function creditColor(color = ''): [string, string] {
  if (!color) return ['#797979', '#626262'];
  const digits = color.replace('#', '');
  const lighter = [0, 2, 4].map((start) => {
    const channel = Number.parseInt(digits.slice(start, start + 2), 16);
    return Math.floor(channel + ((255 - channel) * 30) / 100)
      .toString(16)
      .padStart(2, '0');
  });
  return [`#${lighter.join('')}`, `#${digits}`];
}

/** The bars of the chart, the highest first. Of equal ones the last comes first. */
export function resolveChartData(assets: Asset[]): BarChartItem[] {
  const gradients: Partial<Record<string, readonly string[]>> = getTheme().bankGradient;
  return largestFirst(assets.toReversed()).map((asset) => ({
    key: keyOf(asset),
    label: asset.name,
    value: asset.balances.withdrawalBalance,
    colors: isCredit(asset) ? creditColor(asset.color) : (gradients[asset.swiftCode] ?? creditColor()),
    isCredit: isCredit(asset),
  }));
}
