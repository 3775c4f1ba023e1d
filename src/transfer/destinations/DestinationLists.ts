import { makeAutoObservable } from 'mobx';
import { type ContactInfo, Contacts } from '@/model/Contacts';
import { User } from '@/model/User';
import { searchable } from '@/model/searchable';
import { loadMyselfList } from '@/payment/sources/loadMyselfList';
import { loadContacts } from './loadContacts';

/** The lists of the destination chooser in the order of their chips. */
const kinds = ['CARD', 'DEPOSIT', 'IBAN', 'MYSELF'] as const;
export type DestinationKind = (typeof kinds)[number];

/** How far one of the two loads is. */
type Progress = 'loading' | 'loaded' | 'failed';

/** Whom the person can send money to: saved destinations by kind, and the own accounts. */
export class DestinationLists {
  saved: Progress = 'loading';
  own: Progress = 'loading';
  private wanted: DestinationKind | undefined;

  constructor(private readonly hasMyself = false) {
    makeAutoObservable<this, 'hasMyself'>(this, { hasMyself: false }, { autoBind: true });
    Contacts.getInstance().initMyself();
  }

  get isLoading() {
    return this.saved === 'loading' || this.own === 'loading';
  }

  get kinds(): DestinationKind[] {
    const infos = Contacts.getInstance().contacts.flatMap(({ contactsInfo }) => contactsInfo);
    return kinds.filter((kind) => (kind === 'MYSELF' ? this.hasMyself : infos.some(({ type }) => type === kind)));
  }

  /** The list that is shown: the wanted one while it has something, else the first. */
  get current(): DestinationKind | undefined {
    return this.kinds.find((kind) => kind === this.wanted) ?? this.kinds[0];
  }

  show(kind: DestinationKind) {
    this.wanted = kind;
  }

  load() {
    void this.loadSaved();
    if (this.hasMyself) void this.loadOwn();
    else this.own = 'loaded';
  }

  /** Also after a change, which then shows the list of the changed destination. */
  async loadSaved(changed?: ContactInfo) {
    this.saved = 'loading';
    if (changed) this.wanted = changed.type as DestinationKind;
    const saved = await outcomeOf(loadContacts());
    this.saved = saved;
  }

  async loadOwn() {
    this.own = 'loading';
    const own = await outcomeOf(loadMyselfList(() => User.getInstance().displayName()));
    this.own = own;
  }

  /** Own deposits that are switched off are left out; own cards stay whatever their deposit. */
  get ownAccounts() {
    const records = Contacts.getInstance().getMyselfContactsInfo();
    return {
      cards: records.filter(({ type }) => type === 'CARD'),
      deposits: records.filter(({ type, enabled }) => type === 'DEPOSIT' && enabled),
    };
  }

  savedOf(type: Exclude<DestinationKind, 'MYSELF'>) {
    return Contacts.getInstance().getContacts({ type });
  }

  /** The stores filter their lists by it, in the letters and digits that they hold. */
  search(text: string) {
    const contacts = Contacts.getInstance();
    contacts.searchValue = searchable(text);
    contacts.initMyself().filter = searchable(text);
  }
}

const outcomeOf = (load: Promise<unknown>): Promise<Progress> =>
  load.then(
    () => 'loaded',
    () => 'failed',
  );
