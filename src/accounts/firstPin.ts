import { Const, dayInTehran, formatDate } from '@/foundation';
import type { Bank, Card } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { CardActions } from '@/model/Enumerations';
import { Services } from '@/services';

/** The bank lets the holder choose the card's first PIN in the app. */
export const needsFirstPin = ({ cardActions = [] }: Card) => cardActions.includes(CardActions.SET_CARD_FIRST_PIN);

/** Gives a new card its first PIN. The CVV2 proves that the person holds the card. */
export async function setFirstPin(bank: Bank, { pan, expireDate }: Card, secrets: { pin: string; cvv2: string }) {
  const printedDate = formatDate(dayInTehran(expireDate), Const.dateFormat.yearMonthCompact);
  try {
    await Services.card.setFirstPin({ pan, expireDate: printedDate, ...secrets });
    bank.markCardReady(pan);
  } finally {
    // Perhaps the card has its PIN although no answer came.
    Banks.getInstance().addBanksNeedToUpdate(bank.id);
  }
}
