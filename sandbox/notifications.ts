import type { PushAction } from '@/services/operations/notification';
import { bankById } from './country/banks';
import { newDeposits } from './country/deposits';
import type { PushMessage, State, User } from './State';

interface Notification {
  title: string;
  body: string;
  /** What a tap on the notification opens: the receipt of this payment. */
  data: PushAction;
}

const maxWaiting = 20;

const tokenOf = ({ devices, deviceId }: User) => devices.find(({ id }) => id === deviceId)?.notificationToken;

/**
 * Tells a person's phone something, also when the app is closed. Nothing is sent to people whose phone has not registered
 * for notifications. As with all changes of the state, the caller saves it if it is no operation of the API.
 */
export function notifyPhone(state: State, person: User, { title, body, data }: Notification) {
  const to = tokenOf(person);
  if (!to) return;
  const message = { notification: { title, body }, data: { ...data, params: JSON.stringify(data.params) } };
  state.pushMessages = [...state.pushMessages, { to, message }].slice(-maxWaiting);
}

/** Gives a phone its messages, once. A phone's token contains the address at which it asks for them. */
export function takePushMessages(state: State, endpoint: string) {
  const isOwn = ({ to }: PushMessage) => to.includes(`${endpoint}"`);
  const own = state.pushMessages.filter(isOwn);
  if (own.length) state.pushMessages = state.pushMessages.filter((each) => !isOwn(each));
  return own.map(({ message }) => message);
}

export const isPushAction = (text: string): text is PushAction['action'] => Object.hasOwn(examples, text);

/** Sends an example of this kind to all phones, and returns how many there are. */
export function sendExample(state: State, action: PushAction['action']) {
  const reached = state.users.filter(tokenOf);
  for (const person of reached) notifyPhone(state, person, examples[action](person));
  return reached.length;
}

const examples: Record<PushAction['action'], (person: User) => Notification> = {
  AUTO_BILL_PAYMENT: () => ({
    title: 'پرداخت خودکار قبض',
    body: 'قبض آب خانه، ۸۵۰٬۰۰۰ ریال، از کیف پول شما پرداخت شد.',
    data: {
      action: 'AUTO_BILL_PAYMENT',
      params: {
        amount: 850_000,
        date: Date.now(),
        source: { transferSourceType: 'WALLET' },
        destination: {
          transferDestination: '1234567890123',
          transferDestinationType: 'WATER_BILL',
          destinationOwnerName: 'خانه',
          transferType: 'BILL_PAYMENT',
        },
        trackingNumber: '481516234200',
      },
    },
  }),
  NOTIFY_WITHDRAWAL_REQUEST_STATUS: ({ nationalId }) => ({
    title: 'برداشت از اعتبار',
    body: '۲۰٬۰۰۰٬۰۰۰ ریال از اعتبار شما به سپرده‌تان واریز شد.',
    data: {
      action: 'NOTIFY_WITHDRAWAL_REQUEST_STATUS',
      params: {
        amount: 20_000_000,
        transactionDate: Date.now(),
        source: 101,
        trackingNumber: '481516234201',
        destination: newDeposits(nationalId, bankById(3)!, () => 0)[0]!.number,
        destinationBankId: 3,
      },
    },
  }),
};
