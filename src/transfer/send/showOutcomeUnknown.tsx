import { StringUtils, i18n } from '@/foundation';
import { AlertView } from '@/kit/AlertView';
import { showSheet } from '@/kit/BaseComponent';
import type { TransferOrder } from './TransferOrder';

/** Says that nobody knows yet whether the money has moved, and stays until it was read. */
export function showOutcomeUnknown({ transferInfo }: TransferOrder) {
  const { outcomeUnknownTitle, outcomeUnknown } = i18n.transferScreen;
  showSheet({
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
