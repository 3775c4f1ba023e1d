import type { PushAction } from '@/services/operations/notification';
import type { State, User } from './State';

interface Notification {
  title: string;
  body: string;
  /** What a tap on the notification opens: the receipt of this payment. */
  data: PushAction;
}

const maxWaiting = 20;

/**
 * Tells a person's phone something, also when the app is closed. Nothing is sent to people whose phone has not registered
 * for notifications. As with all changes of the state, the caller saves it if it is no operation of the API.
 */
export function notifyPhone(state: State, person: User, { title, body, data }: Notification) {
  const to = person.devices.find(({ id }) => id === person.deviceId)?.notificationToken;
  if (!to) return;
  const message = { notification: { title, body }, data: { ...data, params: JSON.stringify(data.params) } };
  state.pushMessages = [...state.pushMessages, { to, message }].slice(-maxWaiting);
}
