import { i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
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
export const seeStatement = (deposit: { bankId: number; depositNumber?: string }): Options['button'] => ({
  text: i18n.transferScreen.seeStatement,
  onPress: () => navigateTo({ screen: Screens.bank.statement, props: deposit }),
});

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
