import { makeAutoObservable } from 'mobx';
import { StringUtils, change } from '@/foundation';
import { Banks } from '@/model/Banks';
import { ContactInfo, Contacts } from '@/model/Contacts';
import { Sending } from '@/model/Sending';
import { fullName } from '@/model/fullName';
import type { FoundNumber } from '@/native';
import { ownerOf } from '../../ownerOf';
import { addToContacts } from '../savedDestinations';

/** A number that was found in a picture, and its owner. */
export class ScannedDestination {
  readonly type: FoundNumber['type'];
  readonly contact: ContactInfo;
  state: 'asking' | 'found' | 'failed' = 'asking';
  isSelected = false;

  constructor(
    { type, text }: FoundNumber,
    /** The person wants this one: they have corrected it, or asked for its owner again. */
    public isWanted = false,
  ) {
    this.type = type;
    const banks = Banks.getInstance();
    const bank = type === 'CARD' ? banks.getBankByPan(text) : banks.getBankByIban(text.slice(2));
    this.contact = new ContactInfo({ type, value: text, ...(bank && { bank }) });
    makeAutoObservable(this, { type: false, contact: false });
    void this.ask();
  }

  askAgain() {
    this.isWanted = true;
    void this.ask();
  }

  private async ask() {
    this.state = 'asking';
    try {
      this.contact.title = fullName(await ownerOf(this.contact));
      change<ScannedDestination>(this, { state: 'found', isSelected: true });
    } catch {
      this.state = 'failed';
    }
  }

  toggle() {
    this.isSelected = !this.isSelected;
  }
}

/** The numbers that were found in pictures, until they are saved. */
export class ScannedDestinations {
  items: ScannedDestination[];
  /** Saves what is selected. What isn't saved stays in the list, and no number is saved twice. */
  readonly saving = new Sending(() => this.save(), { mayRepeat: true });

  constructor(numbers: FoundNumber[]) {
    this.items = numbers.map((number) => new ScannedDestination(number));
    makeAutoObservable(this, { saving: false }, { autoBind: true });
  }

  /** The numbers whose owners are being looked up. */
  get asking() {
    return this.items.filter(({ state }) => state === 'asking');
  }

  /**
   * Nothing can be added yet: nothing is selected so far, or the owner of a number which the person wants isn't known.
   * One slow bank doesn't hold up the numbers of the others.
   */
  get isWaiting() {
    return this.asking.some(({ isWanted }) => isWanted) || (this.asking.length > 0 && !this.selected.length);
  }

  get selected() {
    return this.items.filter(({ isSelected }) => isSelected);
  }

  remove(item: ScannedDestination) {
    this.items = this.items.filter((other) => other !== item);
  }

  /** Puts a number in the place of one that was misread. */
  correct(item: ScannedDestination, text: string) {
    const isListed = this.items.some((other) => other !== item && other.contact.value === text);
    if (isListed) this.remove(item);
    else this.items[this.items.indexOf(item)] = new ScannedDestination({ type: item.type, text }, true);
  }

  private async save() {
    const failures: unknown[] = [];
    const owners = new Map<string, ScannedDestination[]>();
    for (const item of this.selected) {
      // Banks write the same letters in two ways.
      const name = StringUtils.convertToPersianString(item.contact.title ?? '');
      owners.set(name, [...(owners.get(name) ?? []), item]);
    }
    const saveAll = async (items: ScannedDestination[]) => {
      for (const item of items) {
        try {
          await addToContacts(item.contact);
          this.remove(item);
        } catch (failure) {
          failures.push(failure);
        }
      }
    };
    await Promise.all(Array.from(owners.values(), saveAll));
    await Contacts.getInstance().list.refresh();
    if (failures.length) throw failures[0];
  }
}
