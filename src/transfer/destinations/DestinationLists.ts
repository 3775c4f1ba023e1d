import { makeAutoObservable } from 'mobx';
import { type ContactInfo, Contacts } from '@/model/Contacts';
import { Load } from '@/model/Load';
import { User } from '@/model/User';
import { searchable } from '@/model/searchable';
import { loadMyselfList } from '@/accounts/sources/loadMyselfList';

/** The lists of the destination chooser in the order of their chips. */
const kinds = ['CARD', 'DEPOSIT', 'IBAN', 'MYSELF'] as const;
export type DestinationKind = (typeof kinds)[number];

/** Whom the person can send money to: saved destinations by kind, and the own accounts. */
export class DestinationLists {
  readonly saved = Contacts.getInstance().list;
  readonly own = new Load(() => loadMyselfList(() => User.getInstance().displayName()));
  private wanted: DestinationKind | undefined;

  constructor(
    private readonly hasMyself = false,
    /** The person chooses where they are to be paid: to an own account, or a saved card or IBAN. */
    private readonly isForReceiving = false,
  ) {
    if (isForReceiving) this.wanted = 'MYSELF';
    makeAutoObservable<this, 'hasMyself' | 'isForReceiving'>(
      this,
      { hasMyself: false, isForReceiving: false },
      { autoBind: true },
    );
    Contacts.getInstance().initMyself();
  }

  /** There is nothing to show yet. Lists that load again after a change stay in sight. */
  get isLoading() {
    const loads = this.hasMyself ? [this.saved, this.own] : [this.saved];
    return loads.some(({ state, value }) => !value && state !== 'failed');
  }

  get kinds(): DestinationKind[] {
    if (this.isForReceiving) return ['CARD', 'IBAN', 'MYSELF'];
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
    void this.saved.refresh();
    if (this.hasMyself) void this.own.refresh();
  }

  /** Loads the saved destinations after one was changed, and shows its list. */
  reload(changed: ContactInfo) {
    this.wanted = changed.type as DestinationKind;
    return this.saved.refresh();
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

  get isSearching() {
    return Contacts.getInstance().searchValue !== '';
  }

  /** Filters the saved destinations and the own accounts. */
  search(text: string) {
    const contacts = Contacts.getInstance();
    contacts.searchValue = searchable(text);
    contacts.initMyself().filter = searchable(text);
  }
}
