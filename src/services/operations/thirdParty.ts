import { get } from '../endpoint';
import { send } from '../operation';

export const thirdPartyEndpoints = {
  getAllClients: get('/api/app-third-party/clients'),
};

export const thirdParty = {
  getAllClients: send<object | undefined, { clients: Record<string, unknown>[] }>(thirdPartyEndpoints.getAllClients),
};
