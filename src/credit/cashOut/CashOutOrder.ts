import type { CompanyListItem, WithdrawPreviewResult } from '@/services';

/** Cash that a person wants from a credit line. The amounts are rials. */
export interface CashOutOrder {
  sharedCompany: Pick<CompanyListItem, 'id' | 'name' | 'withdrawCommissionFactor'>;
  amount: number;
  /** What can be taken out now. */
  maximumAmount: number;
  destination: ChosenDeposit;
  /** The commission, where the company has told it already. */
  preview?: WithdrawPreviewResult;
  /** Called once the cash has been paid. */
  setUpdatedCompany?: () => void;
}

/** Where the cash goes. */
export interface ChosenDeposit {
  /** Given where the person has chosen the deposit: the company has yet to learn of it. */
  depositId?: number;
  depositNumber: string;
  owner: string;
  bankId: number;
}
