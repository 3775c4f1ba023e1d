/*
 * Lists the partners and gives the address of a partner's page, all under the one address that the
 * sandbox was given.
 */
import { partners as clients } from '../country/partners';
import type { Api, Sandbox } from '../wire/Api';
import { flag, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/** Companies whose services the app offers. Each has a page on the partners' own server. */
export function partners(api: Api, { partnersAddress: url }: Sandbox) {
  api.user('GET /api/app-third-party/clients', {}, () => ({ clients: [...clients] }));

  api.user('GET /api/widget', {}, () => ({
    widgets: clients.map(({ id, title, logo }) => ({ id, title, logo, url })),
  }));

  api.user(
    'POST /api/widget/:id/url',
    { fields: { id: whole, isDarkTheme: flag } },
    ({ data: { id, isDarkTheme } }) => {
      // An unknown id is refused, so no address is built for it. Id 7 with the dark theme ends in
      // /services/7/dark.
      if (!clients.some((client) => client.id === id)) throw new Refusal('EntityNotFoundException');
      return { widgetUrl: `${url}/services/${id}${isDarkTheme ? '/dark' : ''}` };
    },
  );
}
