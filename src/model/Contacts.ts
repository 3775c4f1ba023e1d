import { makeAutoObservable } from 'mobx';
import { change, Const, i18n, StringUtils } from '@/foundation';
import { type ContactInfoAnswer, Services, cleaned } from '@/services';
import type { Balances } from './Balances';
import type { Bank } from './Bank';
import type { BankInfoRow } from './BANKS_INFO';
import { Banks } from './Banks';
import { type SourceRecordType, names } from './Enumerations';
import { Load } from './Load';
import { matches } from './matches';
import { normalised, searchable } from './searchable';
import { forget, instanceOf } from './stores';
import { User } from './User';

export const ContactTypeNames = names('CARD', 'DEPOSIT', 'IBAN', 'MYSELF', 'CREDIT');
export type ContactTypeNames = keyof typeof ContactTypeNames;

/** One destination of a transfer: a card, deposit number or IBAN. */
export class ContactInfo {
  /** The saved contact that it belongs to. */
  contactId?: number;
  id?: number;
  title?: string;
  /** The card number, deposit number or IBAN; for other kinds of sources a text to show. */
  value?: string;
  type?: ContactTypeNames | SourceRecordType;
  bank?: Bank | BankInfoRow;
  /** For own deposits: switched on in the app. */
  enabled?: boolean;

  constructor(init: Pick<ContactInfo, 'contactId' | 'id' | 'title' | 'value' | 'type' | 'bank'> = {}) {
    this.contactId = init.contactId;
    this.id = init.id;
    this.title = init.title;
    this.value = init.value;
    this.type = init.type;
    this.bank = init.bank;
  }

  getFormattedValue() {
    const { value = '' } = this;
    if (this.type === 'CARD') return StringUtils.formatValue(StringUtils.cardMaskNumber(value), Const.panFormat);
    if (this.type === 'IBAN') return StringUtils.formatValue(value, Const.ibanIRFormat);
    return value;
  }

  /**
   * The title, unless it only repeats the bank's name: then the saved contact's name,
   * without the word for the kind of number that may stand in it.
   */
  getTitleWithName(wholeName = false) {
    const { title = '', bank } = this;
    if (title !== (bank?.name ?? '')) return title;
    const kind = (i18n.general as Partial<Record<string, string>>)[this.type?.toLowerCase() ?? ''] ?? '';
    const contact = this.findContact();
    if (!contact) return (bank ? [kind, bank.name, title] : [kind, title]).join(' ');
    return wholeName ? contact.name : contact.name.replaceAll(kind, '');
  }

  getParentName() {
    return this.findContact()?.name ?? this.title;
  }

  private findContact() {
    return Contacts.getInstance().getById(this.contactId);
  }
}

/** One of the user's own sources: a deposit, a card, a credit line, the wallet or a payment gateway. */
export class MyselfContactInfo extends ContactInfo {
  balances?: Pick<Balances, 'withdrawalBalance'> & Partial<Balances>;
  depositNumber?: string;
  iban?: string;
  /** For a credit line the company's id. */
  depositId?: number;
  /** One of `WithdrawTypeEnum`. */
  withdrawType?: string;
  /** One of `DepositStatusEnum`. */
  status?: string;
  depositGroupType?: string;
  referenceCif?: string;
  referenceCustomerName?: string;
  expireDateCard?: string;
  bankId?: number;
  /** For a deposit: its first card. */
  pan?: string;
  nickname?: string;
  /** A second label: the kind of deposit, wallet or gateway. */
  name?: string;
  isDefault = false;
}

/** A name under which the user keeps destinations, or the user with the own sources. */
export class Contact {
  contactsInfo: ContactInfo[] = [];
  /** The own sources, whatever is searched for. */
  allMyselfContactsInfo: MyselfContactInfo[] = [];
  /** Search text of the own sources. */
  filter = '';

  constructor(
    public id: number | null,
    public name: string,
  ) {
    makeAutoObservable(this);
  }

  /** The own sources that the search text finds. */
  get myselfContactsInfo() {
    const { filter } = this;
    if (!filter) return this.allMyselfContactsInfo;
    return this.allMyselfContactsInfo.filter((info) =>
      [info.iban, info.depositNumber, info.value, info.getTitleWithName()].some((text) =>
        searchable(text).includes(filter),
      ),
    );
  }

  set myselfContactsInfo(list) {
    this.allMyselfContactsInfo = list;
  }

  setContactsInfo(contactId: number, rows: ContactInfoAnswer[]) {
    const infos = rows.map(({ id, title, bankId, valueDto: { pan, depositNumber, iban } }) => {
      const type = pan ? 'CARD' : depositNumber ? 'DEPOSIT' : 'IBAN';
      const value = pan || depositNumber || iban || undefined;
      return new ContactInfo({ contactId, id, title, value, type, bank: Banks.getInstance().getBankById(bankId) });
    });
    this.contactsInfo.splice(0, this.contactsInfo.length, ...infos);
  }

  static removeContactInfo(id: number, list: ContactInfo[] = []) {
    return list.filter((info) => info.id !== id);
  }
}

/** The user's address book and own sources. */
export class Contacts {
  contacts: Contact[] = [];
  /** Holds the own sources; made when first needed. */
  myself: Contact | null = null;
  /** The address book has been asked for. */
  hasLoaded = false;
  searchValue = '';
  /** The server's address book. */
  readonly list = new Load(
    () => Services.contact.list().finally(() => change<Contacts>(this, { hasLoaded: true })),
    ({ contactsDto }) => {
      const contacts = contactsDto.map(({ id, name, contactsInfo }) => {
        const contact = new Contact(id, name);
        contact.setContactsInfo(id, contactsInfo);
        return contact;
      });
      this.setContacts(contacts);
      return this.contacts;
    },
  );

  constructor() {
    makeAutoObservable(this, { list: false }, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(Contacts);
  }

  destroy() {
    forget(Contacts);
  }

  setContacts(list: Contact[]) {
    this.contacts.splice(0, this.contacts.length, ...list);
  }

  getById(id: number | undefined) {
    return this.contacts.find((contact) => contact.id === id);
  }

  /** The bank writes a name as its owner does, the address book as it was sent there. */
  getByName(name: string) {
    const kept = (each: string) => normalised(cleaned(each)).trim();
    return this.contacts.find((contact) => kept(contact.name) === kept(name));
  }

  /** The saved destinations that equal the filter's fields and that the search text finds. */
  getContacts(filter?: Partial<ContactInfo>) {
    const { searchValue } = this;
    const infos = this.contacts.flatMap((contact) => contact.contactsInfo.filter((info) => matches(info, filter)));
    if (!searchValue) return infos;
    return infos.filter(
      (info) => info.value?.includes(searchValue) || searchable(info.getTitleWithName()).includes(searchValue),
    );
  }

  initMyself() {
    this.myself ??= new Contact(null, User.getInstance().displayName() ?? '');
    return this.myself;
  }

  /** The own sources that the search text finds. */
  getMyselfContactsInfo() {
    return this.initMyself().myselfContactsInfo;
  }

  /** All own sources: what a changed list for `setMyselfInfo` starts from. */
  getAllMyselfContactsInfo() {
    return this.initMyself().allMyselfContactsInfo;
  }

  setMyselfInfo(list: MyselfContactInfo[]) {
    this.initMyself().myselfContactsInfo = list;
  }

  static removeContactsContactInfo(id: number, contactId: number) {
    const store = Contacts.getInstance();
    const contact = store.getById(contactId);
    if (contact) contact.contactsInfo = Contact.removeContactInfo(id, contact.contactsInfo);
  }
}
