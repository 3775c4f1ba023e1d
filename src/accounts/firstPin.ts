import { Const, dayInTehran, formatDate, i18n } from '@/foundation';
import type { Bank, Card } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { CardActions } from '@/model/Enumerations';
import { isRefusal } from '@/model/Sending';
import { ExceptionKeys, Services, codeOfFailure, textOfFailure } from '@/services';

/** The bank lets the holder choose the card's first PIN in the app. */
export const needsFirstPin = ({ cardActions = [] }: Card) => cardActions.includes(CardActions.SET_CARD_FIRST_PIN);

/** The numbers of cards that may have got their first PIN although no answer came. */
const unsure = new Set<string>();

/** Gives a new card its first PIN. The CVV2 proves that the person holds the card. */
export async function setFirstPin(bank: Bank, { pan, expireDate }: Card, secrets: { pin: string; cvv2: string }) {
  const printedDate = formatDate(dayInTehran(expireDate), Const.dateFormat.yearMonthCompact);
  try {
    await Services.card.setFirstPin({ pan, expireDate: printedDate, ...secrets });
    bank.markCardReady(pan);
  } catch (failure) {
    if (!isRefusal(failure)) unsure.add(pan);
    throw failure;
  } finally {
    // Perhaps the card has its PIN although no answer came.
    Banks.getInstance().addBanksNeedToUpdate(bank.id);
  }
}

/** Says why the bank has refused a first PIN. After a try without an answer, the reason can be that this one has worked. */
export function textOfRefusal({ pan }: Card, failure: unknown) {
  const hasPin = codeOfFailure(failure) === ExceptionKeys.InvalidCardStatusException && unsure.has(pan);
  return hasPin ? i18n.bankDetailScreen.hasFirstPin : textOfFailure(failure);
}
