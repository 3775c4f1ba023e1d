import { partners as clients } from '../country/partners';
import type { Api } from '../wire/Api';

/** Companies whose services the app offers. */
export function partners(api: Api) {
  api.user('GET /api/app-third-party/clients', {}, () => ({ clients }));
  api.user('GET /api/widget', {}, () => ({ widgets: [] }));
}
