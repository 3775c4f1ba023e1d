import { get } from '../endpoint';
import { ask } from '../operation';

export const thirdPartyEndpoints = {
  getAllClients: get('/api/app-third-party/clients'),
};

/** An outside service that takes part in transactions. */
export interface ThirdPartyClient {
  id: number | string;
  title: string;
  /** PNG pictures in base64. */
  logo: string;
  darkLogo: string;
}

export const ThirdPartyApi = {
  getAllClients: ask(thirdPartyEndpoints.getAllClients)<void, { clients: ThirdPartyClient[] }>({ clients: [] }),
};
