import { i18n, showNotification } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { Screens, navigateTo } from '@/shell';
import type { Purchase } from './Purchase';
import type { RechargeEntry } from './RechargeEntry';

/** Lets the person choose what pays for a purchase, and leads on to its confirmation. */
export const choosePayer = (purchase: Purchase, entry: RechargeEntry) =>
  chooseSource({
    from: 'RechargeScreen',
    operation: 'MOBILE_RECHARGE',
    rootComponentID: entry.screenId,
    amount: new Amount(purchase.amount),
    hasSmartSource: true,
    onSelectSource: (source) => {
      if (['DEPOSIT', 'CREDIT', 'WALLET'].includes(source.type ?? '')) {
        navigateTo({ screen: Screens.recharge.confirm, props: { purchase, source, entry } });
      } else showNotification('error', i18n.recharge.wrongSource);
    },
  });
