import { observer } from 'mobx-react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TestIds, i18n } from '@/foundation';
import { QorView } from '@/kit/QorView';
import { rials } from '@/kit/Row';
import { LabeledText } from '@/kit/charts/LabeledText';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import type { CompanyAnswer, CompanyCreditInfo } from '@/services';
import { BalanceAmountView } from './BalanceAmountView';
import type { CompanySharedState } from './CompanySharedState';
import { CreditInfoSkeleton } from './CreditInfoSkeleton';
import { CreditPieChart } from './CreditPieChart';
import { EffectedDays } from './EffectedDays';
import { RequestButton } from './RequestButton';
import type { CashOut } from './cashOut/CashOut';
import type { CreditPart } from './creditSlices';

interface Props {
  credit: CompanySharedState;
  company: CompanyAnswer;
  cashOut: CashOut;
}

const ids = TestIds.credit.creditInfo;

/** A company's credit of this month: what is left, what was used, the terms, and what can be done with it. */
export const CreditInfo = observer(function CreditInfo({ credit, company, cashOut }: Props) {
  const { info, companies } = credit;
  const [selected, select] = useState<CreditPart>();
  return (
    <LoadView
      load={info}
      waiting={<CreditInfoSkeleton />}
      failed={<ErrorView message={i18n.exceptions.UnknownException} onTryAgain={() => void info.refresh()} />}
    >
      {(answer) => (
        <View testID={ids.container.id}>
          <View style={styles.summary}>
            <BalanceAmountView
              amount={answer.availableAmount}
              // The picker names the company too.
              companyName={companies.value!.length > 1 ? undefined : company.name}
              highlighted={selected === 'available'}
            />
            <CreditPieChart info={answer} companyId={company.id} isOutdated={info.hasFailed} onSliceSelect={select} />
          </View>
          <QorView bgColor="level4" style={styles.line} />
          <Terms info={answer} isUsedHighlighted={selected === 'cashOutDone'} />
          <RequestButton info={answer} company={company} cashOut={cashOut} />
        </View>
      )}
    </LoadView>
  );
});

const Terms = observer(function Terms({
  info,
  isUsedHighlighted,
}: {
  info: CompanyCreditInfo;
  isUsedHighlighted: boolean;
}) {
  const { cashOutDoneAmount, cashOutLimitAmount, withdrawCommissionPercent, creditType } = info;
  const { cashedOutCredit, withdrawCommissionPercent: percentTitle, initialCredit } = i18n.credit;
  const row = (title: string, value: string) => <LabeledText title={title} value={value} isBold labelIsSecondary />;
  return (
    <>
      <LabeledText
        title={cashedOutCredit}
        value={rials(cashOutDoneAmount)}
        isBold
        labelIsSecondary
        valueColor="secondWarning"
        highlighted={isUsedHighlighted}
      />
      {cashOutLimitAmount !== undefined && row(i18n.credit.cashOutLimitAmount, rials(cashOutLimitAmount))}
      {withdrawCommissionPercent !== undefined && row(percentTitle, `${withdrawCommissionPercent}%`)}
      {creditType === 'DAILY_RECALCULATION' && (
        <>
          {row(initialCredit, rials(info.initialCredit ?? 0))}
          <EffectedDays effectedDay={info.appliedDaysCount} availableAmount={info.monthlyRawCredit} />
        </>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 4 },
  line: { height: 1, marginVertical: 14 },
});
