/*
 * Shows the charts of the kit with made-up amounts. When the module loads, it fills the shared
 * Banks and Credits instances, because the bars look up their banks there. The constants after
 * that are assets, category shares and credit usage; Charts turns them into slices and bars with
 * the kit's builders and barOf. What is chosen or held in a chart comes back through callbacks
 * into local state and is written below it.
 */
import { observer } from 'mobx-react';
import { useState } from 'react';
import { View } from 'react-native';
import { Const, Icons, StringUtils, getTheme, i18n } from '@/foundation';
import { QorButton, QorText } from '@/kit/QorKit';
import { BarChart } from '@/kit/SharedComponents';
import { AssetChart } from '@/kit/charts/AssetChart';
import type { BarChartItem } from '@/kit/charts/BarChart';
import { CategoryListItem } from '@/kit/charts/CategoryListItem';
import { CenterLogo } from '@/kit/charts/CenterLogo';
import { QorPieChart } from '@/kit/charts/QorPieChart';
import { useDataBuilder, useTotalAmountCalculator } from '@/kit/charts/builders';
import { type AssetItem, type PieSlice, colorOf } from '@/kit/charts/slices';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { BANKS_INFO } from '@/model/BANKS_INFO';
import { Company } from '@/model/Company';
import { Credits } from '@/model/Credits';
import { Example, Row } from './Example';

/**
 * The loose type lets any bank name be looked up; one without a translation gives undefined, and
 * the row's own name is used instead.
 */
const names: Partial<Record<string, string>> = i18n.banks;
// Has to run before Charts renders, since barOf reads swiftCode straight from what getBankById
// returns. Rows whose id is null are dropped first, which is what makes `row.id!` true.
Banks.getInstance().setBanks(
  BANKS_INFO.filter((row) => row.id !== null).map(
    (row) => new Bank(row.id!, row.swiftCode, names[row.name] ?? row.name),
  ),
);
// The first argument, 2, equals the id of `credit` below, which barOf hands to colorOf as a
// companyId. The assignment replaces whatever list was there.
Credits.getInstance().componies = [new Company(2, 'اعتبار', 0, '', '#ff8a3d', '', true, 1, '#ffa76b')];

const bank = (id: number, name: string, withdrawalBalance: number): AssetItem => ({
  id,
  name,
  balances: { withdrawalBalance },
});
/**
 * This id belongs to a company, not a bank. Only isCredit tells the two apart, so without it barOf
 * would look for a bank with the id 2.
 */
const credit: AssetItem = { id: 2, name: 'اعتبار', isCredit: true, balances: { withdrawalBalance: 90_000_000 } };
const banks = [
  bank(3, 'سامان', 420_000_000),
  bank(6, 'اقتصاد نوین', 180_000_000),
  bank(11, 'ملی', 130_000_000),
  bank(18, 'آینده', 75_000_000),
];
/**
 * Together 13,000,000 beside the 895,000,000 of the banks and the credit above, about 1.4 percent
 * of the whole: the small parts for the second AssetChart.
 */
const small = [bank(1, 'شهر', 9_000_000), bank(19, 'سینا', 4_000_000)];

/**
 * Makes a bar of an asset. The key is the swift code of a bank, or the id as a string for a
 * credit, so `credit` gets the key "2" and the value 90,000,000. The same key finds the gradient
 * in the theme; where there is none, the single colour of colorOf fills the bar.
 */
const barOf = ({ id, name, isCredit = false, balances }: AssetItem): BarChartItem => {
  const key = isCredit ? String(id) : Banks.getInstance().getBankById(id).swiftCode;
  const gradients: Partial<Record<string, string[]>> = getTheme().bankGradient;
  const color = colorOf(isCredit ? { companyId: id } : { bankId: id });
  return { key, label: name, isCredit, value: balances.withdrawalBalance, colors: gradients[key] ?? [color] };
};

/**
 * Twelve percentages, largest first, that add up to 100. Whoever changes one has to balance the
 * others.
 */
const shares = [31, 22, 14, 10, 8, 5, 4, 2, 1.5, 1, 1, 0.5];
/**
 * Pairs the first colours of the theme with the shares by position. The slice keeps the index
 * below shares.length, so `shares[index]!` holds. The theme is read once here, when the module
 * loads.
 */
const categories = Object.entries(getTheme().pfm)
  .slice(0, shares.length)
  .map(([name, color], index) => ({ id: index, name, color, percentage: shares[index]! }));
/**
 * Adds up to 1,900, the amount that one of the pie charts below has in its centre as a fixed
 * number.
 */
const usage = { billPaymentAmount: 900, withdrawAmount: 500, vendorPurchaseAmount: 500 };
const { pfm, creditSummery } = Const.pie.type;

function Assets({ items, testID, loading = false }: { items: AssetItem[]; testID?: string; loading?: boolean }) {
  const [chosen, choose] = useState('—');
  // A call without a slice brings the dash back. A joined slice is named after its members: if it
  // holds the two small banks, the text starts with 'شهر، سینا', followed by the amount of the
  // slice.
  const onPiecesSelect = (slice?: PieSlice, others: PieSlice[] = []) => {
    const name = slice?.isOther ? others.map(({ label }) => label).join('، ') : slice?.label;
    choose(slice ? `${name} ${StringUtils.formatAmount(slice.value)}` : '—');
  };
  return (
    <View testID={testID} style={{ alignItems: 'center' }}>
      <AssetChart hasBanks loading={loading} data={items} onPiecesSelect={onPiecesSelect} />
      <QorText>{chosen}</QorText>
    </View>
  );
}

/** A chart, and a button that shows it loading. */
function Reloading({ data }: { data: PieSlice[] }) {
  // The data stays the same while this flips, so the chart can be seen going from drawn to loading
  // and back.
  const [isLoading, load] = useState(false);
  return (
    <View testID="reloading" style={{ alignItems: 'center' }}>
      <QorPieChart width={150} data={data} isLoading={isLoading} />
      <QorButton size="small" text={isLoading ? 'done' : 'reload'} onPress={() => load(!isLoading)} />
    </View>
  );
}

export const Charts = observer(function Charts() {
  const [held, hold] = useState('—');
  const spending = useDataBuilder(categories, pfm).pieData!;
  const credits = useDataBuilder(usage, creditSummery).pieData!;
  // Adds up assets, not categories: the centre of the spending chart shows the total of the banks
  // and the credit, without the small ones.
  const { total } = useTotalAmountCalculator([...banks, credit], Const.pie.type.bank);
  // sort works in place, but on the new array that map returns, so the constants keep their order.
  // The values run 420, 180, 130, 90, 75, 9 and 4 million, which puts the credit fourth.
  const bars = [...banks, credit, ...small].map(barOf).sort((a, b) => b.value - a.value);
  // Spread first into several small charts, so that a prop written after it wins: the last one
  // replaces `data` with an empty array to show a chart without parts.
  const parts = { width: 150, data: credits };
  return (
    <>
      <Example name="AssetChart" use="What the person owns, with the logo of the chosen bank. Small parts are joined.">
        <Row>
          <Assets testID="assets" items={[...banks, credit]} />
          <Assets testID="assets-with-small" items={[...banks, credit, ...small]} />
          <Assets items={banks.slice(0, 1)} />
          <Assets items={banks} loading />
        </Row>
      </Example>
      <Example
        name="QorPieChart"
        of={QorPieChart}
        use="Any other sum by its parts. useDataBuilder makes them, and useTotalAmountCalculator their sum."
      >
        <QorPieChart
          data={spending}
          isPartialDonat
          centerTextWithAmount={total}
          centerTextLabelWithAmount="مجموع کل برداشت‌ها"
          buttonText="جزئیات"
          buttonStatus="noBorder"
          pieChartTestId="spending"
        />
        <Row>
          <Reloading data={credits} />
          <QorPieChart
            width={150}
            data={[
              { value: 30, label: 'cashOutDone', name: 'برداشت شده', color: getTheme().background.orange },
              { value: 70, label: 'available', name: 'باقی‌مانده', color: getTheme().text.success },
            ]}
          >
            <CenterLogo item={{ bankId: 5 }} />
          </QorPieChart>
          <QorPieChart {...parts} buttonText="جزئیات" centerText="اعتبار" />
          <QorPieChart {...parts} buttonText="جزئیات" buttonStatus="hint" spacing={6} />
          <QorPieChart {...parts} buttonText="جزئیات" buttonStatus="noBorder" />
          <QorPieChart
            {...parts}
            buttonText="جزئیات"
            centerTextWithAmount={1_900}
            maskableAmount
            pieStatus="error"
            errorDescription="یک بانک پاسخ نداد"
          />
          <QorPieChart {...parts} fetchingDataHasError />
          <QorPieChart {...parts} data={[]} isPartialDonat />
        </Row>
      </Example>
      <Example name="CategoryListItem" use="A part of such a chart. CategoryChart puts a list of them below it.">
        <CategoryListItem
          ref={null}
          highlighted
          item={{ ...categories[0]!, icon: Icons.food, name: 'خورد و خوراک', totalAmount: 4_500_000 }}
          onPress={() => {}}
        />
      </Example>
      <Example
        name="BarChart"
        of={BarChart}
        use="The same amounts beside each other. A bar that is held comes to the fore."
      >
        <BarChart data={bars} onItemSelect={({ label }) => hold(label)} onItemDeSelect={() => hold('—')} />
        <QorText isSecondary>{held}</QorText>
        <BarChart data={bars} mini />
        <BarChart data={bars} horizontal />
        <BarChart data={[]} />
      </Example>
    </>
  );
});
