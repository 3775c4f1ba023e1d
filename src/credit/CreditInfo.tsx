/*
 * Lays out a loaded credit answer: the balance beside the pie, then a divider and the terms. The
 * selected slice is the only state here; it flows from the pie up to CreditInfo and down again as
 * a highlight on the balance or on the used amount. The zones passed in are attached as refs to
 * the parts that the tour points at.
 */
import { observer } from 'mobx-react';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TestIds, i18n, rials } from '@/foundation';
import { QorView } from '@/kit/QorView';
import { LabeledText } from '@/kit/charts/LabeledText';
import type { CompanyListItem, CompanyCreditInfo } from '@/services';
import { BalanceAmountView } from './BalanceAmountView';
import { CreditPieChart } from './CreditPieChart';
import { EffectedDays } from './EffectedDays';
import type { CreditPart } from './creditSlices';
import { type CreditZones, startCreditTourOnce } from './tour';

const ids = TestIds.credit.creditInfo;

/** A company's credit of this month: what is left, what was used, and on which terms. */
export const CreditInfo = observer(function CreditInfo({
  info,
  company,
  hasPicker,
  zones,
}: {
  info: CompanyCreditInfo;
  company: CompanyListItem;
  /** The company is named above. */
  hasPicker: boolean;
  zones: CreditZones;
}) {
  // Undefined while no slice is selected, and then nothing is highlighted. The part 'available'
  // lights up the balance and 'cashOutDone' the used amount.
  const [selected, select] = useState<CreditPart>();
  // Runs once per mount, after React has attached the refs in zones, so the tour can find its
  // views. A later answer for the same mounted view does not run it again. The void keeps the
  // call's result from being taken for a cleanup function.
  useEffect(() => void startCreditTourOnce(zones, info), []);
  return (
    <View testID={ids.container.id}>
      <View ref={zones.remaining} style={styles.summary}>
        <BalanceAmountView
          amount={info.availableAmount}
          companyName={hasPicker ? undefined : company.name}
          highlighted={selected === 'available'}
        />
        <CreditPieChart info={info} companyId={company.id} onSliceSelect={select} />
      </View>
      <QorView bgColor="level4" style={styles.line} />
      <Terms info={info} isUsedHighlighted={selected === 'cashOutDone'} zones={zones} />
    </View>
  );
});

const Terms = observer(function Terms({
  info,
  isUsedHighlighted,
  zones,
}: {
  info: CompanyCreditInfo;
  isUsedHighlighted: boolean;
  zones: CreditZones;
}) {
  // The limit and the commission are compared with undefined because zero is a real value: a
  // commission of 0 still gets a row that reads 0%, while a missing one gets none. The zone of a
  // row left out has no view attached.
  const { cashOutDoneAmount, cashOutLimitAmount, withdrawCommissionPercent, creditType } = info;
  const { cashedOutCredit, withdrawCommissionPercent: percentTitle, initialCredit } = i18n.credit;
  // Serves the plain rows. The used amount is written out below because it alone needs a colour
  // and a highlight.
  const row = (title: string, value: string) => <LabeledText isBold labelIsSecondary title={title} value={value} />;
  return (
    <>
      <View ref={zones.used}>
        <LabeledText
          isBold
          labelIsSecondary
          title={cashedOutCredit}
          value={rials(cashOutDoneAmount)}
          valueColor="secondWarning"
          highlighted={isUsedHighlighted}
        />
        {cashOutLimitAmount !== undefined && (
          <View testID={ids.monthlyCredit.id}>{row(i18n.credit.cashOutLimitAmount, rials(cashOutLimitAmount))}</View>
        )}
      </View>
      {withdrawCommissionPercent !== undefined && (
        <View ref={zones.commission}>{row(percentTitle, `${withdrawCommissionPercent}%`)}</View>
      )}
      {creditType === 'DAILY_RECALCULATION' && (
        <View ref={zones.initial}>
          {row(initialCredit, rials(info.initialCredit ?? 0))}
          <EffectedDays effectedDay={info.appliedDaysCount} availableAmount={info.monthlyRawCredit} />
        </View>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 4 },
  line: { height: 1, marginVertical: 14 },
});
