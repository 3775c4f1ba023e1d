import { StringUtils, i18n } from '@/foundation';
import { payOnce } from '@/payment/payOnce';
import { type PayingDeposit, type TransferOrder, isFromCard, payingDeposit } from './TransferOrder';
import { cardRequest, depositRequest, getSignature } from './requests';

/** What the person agrees to. Some banks don't tell whose account it is: then its number stands for the name. */
export const consentTo = ({ amount, destination, transferInfo }: TransferOrder) => ({
  title: i18n.transferScreen.biometricTitle,
  text: StringUtils.replacePlaceholders(
    i18n.transferScreen.consent,
    StringUtils.formatAmount(amount.value),
    transferInfo.destination.title || StringUtils.leftToRight(destination.value),
  ),
});

/** Sends a complete order, unless `check` fails. */
export const doTransfer = (order: TransferOrder, check?: (from: PayingDeposit) => Promise<unknown>) =>
  payOnce({
    consent: !isFromCard(order) && order.credentialNeeded ? consentTo(order) : undefined,
    prepare: async (released) => {
      // Not sooner: the prompt for consent can stay open for hours.
      await check?.(payingDeposit(order));
      return isFromCard(order)
        ? cardRequest(order)
        : depositRequest(order, order.credentialNeeded ? await getSignature(order, released) : undefined);
    },
    proofOf: ({ trackingNumber }) => trackingNumber,
    bankId: order.source.bank?.id,
  });
