/*
 * Shows a debt as a MoneyBetween row, from the debtor to the creditor, with the debtor marked as
 * such.
 */
import type { ComponentProps } from 'react';
import { i18n } from '@/foundation';
import type { BalancedTransaction } from '@/services';
import { MoneyBetween } from '../MoneyBetween';

/**
 * Taken from MoneyBetween's own props, so the types of both stay in step.
 */
interface Props extends Pick<ComponentProps<typeof MoneyBetween>, 'group' | 'nameOf' | 'onPress' | 'children'> {
  debt: BalancedTransaction;
}

/** What one member owes another. */
export const DebtRow = ({ debt: { debtorMemberId, creditorMemberId, amount }, ...others }: Props) => (
  <MoneyBetween
    fromId={debtorMemberId}
    toId={creditorMemberId}
    role={i18n.sorvanik.accountManager.debtor}
    amount={amount}
    {...others}
  />
);
