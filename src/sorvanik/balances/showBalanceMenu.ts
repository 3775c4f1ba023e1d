import { getTheme, i18n, Icons, type ModalListItem, ModalTypes, showModal } from '@/foundation';
import { seeStatement } from '@/payment/showOutcomeUnknown';
import type { BalancedTransaction } from '@/services';
import { navigateTo, Screens } from '@/shell';
import type { Group } from '../Group';
import { isOwnDebt, otherMember } from '../settling/Settlement';
import { showSettelmentModal } from '../settling/showSettelmentModal';
import { UnrecordedPayments } from '../settling/UnrecordedPayments';

/** What can be done about a debt. The later screens return to the one with `rootComponentId`. */
export function showBalanceMenu(group: Group, balance: BalancedTransaction, rootComponentId: string) {
  const { title, payment, settelmentRequest, settelment } = i18n.sorvanik.accountManager;
  const color = getTheme().text.success;
  const { debtorMemberId, creditorMemberId, amount } = balance;
  const settled: ModalListItem = {
    icon: Icons.walletCheck,
    title: settelment,
    color,
    onPress: () => showSettelmentModal(group, { payerId: debtorMemberId, receiverId: creditorMemberId, amount }),
  };
  // Somebody who has left the group can neither be paid nor asked from here.
  const actions: ModalListItem[] = otherMember(group, balance)
    ? [
        {
          icon: Icons.transfer,
          title: isOwnDebt(group, balance) ? payment : settelmentRequest,
          color,
          onPress: () =>
            navigateTo({ screen: Screens.sorvanik.balanceAction, props: { item: group, balance, rootComponentId } }),
        },
      ]
    : [];

  const unrecorded = UnrecordedPayments.getInstance().depositFor(group.id, balance);
  if (!unrecorded) {
    showModal({ title, type: ModalTypes.List, showHeader: false, listData: [...actions, settled] });
    return;
  }
  // First the person has to see whether the money has gone.
  const statement = seeStatement(unrecorded);
  showModal({
    title: i18n.payment.outcomeUnknownTitle,
    type: ModalTypes.List,
    listData: [
      { icon: Icons.receiptList, title: statement.text, color, onPress: () => statement.onPress?.() },
      settled,
      ...actions,
    ],
  });
}
