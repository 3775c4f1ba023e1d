import { StringUtils, i18n } from '@/foundation';
import { payOnce } from '@/payment/payOnce';
import { type TransferOrder, isFromCard } from './TransferOrder';
import { cardRequest, depositRequest, getSignature } from './requests';

const consentTo = ({ amount, transferInfo }: TransferOrder) => ({
  title: i18n.transferScreen.biometricTitle,
  text: StringUtils.replacePlaceholders(
    i18n.transferScreen.consent,
    StringUtils.formatAmount(amount.value),
    transferInfo.destination.title,
  ),
});

/** Sends a complete order, unless `check` fails. */
export const doTransfer = (order: TransferOrder, check?: () => Promise<unknown>) =>
  payOnce({
    consent: !isFromCard(order) && order.credentialNeeded ? consentTo(order) : undefined,
    prepare: async (released) => {
      // Not sooner: the prompt for consent can stay open for hours.
      await check?.();
      return isFromCard(order)
        ? cardRequest(order)
        : depositRequest(order, order.credentialNeeded ? await getSignature(order, released) : undefined);
    },
    proofOf: ({ trackingNumber }) => trackingNumber,
    bankId: order.source.bank?.id,
  });
