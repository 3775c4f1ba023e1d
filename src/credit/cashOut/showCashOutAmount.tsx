/*
 * Asks for an amount of cash in a sheet, tests it against the terms of the credit line, and gets
 * the company's preview for it. An amount that passes the test goes to `ask`, which hands it on
 * together with the preview once the sheet has closed. If the preview fails, the sheet closes too,
 * and the failure is told instead.
 */
import {
  Const,
  type Sheet,
  StorageUtils,
  dayInTehran,
  i18n,
  onlyHere,
  rials,
  showNotification,
  toJalali,
} from '@/foundation';
import { askForAmount } from '@/kit/overlays/askForAmount';
import { type CompanyCreditInfo, type WithdrawPreviewResult, textOfFailure } from '@/services';
import { EnterAmountCashOut } from './EnterAmountCashOut';
import { cashOutPreview } from './cashOutPreview';
import { amountProblem } from './rules';

/** The sheet in which a person types how much cash they want. `onAmount` also gets what the company says to it. */
export function showCashOutAmount(
  companyId: number,
  info: CompanyCreditInfo,
  onAmount: (amount: number, preview: WithdrawPreviewResult) => void,
) {
  const ask = async (amount: number, sheet: Sheet) => {
    // Wrapped before the wait, so that it is tied to the screen on which the person asked and not
    // to one opened meanwhile.
    const tell = onlyHere(showNotification);
    // It isn't switched off again, as both ways out close the sheet.
    sheet.toggleLoading(true);
    try {
      const preview = await cashOutPreview(companyId, amount);
      // Only screens outside this repository read it.
      await StorageUtils.setItem(Const.credit.amount, String(amount)).catch(() => {});
      // What comes next may open a screen or another modal, so it waits until this sheet is gone.
      sheet.close(() => onAmount(amount, preview));
    } catch (failure) {
      sheet.close();
      tell('error', textOfFailure(failure));
    }
  };

  askForAmount({
    title: i18n.credit.cashOutRequest,
    // No amount is given, so the field begins at 0. A minimum of null becomes undefined, which the
    // field accepts.
    renderField: ({ ref, onChangeInput }) => (
      <EnterAmountCashOut
        ref={ref}
        onChange={onChangeInput}
        maximumAmount={info.availableWithdrawAmount}
        minimumAmount={info.minimumWithdrawalAmount ?? undefined}
        sharedCompany={info}
      />
    ),
    // The day is worked out at each test and in Tehran's time, so neither the phone's time zone
    // nor a sheet left open past midnight leads to the wrong day.
    problemOf: ({ value }) => amountProblem(value, toJalali(dayInTehran(new Date())!).day, info),
    button: ({ value }) => ({ text: `${i18n.credit.cashOut} ${rials(value)}`, disabled: !value }),
    onAmount: ({ value }, sheet) => ask(value, sheet),
  });
}
