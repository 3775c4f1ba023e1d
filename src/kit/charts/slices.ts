import { Const, config, getTheme, i18n } from '@/foundation';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';

/** One slice of a donut. */
export interface PieSlice {
  /** The size as drawn. */
  value: number;
  /** The amount behind it, where a rule for small slices changed `value`. */
  mainValue?: number;
  label: string;
  /** What a screen reader says where `label` is a key. */
  name?: string;
  color: string;
  bankId?: number;
  companyId?: number;
  /** The banks that a slice for several of them covers. */
  ids?: number[];
  /** The small slices, merged into one. */
  isOther?: boolean;
  /** For group expenses the sum behind the percentage. */
  total?: number;
}

/** Whom a part of the total assets belongs to. */
export type AssetOwner = { bankId: number } | { companyId: number } | 'allBanks';

/** A bank, a credit company in the shape of a bank, or all banks as one. */
export interface AssetItem {
  id?: number;
  name: string;
  balances: { withdrawalBalance: number };
  isCredit?: boolean;
  isAllBank?: boolean;
  banks?: { id: number }[];
}

export const totalOf = (items: Pick<AssetItem, 'balances'>[]) =>
  items.reduce((sum, { balances }) => sum + balances.withdrawalBalance, 0);

/** The colour of a bank or a credit company in charts and beside its name. One without a colour has that of its slice. */
export const colorOf = ({ bankId, companyId, color }: Pick<PieSlice, 'bankId' | 'companyId'> & { color?: string }) => {
  const { bankGradient, general } = getTheme();
  const own =
    companyId === undefined
      ? (bankGradient as Partial<Record<string, string[]>>)[Banks.getInstance().getBankById(bankId).swiftCode]?.[0]
      : Credits.getInstance().getCompanyProfileColor(companyId);
  return own || color || general.gray;
};

/** A violet for the company at this place in a list, a little lighter than that of the one before. */
const violetAt = (place: number) =>
  `#${[130, 88, 206]
    .map((part) => Math.min(255, Math.round(part + (part * place) / 100)))
    .map((part) => part.toString(16).padStart(2, '0'))
    .join('')}`;

/** For a chart of money that holds none. Mixed instead of transparent: a slice's border is drawn over its own colour. */
export const faintSuccess = () => {
  const { text, background } = getTheme();
  return `color-mix(in srgb, ${text.success} 15%, ${background.surface})`;
};

/** The total assets: one slice for each item that has a balance. */
export const bankSlices = (items: AssetItem[]): PieSlice[] =>
  items
    .map(({ id, name: label, balances: { withdrawalBalance: value }, isCredit, isAllBank, banks }, index) => {
      if (isAllBank)
        return { value, label, ids: banks?.map((bank) => bank.id) ?? [], color: getTheme().general.primary };
      const owner = isCredit ? { companyId: id, color: violetAt(index + 1) } : { bankId: id };
      return { value, label, ...owner, color: colorOf(owner) };
    })
    .filter(({ value }) => value !== 0);

/** The categories of a month of personal finance, by their share. The label of each is its id. */
export const pfmSlices = (
  categories: { id: number; name: string; percentage: number | string; color: string }[],
): PieSlice[] =>
  categories
    .map(({ id, name, percentage, color }) => ({ label: String(id), name, value: Number(percentage), color }))
    .filter(({ value }) => Number.isFinite(value));

/** Of equal ones the last comes first. */
const largestFirst = (slices: PieSlice[], size: 'value' | 'total') =>
  slices.sort((a, b) => a[size]! - b[size]!).reverse();

/** The expenses of a group by category, in whole percents of their sum. */
export const sorvanikSlices = (
  expenses: { category: string; totalAmount: number }[],
  categories: readonly { name: string; persianName: string; color: string }[],
) => {
  const totals = new Map<string, number>();
  for (const { category, totalAmount } of expenses) totals.set(category, (totals.get(category) ?? 0) + totalAmount);
  const sum = [...totals.values()].reduce((sum, total) => sum + total, 0) || 1;
  const slices = [...totals].map(([label, total]): PieSlice => {
    const { persianName: name = label, color = getTheme().general.gray } =
      categories.find((category) => category.name === label) ?? {};
    return { label, name, total, value: Math.round((total / sum) * 100), color };
  });
  return largestFirst(slices, 'total');
};

/** What credit lines were used for: the amount of each category of `Const.creditCategories`. */
export const creditSummerySlices = (amounts: Record<string, unknown>) => {
  const names: Partial<Record<string, string>> = i18n.credit.summeryReport;
  const slices = Object.entries(amounts).map(([label, amount]): PieSlice => {
    const { color = getTheme().general.gray } = Const.creditCategories.find(({ name }) => name === label) ?? {};
    return { label, name: names[label] ?? i18n.general.other, value: Number(amount) || 0, color };
  });
  return largestFirst(slices, 'value');
};

/** Slices as they are drawn, and the small ones that were merged into one of them. */
interface Drawn {
  mainData: PieSlice[];
  otherData?: PieSlice[];
}

/** Merges the small slices into one at the end, which stays large enough to be seen and hit. */
export const groupSmallToOthersWithMin = (
  slices: PieSlice[],
  { smallThresholdPercent = 5, othersLabel = i18n.general.other } = {},
): Drawn => {
  const sum = (list: PieSlice[]) => list.reduce((sum, slice) => sum + slice.value, 0);
  const total = sum(slices) || 1;
  const isSmall = (slice: PieSlice) => (slice.value / total) * 100 < smallThresholdPercent;
  const small = slices.filter(isSmall);
  const mainData = slices.filter((slice) => !isSmall(slice)).map((slice) => ({ ...slice, mainValue: slice.value }));
  if (!small.length) return { mainData };

  const mainValue = sum(small);
  const last =
    small.length === 1
      ? { ...small[0]!, value: total * 0.05 }
      : {
          label: othersLabel,
          color: getTheme().general.gray,
          isOther: true,
          value: (mainValue / total) * 100 <= 10 ? total * 0.1 : mainValue,
        };
  return { mainData: [...mainData, { ...last, mainValue }], otherData: small };
};

/** Draws slices under a share as large as that, and the others smaller to make room. */
export const smallItemsWithThreshold = (slices: PieSlice[], threshold = 5): Drawn => {
  const positive = slices.map((slice) => slice.value).filter((value) => value > 0);
  const total = positive.reduce((sum, value) => sum + value, 0);
  const floor = (total * threshold) / 100;
  const big = positive.filter((value) => value >= floor);
  const room = total - (positive.length - big.length) * floor;
  const bigSum = big.reduce((sum, value) => sum + value, 0);
  const mainData = slices.map((slice) => {
    const { value: mainValue } = slice;
    const value = mainValue <= 0 ? 0 : mainValue < floor ? floor : (mainValue / bigSum) * room;
    return { ...slice, value, mainValue };
  });
  return { mainData };
};

/** The total assets as they are drawn. A build with a main bank merges nothing. */
export const assetSlices = (items: AssetItem[]): Drawn =>
  (config.MAIN_BANK_SWIFT_CODE ? smallItemsWithThreshold : groupSmallToOthersWithMin)(bankSlices(items));

export const getColorFromExistedData = (slices: { color?: string }[]) =>
  slices.map(({ color }) => color ?? getTheme().general.gray);
