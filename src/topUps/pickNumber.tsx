/*
 * Opens the phone's contact picker and reports one number through onNumber: directly if the
 * contact has a single one, after a choice from a list if it has several.
 */
import { Icons, ModalTypes, StringUtils, i18n, showModal, showNotification } from '@/foundation';
import { showContactsDenied } from '@/kit/showContactsDenied';
import { ContactPicker, type PhoneContact } from '@/native';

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
  // The Set comes after mobileDigits, so two spellings that give the same digits count as one
  // number and need no list.
  const numbers = [...new Set(contact.numbers.map(StringUtils.mobileDigits))];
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
