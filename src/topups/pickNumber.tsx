/*
 * Asks for a contact, reduces its numbers to distinct mobile numbers and passes one to onNumber. A
 * failed picker leads to a dialog with a way to the app's settings, while a pick that gives no
 * contact ends quietly.
 */
import { AppUtils, Icons, ModalTypes, i18n, showModal, showNotification } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import { ContactPicker, type PhoneContact } from '@/native';
import { mobileDigits } from './RechargeEntry';

/** Lets the person choose a number from their phone's address book. */
export async function pickNumber(onNumber: (number: string) => void) {
  let contact: PhoneContact | undefined;
  try {
    [contact] = await ContactPicker.pick();
  } catch {
    showContactsDenied();
    return;
  }
  if (!contact) return;
  const numbers = [...new Set(contact.numbers.map(mobileDigits))];
  // Only a real choice needs the list; a single number goes straight to the caller.
  if (numbers.length > 1) {
    showModal({
      title: contact.name,
      type: ModalTypes.List,
      listData: numbers.map((number) => ({
        icon: Icons.mobile,
        title: number,
        onPress: () => onNumber(number),
      })),
    });
  } else if (numbers[0]) onNumber(numbers[0]);
  else showNotification('error', i18n.recharge.contactWithoutNumber);
}

/**
 * Defined as a const below its user, which works because pickNumber runs only after the module has
 * loaded.
 */
const showContactsDenied = () =>
  showModal({
    innerView: () => <AlertView>{i18n.sorvanik.contactsPermissionDenied}</AlertView>,
    buttons: [
      { text: i18n.general.setting, onPress: AppUtils.openAppSettings },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
