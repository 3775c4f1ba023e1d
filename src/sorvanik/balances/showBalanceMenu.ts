import { getTheme, i18n, Icons, ModalTypes, showModal } from '@/foundation';
import type { BalancedTransaction } from '@/services';
import { navigateTo, Screens } from '@/shell';
import type { Group } from '../Group';
import { isOwnDebt, otherMember } from '../settling/Settlement';
import { showSettelmentModal } from '../settling/showSettelmentModal';

/** What can be done about a debt. The later screens return to the one with `rootComponentId`. */
export function showBalanceMenu(group: Group, balance: BalancedTransaction, rootComponentId: string) {
  const { title, payment, settelmentRequest, settelment } = i18n.sorvanik.accountManager;
  const color = getTheme().text.success;
  const { debtorMemberId, creditorMemberId, amount } = balance;
  showModal({
    title,
    type: ModalTypes.List,
    showHeader: false,
    listData: [
      // Somebody who has left the group can neither be paid nor asked from here.
      ...(otherMember(group, balance)
        ? [
            {
              icon: Icons.transfer,
              title: isOwnDebt(group, balance) ? payment : settelmentRequest,
              color,
              onPress: () =>
                navigateTo({
                  screen: Screens.sorvanik.balanceAction,
                  props: { item: group, balance, rootComponentId },
                }),
            },
          ]
        : []),
      {
        icon: Icons.walletCheck,
        title: settelment,
        color,
        onPress: () => showSettelmentModal(group, { payerId: debtorMemberId, receiverId: creditorMemberId, amount }),
      },
    ],
  });
}
