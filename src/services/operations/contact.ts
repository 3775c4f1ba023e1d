/*
 * Reads and changes the address book. Reading and removing send no body, even where the method is
 * a POST. Saving and editing send their whole argument, and an id named at the end of the call is
 * also put into the address.
 */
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

/**
 * One entry to save. `bankId` has to be given even when there is none, as null.
 */
export interface ContactInfoRequest {
  title: string;
  valueDto: ContactValue;
  bankId: number | null;
}

/**
 * Calling `edit` with contactId 7 goes to "/api/contact/7", and the 7 stays in the body beside the
 * name, because `send` doesn't take path fields out.
 */
export const ContactApi = {
  list: ask(contactEndpoints.list)<void, { contactsDto: ContactAnswer[] }>({ contactsDto: [{ contactsInfo: [] }] }),
  infoList: ask(contactEndpoints.infoList)<void, void>(),
  save: send(contactEndpoints.save)<{ name: string; contactsInfo: ContactInfoRequest[] }, { id: number }>(),
  saveInfo: send(contactEndpoints.saveInfo)<ContactInfoRequest & { contactId: number }, void>('contactId'),
  update: send(contactEndpoints.update)<ContactInfoRequest & { contactId: number }, void>('contactId'),
  removeInfo: ask(contactEndpoints.removeInfo)<{ contactInfoId: number }, void>('contactInfoId'),
  edit: send(contactEndpoints.edit)<{ contactId: number; name: string }, void>('contactId'),
};
