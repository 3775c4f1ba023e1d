import { makeAutoObservable } from 'mobx';
import { Services, type ThirdPartyClient } from '@/services';
import { forget, instanceOf } from './stores';

/** The outside services that can be a transaction's source or destination. */
export class ThirdPartyClients {
  clients: ThirdPartyClient[] = [];

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(ThirdPartyClients);
  }

  destroy() {
    forget(ThirdPartyClients);
  }

  /** Transactions carry the id as a text. */
  getClientById(id: number | string) {
    return this.clients.find((client) => String(client.id) === String(id));
  }
}

/** The server's answer with the clients, or null when it can't be had. */
export const getThirdPartyClients = () => Services.thirdParty.getAllClients().catch(() => null);
