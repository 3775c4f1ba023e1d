import { Const, StringUtils, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { Banks } from '@/model/Banks';
import { Load } from '@/model/Load';
import { payOnce } from '@/payment/payOnce';
import { signPayment } from '@/payment/sign';
import { type RialText, Services, type WithdrawDestination } from '@/services';

const cash = (amount: Amount) => ({ walletType: 'CASH', amount: `${amount.value}` satisfies RialText }) as const;

/** Fills the wallet from a deposit. */
export const chargeFromDeposit = (amount: Amount, depositId: number, bankId: number | null | undefined) =>
  payOnce({
    consent: {
      title: i18n.transferScreen.biometricTitle,
      text: StringUtils.replacePlaceholders(
        i18n.transferScreen.consent,
        StringUtils.formatAmount(amount.value),
        i18n.wallet.title,
      ),
    },
    prepare: async (released) => {
      const order = { depositId, ...cash(amount) };
      const { chargeWalletByPaymentService: word } = Const.wallet;
      // The bank makes the signed text from these fields, in this order.
      const proof = await signPayment(released, word, order.walletType, depositId, order.amount);
      return () => Services.wallet.chargePaymentService({ ...order, ...proof });
    },
    proofOf: ({ trackingCode }) => trackingCode,
    bankId,
  });

/** Pays out to one of the person's own accounts, which needs no prompt. */
export const withdraw = (amount: Amount, { iban }: WithdrawDestination) =>
  payOnce({
    prepare: async () => () => Services.wallet.withdraw({ ...cash(amount), iban }),
    proofOf: ({ trackingCode }) => trackingCode,
    bankId: Banks.getInstance().getBankByIban(iban).id,
  });

/** What it costs to take an amount out. */
export const createCommission = () =>
  new Load(async (amount: Amount) => (await Services.wallet.getWithdrawCommission(cash(amount))).commission ?? 0);
