/*
 * Shows the charts of the kit side by side with fixed data, including the empty, zero and loading
 * cases. The banks and the credit company are put into their shared models first, because the page
 * looks banks up there while it renders. The module's lists of assets and slices then feed several
 * charts each, so a changed number shows in more than one place. What is chosen in an asset chart
 * is written below it, and what is chosen in the first bar chart appears in that section's title.
 */
import '../texts';
import '@/foundation/fonts.css';
import { observer } from 'mobx-react';
import { type ReactNode, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { ScrollView, View } from 'react-native';
import { Const, StringUtils, getTheme } from '@/foundation';
import { AssetChart } from '@/kit/charts/AssetChart';
import { BarChart } from '@/kit/charts/BarChart';
import { CenterLogo } from '@/kit/charts/CenterLogo';
import { LabeledText } from '@/kit/charts/LabeledText';
import { QorPieChart } from '@/kit/charts/QorPieChart';
import { type AssetItem, creditSummerySlices, type PieSlice, pfmSlices } from '@/kit/charts/slices';
import { QorButton } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { BANKS_INFO } from '@/model/BANKS_INFO';
import { Company } from '@/model/Company';
import { Credits } from '@/model/Credits';

// Rows without an id are left out, as a bank can't be made or looked up without one.
Banks.getInstance().setBanks(
  BANKS_INFO.filter((row) => row.id !== null).map((row) => new Bank(row.id!, row.swiftCode, row.name)),
);
Credits.getInstance().componies = [new Company(2, 'اعتبار', 0, '', '#ff8a3d', '', true, 1, '#ffa76b')];

const bank = (id: number, name: string, withdrawalBalance: number): AssetItem => ({
  id,
  name,
  balances: { withdrawalBalance },
});
/**
 * The id is that of the company set above, not of a bank; `isCredit` tells the two apart.
 */
const credit: AssetItem = { id: 2, name: 'اعتبار', isCredit: true, balances: { withdrawalBalance: 90_000_000 } };
const banks = [
  bank(3, 'سامان', 420_000_000),
  bank(6, 'اقتصاد نوین', 180_000_000),
  bank(11, 'ملی', 130_000_000),
  bank(18, 'آینده', 75_000_000),
];
/**
 * Tiny next to the others: with these two the total is 908,000,000, so they make up about 1% and
 * 0.4% of it.
 */
const small = [bank(1, 'شهر', 9_000_000), bank(19, 'سینا', 4_000_000)];

const { pfm } = getTheme();
/**
 * Twelve categories, to match the twelve shares below by index.
 */
const categories = Object.entries(pfm).slice(0, 12);
/**
 * They add up to exactly 100, with several slices of 2% or less at the end.
 */
const shares = [31, 22, 14, 10, 8, 5, 4, 2, 1.5, 1, 1, 0.5];
const spending = pfmSlices(
  categories.map(([name, color], index) => ({ id: index, name, color, percentage: shares[index]! })),
);
/**
 * 900, 500 and 500 make the 1,900 that is written in the middle of the first credit chart. Two of
 * the amounts are equal on purpose of comparison by nothing but their labels.
 */
const credits = creditSummerySlices({ billPaymentAmount: 900, withdrawAmount: 500, vendorPurchaseAmount: 500 });

const Assets = observer(function Assets({
  items,
  testID,
  loading = false,
}: {
  items: AssetItem[];
  testID?: string;
  loading?: boolean;
}) {
  const [chosen, choose] = useState('—');
  // Writes the chosen slice as label, amount and the names gathered in it. For a slice of others
  // the label is left blank, since the names follow anyway, and `filter(Boolean)` drops blanks so
  // that no double spaces remain. Called without a slice, it goes back to the dash.
  const onPiecesSelect = (slice?: PieSlice, others: PieSlice[] = []) =>
    choose(
      slice
        ? [
            slice.isOther ? '' : slice.label,
            StringUtils.formatAmount(slice.value),
            others.map(({ label }) => label).join('، '),
          ]
            .filter(Boolean)
            .join(' ')
        : '—',
    );
  return (
    <View testID={testID} style={{ alignItems: 'center' }}>
      <AssetChart hasBanks loading={loading} data={items} onPiecesSelect={onPiecesSelect} />
      <QorText>{chosen}</QorText>
    </View>
  );
});

/** A chart, and a button that shows it loading. */
function Reloading() {
  // Only the flag changes; the chart keeps the same data while it is loading, so the button shows
  // the way into that state and back.
  const [isLoading, load] = useState(false);
  return (
    <View testID="reloading" style={{ alignItems: 'center' }}>
      <QorPieChart data={credits} isLoading={isLoading} />
      <QorButton size="small" text={isLoading ? 'done' : 'reload'} onPress={() => load(!isLoading)} />
    </View>
  );
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={{ padding: 16, margin: 8, gap: 12, borderRadius: 20, backgroundColor: getTheme().background.surface }}>
      <QorText fontWeight="semiBold">{title}</QorText>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-around', gap: 16 }}>
        {children}
      </View>
    </View>
  );
}

const Page = observer(function Page() {
  // Shared by two sections: the button in the credit chart and the first bar chart both write
  // here, and the title of the bars shows it.
  const [held, hold] = useState('');
  // The spread makes a new array, so sorting leaves the module's lists alone. The order becomes
  // 420, 180, 130, 90 (the credit), 75, 9 and 4 million.
  const bars = [...banks, credit, ...small]
    .sort((a, b) => b.balances.withdrawalBalance - a.balances.withdrawalBalance)
    .map(({ id, name, isCredit = false, balances }) => {
      // A credit isn't among the banks, so it must not be looked up there and goes by its id
      // instead. Banks go by the code under which the theme keeps their gradients.
      const key = isCredit ? String(id) : Banks.getInstance().getBankById(id).swiftCode;
      // The looser type admits that a key may be missing, in which case the orange pair below is
      // used.
      const gradients: Partial<Record<string, string[]>> = getTheme().bankGradient;
      return {
        key,
        label: name,
        isCredit,
        value: balances.withdrawalBalance,
        colors: gradients[key] ?? ['#ffad77', '#ff8a3d'],
      };
    });
  // The style type knows percentages but not `vh`, hence the cast; the browser gets `100vh` as
  // written.
  return (
    <ScrollView dir="rtl" style={{ height: '100vh' as '100%', backgroundColor: getTheme().background.background }}>
      <Section title="Total assets">
        <Assets testID="assets" items={[...banks, credit]} />
        <Assets testID="assets-with-small" items={[...banks, credit, ...small]} />
        <Assets items={banks.slice(0, 1)} />
        <Assets items={[bank(3, 'سامان', 0)]} />
        <Assets items={banks} loading />
      </Section>
      <Section title="Spending">
        <QorPieChart
          data={spending}
          isPartialDonat
          centerTextWithAmount={12_345_678_900}
          centerTextLabelWithAmount="مجموع کل برداشت‌ها"
        />
      </Section>
      <Section title="Credit">
        <QorPieChart
          data={credits}
          centerTextWithAmount={1_900}
          centerTextLabelWithAmount="مجموع"
          buttonText="جزئیات"
          onButtonPress={() => hold('details')}
        />
        <QorPieChart
          width={Const.screenWidth / 2.8}
          data={[
            { value: 30, label: 'cashOutDone', name: 'برداشت شده', color: getTheme().text.secondWarning },
            { value: 70, label: 'available', name: 'باقی‌مانده', color: getTheme().text.success },
          ]}
        >
          <CenterLogo item={{ bankId: 5 }} />
        </QorPieChart>
        <Reloading />
        <QorPieChart width={120} data={[]} isPartialDonat />
        <QorPieChart width={120} data={creditSummerySlices({ withdrawAmount: 0, billPaymentAmount: 0 })} />
        <QorPieChart width={120} data={[]} isPartialDonat isLoading />
      </Section>
      <Section title={`Bars ${held}`}>
        <BarChart data={bars} onItemSelect={({ label }) => hold(label)} onItemDeSelect={() => hold('')} />
        <BarChart data={bars} horizontal />
        <BarChart data={[]} />
      </Section>
      <Section title="Rows">
        <View style={{ flex: 1 }}>
          <LabeledText title="سقف اعتبار" value="۱۲۳" />
          <LabeledText title="برداشت شده" value="۱۲۳" highlighted />
        </View>
      </Section>
    </ScrollView>
  );
});

createRoot(document.getElementById('root')!).render(<Page />);
