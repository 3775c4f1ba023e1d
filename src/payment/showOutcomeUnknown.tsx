import { i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import type { MyselfContactInfo } from '@/model/Contacts';
import { Screens, navigateTo } from '@/shell';
import { outcomeUnknownText } from './OutcomeUnknownCard';

interface Options {
  title?: string;
  /** The account whose statement will tell whether the money has gone, in words. */
  account?: string;
  /** What to say where something else than a statement will tell. */
  text?: string;
  /** Leads on from the sheet, which has no other way out. */
  button: { text: string; onPress?: () => void };
}

/** Leads to the statement of the deposit that would have paid: it tells whether the money has gone. */
export const seeStatement = (deposit: { bankId: number; depositNumber?: string }): Required<Options['button']> => ({
  text: i18n.transferScreen.seeStatement,
  onPress: () => navigateTo({ screen: Screens.bank.statement, props: deposit }),
});

/** Leads to where a payment from this source would be listed. */
export function whereToLook({ type, bank, depositNumber }: MyselfContactInfo): Required<Options['button']> {
  if (type === 'CREDIT')
    return { text: i18n.credit.transactions.title, onPress: () => navigateTo({ screen: Screens.credit.transactions }) };
  if (type === 'WALLET')
    return { text: i18n.wallet.confirm.seeWallet, onPress: () => navigateTo({ screen: Screens.wallet.main }) };
  return seeStatement({ bankId: bank!.id!, depositNumber });
}

/** Says that a payment may have been carried out or not, and stays until the person has read it. */
export const showOutcomeUnknown = ({
  title = i18n.payment.outcomeUnknownTitle,
  account = '',
  text = outcomeUnknownText(account),
  button,
}: Options) =>
  showModal({
    title,
    draggable: false,
    closeable: false,
    innerView: () => <AlertView>{text}</AlertView>,
    buttons: [{ text: button.text, onPress: (sheet) => sheet.close(button.onPress) }],
  });
