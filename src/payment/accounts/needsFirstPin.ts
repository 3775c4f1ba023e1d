import type { Card } from '@/model/Bank';
import { CardActions } from '@/model/Enumerations';

/** The bank lets the holder choose the card's first PIN in the app. */
export const needsFirstPin = ({ cardActions = [] }: Card) => cardActions.includes(CardActions.SET_CARD_FIRST_PIN);
