import { createRef } from 'react';
import { type Sheet, i18n, rials, showModal, showNotification, toJalali } from '@/foundation';
import type { AmountInput } from '@/kit/fields/AmountInput';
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
  const input = createRef<InstanceType<typeof AmountInput>>();
  let amount = 0;

  const ask = async (sheet: Sheet) => {
    const problem = amountProblem(amount, toJalali(new Date()).day, info);
    if (problem) {
      input.current!.showError(problem);
      return;
    }
    sheet.toggleLoading(true);
    try {
      const preview = await cashOutPreview(companyId, amount);
      sheet.close(() => onAmount(amount, preview));
    } catch (failure) {
      sheet.close();
      showNotification('error', textOfFailure(failure));
    }
  };

  const buttons = () => [{ text: `${i18n.credit.cashOut} ${rials(amount)}`, disabled: !amount, onPress: ask }];

  showModal({
    title: i18n.credit.cashOutRequest,
    innerView: (sheet) => (
      <EnterAmountCashOut
        info={info}
        input={input}
        onChange={(changed) => {
          amount = changed;
          sheet.setButtons(buttons());
        }}
      />
    ),
    buttons: buttons(),
  });
}
