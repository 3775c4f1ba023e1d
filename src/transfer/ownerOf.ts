import type { ContactInfo } from '@/model/Contacts';
import { ExceptionKeys, type OwnerAnswer, Services, codeOfFailure, textOfFailure } from '@/services';

/** Asks who owns a destination, and by which other numbers it is known. */
export async function ownerOf({ type, value = '', bank }: ContactInfo): Promise<OwnerAnswer> {
  const { card, deposit, iban } = Services.transfer.inquiry;
  if (type === 'CARD') return card({ pan: value });
  if (type === 'DEPOSIT') return deposit({ bankId: bank!.id!, depositNumber: value });
  const { ownersInfo, ...numbers } = await iban({ iban: value });
  if (!ownersInfo[0]) throw new Error('The answer names no owner');
  return { ...numbers, ...ownersInfo[0] };
}

const wrongNumber = new Set<string>([
  ExceptionKeys.InvalidCardException,
  ExceptionKeys.CardNotFoundException,
  ExceptionKeys.InvalidCardInfoException,
  ExceptionKeys.InvalidCardStatusException,
  ExceptionKeys.InvalidDepositNumberException,
  ExceptionKeys.DepositNotFoundException,
  ExceptionKeys.InvalidIbanException,
  ExceptionKeys.UnsupportedIbanException,
]);

/** What is wrong with a destination, if the server knows no owner because of the number itself. */
export function numberProblem(failure: unknown) {
  return wrongNumber.has(codeOfFailure(failure) ?? '') ? textOfFailure(failure) : undefined;
}
