import type { Api } from '../wire/Api';
import { text } from '../wire/fields';

/** Phones that want to hear of payments. */
export function notifications(api: Api) {
  api.user('POST /api/notification/register', { fields: { notificationToken: text } }, ({ device, data }) => {
    device.notificationToken = data.notificationToken;
  });
}
