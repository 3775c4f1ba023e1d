import { StringUtils, i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import type { TransferOrder } from './TransferOrder';

/** Says that nobody knows yet whether the money has moved, and stays until it was read. */
export function showOutcomeUnknown({ transferInfo }: TransferOrder) {
  const { outcomeUnknownTitle, outcomeUnknown } = i18n.transferScreen;
  showModal({
    title: outcomeUnknownTitle,
    draggable: false,
    closeable: false,
    innerView: () => (
      <AlertView>
        {StringUtils.replacePlaceholders(
          outcomeUnknown,
          StringUtils.leftToRight(transferInfo.source.value.depositNumber),
        )}
      </AlertView>
    ),
    buttons: [{ text: i18n.general.close, onPress: (sheet) => sheet.close() }],
  });
}
