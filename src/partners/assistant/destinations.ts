import { Const } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { Banks } from '@/model/Banks';
import { type ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import { Screens, navigateTo } from '@/shell';

const { actions } = Const.tirvo;

type Params = Record<string, unknown>;

/** Pages send numbers also as texts. */
const numberOf = (value: unknown) => (value === '' || value === null ? NaN : Number(value));
const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : undefined);

/** One side of a transfer, as the page names it. The bank comes from the app, so that the page can't show another one. */
function partyOf({ contactId, id, title, value, type, bankId }: Params) {
  return new MyselfContactInfo({
    bank: Banks.getInstance().getBankById(numberOf(bankId)),
    type: textOf(type) as ContactInfo['type'],
    value: textOf(value),
    title: textOf(title),
    contactId: numberOf(contactId),
    id: numberOf(id),
  });
}

/** Without a whole amount the person enters one. */
function amountOf(value: unknown) {
  const amount = numberOf(value);
  return new Amount(Number.isSafeInteger(amount) && amount > 0 ? amount : 0);
}

const isRecord = (value: unknown): value is Params => typeof value === 'object' && value !== null;

/** Opens the screens that the assistant can name. There is nothing to open if its page leaves out what a screen needs. */
export const destinations: Partial<Record<string, (params: Params) => (() => void) | undefined>> = {
  [actions.navigatePreviewTransfer]({ amount, source, destination }) {
    if (!isRecord(source) || !isRecord(destination)) return undefined;
    const props = { amount: amountOf(amount), source: partyOf(source), destination: partyOf(destination) };
    return () => navigateTo({ screen: Screens.transfer.confirm, props });
  },

  [actions.navigateDepositCardStatementListScreen]({ bankId, depositNumber }) {
    if (!numberOf(bankId) || !textOf(depositNumber)) return undefined;
    const props = { bankId: numberOf(bankId), depositNumber: textOf(depositNumber) };
    return () => navigateTo({ screen: Screens.bank.statement, props });
  },

  [actions.navigateKartablReport]({ bankId }) {
    if (bankId === undefined || bankId === null || bankId === '')
      return () => navigateTo({ screen: Screens.message.list });
    const id = numberOf(bankId);
    return id ? () => navigateTo({ screen: Screens.kartabl.list, props: { bankId: id } }) : undefined;
  },
};
