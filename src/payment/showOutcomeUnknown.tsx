import { StringUtils, i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';

interface Options {
  /** The account whose statement will tell whether the money has gone. */
  account: string | undefined;
  /** Leads on from the sheet, which has no other way out. */
  button: { text: string; onPress?: () => void };
}

/** Says that a payment may have been carried out or not, and stays until the person has read it. */
export function showOutcomeUnknown({ account, button }: Options) {
  const { outcomeUnknownTitle, outcomeUnknown } = i18n.transferScreen;
  showModal({
    title: outcomeUnknownTitle,
    draggable: false,
    closeable: false,
    innerView: () => (
      <AlertView>{StringUtils.replacePlaceholders(outcomeUnknown, StringUtils.leftToRight(account))}</AlertView>
    ),
    buttons: [{ text: button.text, onPress: (sheet) => sheet.close(button.onPress) }],
  });
}
