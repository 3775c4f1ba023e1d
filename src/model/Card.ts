import type { CardActions, CardStatus } from './Enumerations';

/** A bank card as the server describes it. */
export interface Card {
  pan: string;
  depositNumber: string;
  firstname?: string;
  lastname?: string;
  issueDate?: string;
  expireDate?: string;
  revivalExpireDateCount?: number;
  status?: CardStatus;
  statusCause?: string;
  cardActions?: CardActions[];
}
