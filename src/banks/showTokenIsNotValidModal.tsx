import { TestIds, i18n, showModal } from '@/foundation';
import { TokenIsNotValidModal } from '@/kit/TokenIsNotValidModal';
import { ErrorBankType } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { openBankPage } from './adding/openBankPage';
import { showDeleteBankModal } from './deleting/showDeleteBankModal';

type SetLoading = (isLoading: boolean) => void;

/**
 * The sheet for a bank in error. It offers a new authorisation if the old one was revoked, else to `refresh`, and deletion.
 * `setLoading` hears when a deletion begins and ends, and is handed to `refresh`.
 */
export function showTokenIsNotValidModal(
  bankId: number,
  errorType: ErrorBankType,
  setLoading?: SetLoading,
  refresh?: (options: { setLoading?: SetLoading }) => void,
) {
  const bank = Banks.find(bankId);
  if (!bank) return;
  const { activation, refreshAll } = i18n.homeScreen;
  const isRevoked = errorType === ErrorBankType.REVOKED_ERROR;
  showModal({
    title: bank.name,
    showHeader: false,
    innerView: () => <TokenIsNotValidModal bankId={bankId} errorType={errorType} />,
    buttons: [
      {
        text: isRevoked ? activation : refreshAll,
        testID: TestIds.bankScreen.revokeModal.buttons.activate.id,
        onPress(sheet) {
          if (isRevoked) void openBankPage(bank);
          else {
            Banks.getBanks({ added: true }).forEach((each) => each.startWaiting());
            refresh?.({ setLoading });
          }
          sheet.close();
        },
      },
      {
        text: i18n.bankDetailScreen.deleteBank,
        type: 'delete',
        onPress(sheet) {
          sheet.close();
          showDeleteBankModal(bank, { setLoading });
        },
      },
    ],
  });
}
