/*
 * Shows the text part of the home screen's assets: an amount, its label and a button to the banks.
 * `shownAsset` decides between the total, the chosen slice and a single asset that has money, and
 * the component renders what it returns. Before that come the states without an amount: a skeleton
 * while loading, then an error or an invitation to add a bank. A stored total takes the place of
 * the calculated one and also changes where a chosen amount comes from.
 */
import { observer } from 'mobx-react';
import type { Ref } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { Const, Icons, Metrics, getTheme, i18n } from '@/foundation';
import { MainErrorView } from '@/banks';
import { AmountView } from '@/kit/AmountView';
import { MissingBanks } from '@/kit/MissingBanks';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { Spinner } from '@/kit/Spinner';
import { useTotalAmountCalculator } from '@/kit/charts/builders';
import { type AssetItem, colorOf } from '@/kit/charts/slices';
import { Banks } from '@/model/Banks';
import { Screens, navigateTo } from '@/shell';
import { EmptyAssets } from './EmptyAssets';
import { type Selection, amountOf } from './assets';

interface Props {
  /** The part with the amount and its name. */
  zone: Ref<ViewInstance>;
  /**
   * May be empty while `storedTotal` is known; the text is then still shown.
   */
  assets: AssetItem[];
  /**
   * Decides only the wording of the button to the banks.
   */
  hasCredit: boolean;
  /**
   * Undefined while nothing is chosen in the chart.
   */
  selection: Selection | undefined;
  /** A tour explains the total, which stands there until it ends, whatever is chosen. */
  isTotalExplained: boolean;
  /** The last known sum, while the balances can't be loaded. */
  storedTotal: number | undefined;
  /** The banks and credit lines that the sum lacks. */
  missing: { name: string }[];
  /**
   * Replaces the whole text with a skeleton, unlike `hasSpinner`, which leaves the amount in
   * sight.
   */
  isLoading: boolean;
  /** The amounts are being loaded again. */
  hasSpinner: boolean;
  onRefreshPress: () => void;
}

/** What the label says: one asset with its colour, or the sum of all. */
function shownAsset({ assets, selection, isTotalExplained, storedTotal, missing }: Props, total: number) {
  // A stored sum of 0 counts as known, because `??` passes over only null and undefined. Having no
  // colour hides the dot and keeps the word for balance out of the label.
  const sum = { name: i18n.general.totalBalance, color: undefined, amount: storedTotal ?? total, missing };
  if (isTotalExplained) return sum;
  // Without a stored total the amount is looked up in the present assets, so it follows newly
  // loaded balances. With one, the slice's own value is used. If the lookup finds nothing, the
  // choice is ignored and the code goes on to the sum.
  const chosen = selection && (storedTotal === undefined ? amountOf(selection, assets) : selection.slice.mainValue);
  // Compared with undefined, so that a chosen amount of 0 is still shown.
  if (selection && chosen !== undefined) {
    const { slice, grouped } = selection;
    const { general } = getTheme();
    return {
      name: grouped?.length ? grouped.map(({ label }) => label).join('، ') : slice.label,
      color: slice.isOther ? general.gray : slice.ids ? general.primary : colorOf(slice),
      amount: Math.round(chosen),
      missing: [],
    };
  }
  // If only one asset has money, the sum is that asset's amount, so its name says more. Balances
  // of 0, 500 and 0 show the second asset with 500; balances of 500 and 300 leave two, and the sum
  // is shown.
  const [only, ...more] = assets.filter(({ balances }) => balances.withdrawalBalance !== 0);
  if (storedTotal === undefined && only && !more.length) {
    // Credit lines and banks have separate ids, so the colour has to be looked up under the right
    // kind.
    const color = colorOf(only.isCredit ? { companyId: only.id! } : { bankId: only.id! });
    // `missing` is kept here, unlike for a chosen slice: banks that gave no balance may hold money
    // too.
    return { name: only.name, color, amount: only.balances.withdrawalBalance, missing };
  }
  return sum;
}

/** The text beside the chart: the amount, what it is the amount of, and the way to all banks. */
export const AssetsDescription = observer(function AssetsDescription(props: Props) {
  const { zone, assets, hasCredit, storedTotal, isLoading, hasSpinner, onRefreshPress } = props;
  // Has to stay above the early returns, since React needs the same hooks in the same order at
  // each render.
  const { total } = useTotalAmountCalculator(assets, Const.pie.type.bank);
  if (isLoading) {
    return (
      <View style={styles.lines}>
        <QorSkeletonLine width={130} height={25} bgColor="surface" />
        <QorSkeletonLine width={100} height={20} bgColor="surface" />
        <QorSkeletonLine width={100} height={25} bgColor="surface" />
      </View>
    );
  }
  // No assets can mean that banks haven't answered or that there are none to show. `lacksAnswers`
  // tells these apart, so that a failed load doesn't look like an empty account.
  if (!assets.length && storedTotal === undefined) {
    return Banks.getInstance().lacksAnswers ? <MainErrorView onRefresh={onRefreshPress} /> : <EmptyAssets />;
  }
  const { name, color, amount, missing } = shownAsset(props, total);
  // Read while rendering, so that this observer follows a change of theme.
  const { text } = getTheme();
  return (
    <View style={styles.words}>
      <View ref={zone} style={styles.sum}>
        <AmountView amount={amount} maskable maskableContentAlignment="flex-start" size={Metrics.fontSize['3XL']} />
        <View style={styles.label}>
          <View style={[styles.bullet, color ? { backgroundColor: color } : styles.noBullet]} />
          <View style={styles.name}>
            <QorText numberOfLines={1} fontWeight="semiBold">
              {color ? `${i18n.general.balance} ${name}` : name}
            </QorText>
          </View>
          <QorText style={[styles.currency, { color: text.secondary }]}>{`(${i18n.currencies.IRR})`}</QorText>
          {hasSpinner && <Spinner size={14} color={text.success} />}
        </View>
      </View>
      <MissingBanks banks={missing} />
      <QorView
        bgColor="level3"
        brColor="level4"
        activeOpacity={0.7}
        onPress={() => navigateTo({ screen: Screens.bank.home })}
        style={styles.all}
      >
        <QorText fontWeight="semiBold" style={styles.allText}>
          {hasCredit ? i18n.homeScreen.myAssets : i18n.homeScreen.mybank}
        </QorText>
        <QorIcon icon={Icons.left} size={16} dynamicColor="success" />
      </QorView>
    </View>
  );
});

/**
 * The hidden dot still takes up 10 in width and the row's gap of 6, and `marginEnd: -16` takes
 * back exactly that. Change the three together. `name` may shrink below its text's width, so a
 * long name is cut off instead of pushing out the currency.
 */
const styles = StyleSheet.create({
  lines: { gap: 14 },
  words: { alignItems: 'flex-start', gap: 8 },
  sum: { alignItems: 'flex-start', gap: 8, maxWidth: '100%' },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  // The dot comes and goes, and the name makes room for it.
  bullet: {
    width: 10,
    height: 10,
    borderRadius: 5,
    transitionProperty: 'opacity, transform, margin',
    transitionDuration: '300ms',
  },
  noBullet: { opacity: 0, transform: [{ scale: 0 }], marginEnd: -16 },
  name: { flexShrink: 1, minWidth: 0 },
  currency: { fontSize: Metrics.fontSize.M },
  all: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: Metrics.radius.S,
    marginTop: 4,
  },
  allText: { fontSize: Metrics.fontSize.M },
});
