/*
 * Opens the choice of a paying account for the purchase's amount, then passes purchase, account
 * and entry together to the confirmation screen.
 */
import { i18n, showNotification } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { Screens, navigateTo } from '@/shell';
import type { RechargeItems } from './RechargeItems';
import type { RechargeEntry } from './RechargeEntry';

/** Lets the person choose what pays for a purchase, and leads on to its confirmation. */
export const choosePayer = (rechargeItems: RechargeItems, entry: RechargeEntry) =>
  chooseSource({
    from: 'RechargeScreen',
    operation: 'MOBILE_RECHARGE',
    rootComponentID: entry.screenId,
    amount: new Amount(rechargeItems.amount),
    hasSmartSource: true,
    onSelectSource: (source) => {
      // A source without a type becomes an empty text, which isn't in the list. It gets the same
      // error as an unsupported type, and no screen opens.
      if (['DEPOSIT', 'CREDIT', 'WALLET'].includes(source.type ?? '')) {
        navigateTo({ screen: Screens.recharge.confirm, props: { rechargeItems, source, entry } });
      } else showNotification('error', i18n.recharge.wrongSource);
    },
  });
