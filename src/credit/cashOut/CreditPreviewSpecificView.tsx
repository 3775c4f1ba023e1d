import type { Amount } from '@/kit/fields/Amount';
import { User } from '@/model/User';
import type { CompanyListItem } from '@/services';
import type { ScreenProps } from '@/shell';
import { CreditConfirmScreen } from './CreditConfirmScreen';

export interface CreditPreviewProps {
  type: 'CREDIT';
  amount: Amount;
  /** What can be taken out now, in rials. */
  maximumAmount: number;
  minimumWithDrawAmount?: number;
  /** Called once the cash has been paid. */
  setUpdatedCompany?: () => void;
  sharedCompany: Pick<CompanyListItem, 'id' | 'name' | 'withdrawCommissionFactor'>;
  destination: { value: { bankId: number; depositNumber: string } };
}

/** The preview of cash from a credit line to the deposit that the company knows. The amount can still be changed. */
export const CreditPreviewSpecificView = ({
  amount,
  destination: { value },
  ...props
}: CreditPreviewProps & ScreenProps) => (
  <CreditConfirmScreen
    {...props}
    canChangeAmount
    amount={amount.value}
    destination={{ ...value, owner: User.getInstance().displayName() ?? '' }}
  />
);
