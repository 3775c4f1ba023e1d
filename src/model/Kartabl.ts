import { makeAutoObservable } from 'mobx';
import { change } from '@/foundation';
import { names } from './Enumerations';

export const KartablStatus = names(
  'WAITING_OR_CREATED',
  'CANCELLED',
  'APPROVED',
  'DENIED',
  'EXECUTE_ORDERED',
  'IN_PROGRESS',
  'SUCCESSFUL',
  'UNSUCCESSFUL',
  'EXPIRED',
);
export type KartablStatus = keyof typeof KartablStatus;

/** A person's part in an order. */
export const KartablUserRole = names('CREATOR', 'APPROVER', 'EXECUTOR');
export type KartablUserRole = keyof typeof KartablUserRole;

/** The decision sent for an order. */
export const KartablApproveAction = names('APPROVE', 'DENY');
export type KartablApproveAction = keyof typeof KartablApproveAction;

/** What a person did last with an order, as the server numbers it. */
export const KartablUserAction = { CREATE: 0, APPROVE: 1, DENY: 2, CANCEL: 3, EXECUTE: 4, NO_ACTION: 5 } as const;

/** An order as the server reports it. */
export type KartablReport = Omit<Kartabl, 'setAsRead'>;

/** An order at a bank that needs the approval of several people before it runs. */
export class Kartabl {
  kartablId!: number;
  status!: KartablStatus;
  description?: string;
  creationDate?: string;
  expirationDate?: string;
  lastStatusChange?: string;
  sourceDeposit?: string;
  amount?: number;
  currency?: string;
  referenceId?: string;
  failureReason?: string;
  failureCode?: string;
  /** The user has opened this order. */
  userViewed?: boolean;

  constructor(report: KartablReport) {
    change<Kartabl>(this, report);
    makeAutoObservable(this);
  }

  setAsRead() {
    this.userViewed = true;
  }
}
