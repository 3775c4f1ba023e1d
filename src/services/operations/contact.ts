import { patch, post, remove } from '../endpoint';
import { ask, send } from '../operation';

export const contactEndpoints = {
  list: post('/api/contact/filter'),
  infoList: post('/api/contact/info/filter'),
  save: post('/api/contact'),
  saveInfo: post('/api/contact/{0}/info'),
  update: patch('/api/contact/info/{0}'),
  removeInfo: remove('/api/contact/info/{0}'),
  edit: patch('/api/contact/{0}'),
};

export interface ContactValue {
  depositNumber?: string;
  iban?: string;
  pan?: string;
}

export interface ContactInfoAnswer {
  id: number;
  title?: string;
  bankId?: number;
  valueDto: ContactValue;
}

/** A person of the address book with their cards, deposits and IBANs. */
export interface ContactAnswer {
  id: number;
  name: string;
  contactsInfo: ContactInfoAnswer[];
}

export interface ContactInfoRequest {
  title: string;
  valueDto: ContactValue;
  bankId: number | null;
}

export const ContactApi = {
  list: ask<void, { contactsDto: ContactAnswer[] }>(contactEndpoints.list, { contactsDto: [{ contactsInfo: [] }] }),
  infoList: ask<void, void>(contactEndpoints.infoList),
  save: send<{ name: string; contactsInfo: ContactInfoRequest[] }, { id: number }>(contactEndpoints.save),
  saveInfo: send<ContactInfoRequest & { contactId: number }, void>(contactEndpoints.saveInfo, 'contactId'),
  update: send<ContactInfoRequest & { contactId: number }, void>(contactEndpoints.update, 'contactId'),
  removeInfo: ask<{ contactInfoId: number }, void>(contactEndpoints.removeInfo, 'contactInfoId'),
  edit: send<{ contactId: number; name: string }, void>(contactEndpoints.edit, 'contactId'),
};
