/*
 * Turns a credit answer into slices for the pie and reports the selected slice by its label.
 */
import { observer } from 'mobx-react';
import { Const } from '@/foundation';
import { CenterLogo } from '@/kit/charts/CenterLogo';
import { QorPieChart } from '@/kit/charts/QorPieChart';
import type { CompanyCreditInfo } from '@/services';
import { type CreditPart, creditSlices } from './creditSlices';

/**
 * Exported so that the skeleton draws a pie of the same width: on a screen 392 wide both are 140.
 */
export const CREDIT_PIE_SIZE = Const.screenWidth / 2.8;

/** The donut of a month's credit around the company's logo. */
export const CreditPieChart = observer(function CreditPieChart({
  info,
  companyId,
  onSliceSelect,
}: {
  info: CompanyCreditInfo;
  companyId: number;
  onSliceSelect: (part?: CreditPart) => void;
}) {
  // When no slice is selected the callback gets undefined, which clears the highlight in
  // CreditInfo.
  return (
    <QorPieChart
      data={creditSlices(info)}
      width={CREDIT_PIE_SIZE}
      onPieceSelect={(slice) => onSliceSelect(slice?.label as CreditPart | undefined)}
    >
      <CenterLogo item={{ companyId }} />
    </QorPieChart>
  );
});
