import { makeAutoObservable, observableShallow } from 'mobx';
import { change, i18n, showNotification, StringUtils } from '@/foundation';
import { MOBILE_LENGTH } from '@/kit/fields/typing';
import { showContactsDenied } from '@/kit/showContactsDenied';
import { searchable } from '@/model/searchable';
import { ContactPicker, type PhoneContact } from '@/native';
import { isOnThisPhone } from '../data';
import { isSame, type Person, problemOfNumber } from './Person';

const { mobileDigits } = StringUtils;

/** A second tap that comes sooner belongs to the first one: nobody has read anything in between. */
const doubleTap = 500;

/** A number of the phone's address book as it is shown here. Abroad, numbers have other forms. */
const numberHere = (number: string) => (isOnThisPhone() ? number : mobileDigits(number));

const problemOf = ({ mobileNumber }: Person) => problemOfNumber('mobileText', mobileNumber);

/** Whether one of these people has a number of the contact. */
const isAmong =
  (people: Person[]) =>
  ({ name: nickname, numbers }: PhoneContact) =>
    numbers.some((mobileNumber) => people.some(isSame({ nickname, mobileNumber })));

/** The people of the phone's address book, and those who are typed in, from whom new members are chosen. */
export class MemberSelection {
  contacts: Person[] = [];
  /** The last one first. */
  typed: Person[] = [];
  picked: Person[] = [];
  search = '';
  isLoading = false;
  /** Those whom the person has chosen in the phone's list, and who came without a tick. */
  private unticked: PhoneContact[] = [];
  /** The person has been told who is left out. */
  isWarned = false;
  /** That was only a moment ago. */
  isJustWarned = false;

  /** People who are members already can't be chosen. */
  constructor(private readonly members: Person[]) {
    // The people stay the same objects, or those without a contact would not know themselves again.
    const people = observableShallow;
    makeAutoObservable(this, { contacts: people, typed: people, picked: people }, { autoBind: true });
  }

  /**
   * Opens the phone's own list, which hands over only those whom the person chooses there. Browsers open it only
   * shortly after a tap.
   */
  async readContacts() {
    if (!ContactPicker.isAvailable || this.isLoading) return;
    this.isLoading = true;
    try {
      this.addContacts(await ContactPicker.pick({ multiple: true }));
    } catch {
      showContactsDenied();
    }
    this.stopLoading();
  }

  private stopLoading() {
    this.isLoading = false;
  }

  /** Each number of a contact has a row of its own. A contact with only one that fits is chosen at once. */
  addContacts(contacts: PhoneContact[]) {
    const listed = this.contacts.length;
    for (const contact of contacts) {
      const { name: nickname, numbers } = contact;
      const before = this.contacts.length;
      for (const number of numbers) {
        const person = { nickname, mobileNumber: numberHere(number) };
        const isPossible = isOnThisPhone() || person.mobileNumber.length === MOBILE_LENGTH;
        const isKnown = [...this.members, ...this.typed, ...this.contacts].some(isSame(person));
        if (isPossible && !isKnown) this.contacts.push(person);
      }
      const fitting = this.contacts.slice(before).filter((person) => !problemOf(person));
      if (fitting.length === 1) this.picked.push(...fitting);
      else {
        this.unticked.push(contact);
        this.isWarned = false;
      }
    }
    if (contacts.length && this.contacts.length === listed) this.tellWhyNobody(contacts);
  }

  /** The phone's own list closes as if its choice had been taken over, so people have to hear that it was not. */
  private tellWhyNobody(contacts: PhoneContact[]) {
    const { sorvanik, validation } = i18n;
    if (contacts.some(isAmong([...this.members, ...this.picked]))) {
      showNotification('error', sorvanik.memberAlreadyAdded);
    } else if (!contacts.some(isAmong([...this.typed, ...this.contacts]))) {
      showNotification('error', validation.selectedMobileNumberIsInvalid);
    }
  }

  /** Adds a typed person, already chosen, in place of a contact with the same number. */
  addTyped(person: Person) {
    const isOther = (each: Person) => !isSame(person)(each);
    this.contacts = this.contacts.filter(isOther);
    this.typed = [person, ...this.typed.filter(isOther)];
    this.picked = [person, ...this.picked.filter(isOther)];
  }

  isPicked(person: Person) {
    return this.picked.some(isSame(person));
  }

  toggle(person: Person) {
    const problem = problemOf(person);
    if (this.isPicked(person)) this.picked = this.picked.filter((each) => !isSame(person)(each));
    else if (problem) showNotification('error', problem);
    else this.picked.push(person);
  }

  /** The names of those whom the person has chosen in the phone's list, but neither chosen nor typed a number here. */
  get withoutNumber() {
    const hasNumber = isAmong([...this.members, ...this.picked]);
    const isTyped = ({ name }: PhoneContact) => this.typed.some(({ nickname }) => nickname === name);
    const leftOut = this.unticked.filter((contact) => !hasNumber(contact) && !isTyped(contact));
    return [...new Set(leftOut.flatMap(({ name, numbers }) => name || numbers.slice(0, 1).map(numberHere)))];
  }

  /** Returns whether the choice is complete. If somebody would be left out, the person is told first, and may go on then. */
  confirm() {
    if (this.isJustWarned) return false;
    if (this.isWarned || !this.withoutNumber.length) return true;
    this.isWarned = true;
    this.isJustWarned = true;
    setTimeout(() => change<MemberSelection>(this, { isJustWarned: false }), doubleTap);
    return false;
  }

  setSearch(text: string) {
    this.search = text;
  }

  /** The people that the search finds, under the first letters of their names. Typed ones stand on top. */
  get sections(): Section[] {
    const wanted = searchable(this.search).trim().toLowerCase();
    const isFound = ({ nickname }: Person) => searchable(nickname).toLowerCase().includes(wanted);
    const typed = this.typed.filter(isFound);
    return [
      ...(typed.length ? [{ title: '', people: typed }] : []),
      ...groupAndSortContacts(this.contacts.filter(isFound)),
    ];
  }
}

interface Section {
  title: string;
  people: Person[];
}

const { compare } = new Intl.Collator('fa', { sensitivity: 'base' });

/** Persian names come first, then Latin ones, then those that begin with a digit, then all others. */
const alphabets = [/^[\u0600-\u06FF]/, /^[A-Z]/, /^\d/, /^/];

/** People in sections by the first letters of their names. */
export function groupAndSortContacts(people: Person[]): Section[] {
  const sections = new Map<string, Person[]>();
  for (const person of people) {
    const first = person.nickname.trim().slice(0, 1);
    const title = /[\u0600-\u06FF\dA-Za-z]/.test(first) ? first.toUpperCase() : '#';
    sections.set(title, [...(sections.get(title) ?? []), person]);
  }
  const rank = (title: string) => alphabets.findIndex((letters) => letters.test(title));
  return [...sections]
    .map(([title, ofLetter]) => ({
      title,
      people: ofLetter.toSorted((one, other) => compare(one.nickname, other.nickname)),
    }))
    .toSorted((one, other) => rank(one.title) - rank(other.title) || compare(one.title, other.title));
}
