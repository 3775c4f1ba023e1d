import { i18n } from '@/foundation';
import { Load } from '@/model/Load';
import { Pages } from '@/model/Pages';
import { openReceipt } from '@/payment/openReceipt';
import { Services, type WalletStatement } from '@/services';

const PAGE = 30;
const LAST = 6;

async function ask(offset: number, length: number) {
  const { statements, hasMoreItem = false } = await Services.wallet.statementsList({
    offset,
    length,
    walletType: 'CASH',
  });
  return { items: statements, next: hasMoreItem ? offset + length : undefined };
}

/** A payment, its refunds and its commission can have the same tracking code. */
export const keyOf = ({ trackingCode, type, amount, transactionDate }: WalletStatement) =>
  `${trackingCode} ${type} ${amount} ${transactionDate}`;

/** All statements of the wallet, page by page. */
export const createStatements = () => new Pages((offset) => ask(offset, PAGE), keyOf);

export const createLastStatements = () => new Load(async () => (await ask(0, LAST)).items.slice(0, LAST));

/** The charge at a payment gateway with this tracking code, if it is among the newest statements and has succeeded. */
export async function findGatewayCharge(trackingCode: string) {
  const { items } = await ask(0, PAGE);
  return items.find(
    (each) => each.type === 'IPG_CHARGE' && each.status === 'SUCCESSFUL' && String(each.trackingCode) === trackingCode,
  );
}

export function navigateToReceiptScreen(statement: WalletStatement) {
  const { clientTitle, type, status, trackingCode, description, amount, transactionDate } = statement;
  const { transaction, transactionStatus, statementStatus, ...texts } = i18n.wallet;
  openReceipt({
    amount,
    date: transactionDate,
    title: description || undefined,
    infoItems: [
      { label: texts.clientTitle, value: clientTitle },
      { label: transaction.typeTitle, value: transaction.type[type] },
      { label: transactionStatus, value: statementStatus[status] },
      { label: i18n.payment.trackingNumber, value: trackingCode },
      { label: texts.description, value: description },
    ],
  });
}
