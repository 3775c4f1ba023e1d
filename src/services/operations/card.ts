/*
 * Lists the cards held at a bank and sets a card's first PIN. The bank id goes into the address
 * and the list is asked for without a body, whereas the PIN request sends its whole argument.
 */
import { get, post } from '../endpoint';
import { ask, send } from '../operation';

export const cardEndpoints = {
  all: get('/api/bank/{0}/card'),
  setFirstPin: post('/api/card/first-pin'),
};

export interface DepositCardDto {
  pan: string;
  depositNumber: string;
  firstname?: string;
  lastname?: string;
  issueDate?: string;
  expireDate?: string;
  /** How often it has been renewed. */
  revivalExpireDateCount?: number;
  status?: string;
  /** Why it has this status. */
  statusCause?: string;
  cardActions?: string[];
}

export const CardApi = {
  all: ask(cardEndpoints.all)<{ bankId: number }, void>('bankId'),
  setFirstPin: send(cardEndpoints.setFirstPin)<{ pan: string; pin: string; cvv2: string; expireDate: string }, void>(),
};
