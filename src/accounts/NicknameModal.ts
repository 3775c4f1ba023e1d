/*
 * Opens the dialog for a name, filled with the deposit's present nickname, and passes what was
 * entered to `updateDeposit` through `runInSheet`.
 */
import { TestIds, i18n } from '@/foundation';
import { askForName } from '@/kit/overlays/askForName';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { Bank, Deposit } from '@/model/Bank';
import { updateDeposit } from './updateDeposit';

const ids = TestIds.bankScreen.bankDetailScreen.depositList.nicknameModal;

export const NicknameModal = {
  /** Lets the person give a deposit a name of their own, or take it away. */
  show(bank: Bank, deposit: Deposit) {
    const { changeNickname, changeNicknameHint, changeNicknameSample } = i18n.bankDetailScreen;
    askForName({
      title: changeNickname,
      hint: changeNicknameHint,
      name: deposit.nickname,
      placeholder: changeNicknameSample,
      maxLength: 30,
      testIds: { field: ids.nicknameInput.id, button: ids.submitButton.id },
      // The nickname goes on just as the dialog hands it over, without a check here.
      onName: (nickname, sheet) =>
        runInSheet(sheet, () => updateDeposit(bank, deposit, { nickname }), {
          success: i18n.transferScreen.accountUpdated,
          // The failure isn't looked at, so the person reads the same general text whatever the
          // reason was.
          textOf: () => i18n.exceptions.UnknownException,
        }),
    });
  },
};
