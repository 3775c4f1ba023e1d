import { makeAutoObservable } from 'mobx';
import { change, ClipboardUtils, Const } from '@/foundation';
import { findIban, typedNumber } from '@/kit/fields/typedNumber';
import { BANKS_INFO, type BankInfoRow, DEFAULT_BANK } from '@/model/BANKS_INFO';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { ContactInfo } from '@/model/Contacts';
import type { DestinationTypeNames } from '@/model/Enumerations';
import { fullName } from '@/model/fullName';
import { numberProblem, ownerOf } from '../ownerOf';
import { depositParts } from './depositParts';

/** Deposit numbers differ in length: the owner is asked for after this many milliseconds without typing. */
export const TYPING_PAUSE = 500;

/** Cards and IBANs: how many digits they have, how they are found in a text, and which bank they are of. */
const numbers = {
  CARD: {
    length: Const.maxCardLength,
    find: ClipboardUtils.getCardFromString,
    bankOf: (digits: string) => Banks.getInstance().getBankByPan(digits) ?? undefined,
  },
  IBAN: {
    length: Const.maxIbanLength,
    find: findIban,
    bankOf: (digits: string) => (digits.length > 4 ? Banks.getInstance().getBankByIban(digits) : undefined),
  },
};

/** A destination while it is being entered: its number, its bank, and who owns it. */
export class NewDestination {
  kind: DestinationTypeNames = 'CARD';
  /** Of a card or an IBAN, without its "IR". */
  digits = '';
  /** Of a deposit number, as its bank prints it. */
  parts: string[] = [];
  chosenBank: Bank | undefined;
  state: 'typing' | 'asking' | 'found' | 'failed' = 'typing';
  /**
   * The number with its owner's name as title, or without a title if the owner couldn't be found out. A number that the
   * server finds wrong is none.
   */
  contact: ContactInfo | undefined;
  /** What the server finds wrong with the number. */
  problem: string | undefined;
  saveAsContact = false;
  private pause: ReturnType<typeof setTimeout> | undefined;
  private clipboard: string | undefined;
  /** Counts the questions: only the answer to the newest one is used. */
  private question = 0;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get bank(): Bank | BankInfoRow | undefined {
    return this.kind === 'DEPOSIT' ? this.chosenBank : numbers[this.kind].bankOf(this.digits);
  }

  /** How the chosen bank writes its deposit numbers. */
  get depositFormat() {
    return BANKS_INFO.find(({ id }) => id === this.chosenBank?.id) ?? DEFAULT_BANK;
  }

  get depositNumber() {
    const { depositNumberParts, separator } = this.depositFormat;
    return depositNumberParts.map((_, index) => this.parts[index] ?? '').join(separator);
  }

  /** Each part holds something. One that was typed for another bank can be too long for this one. */
  get isDepositComplete() {
    return this.depositFormat.depositNumberParts.every(({ maxLength }, index) => {
      const { length } = this.parts[index] ?? '';
      return length > 0 && length <= maxLength;
    });
  }

  show(kind: DestinationTypeNames) {
    this.forget();
    change<NewDestination>(this, { kind, digits: '', parts: [], chosenBank: undefined });
    this.clipboard = undefined;
  }

  /** Makes sure that a late answer changes nothing any more. */
  stop() {
    clearTimeout(this.pause);
    this.question++;
  }

  forget() {
    this.stop();
    change<NewDestination>(this, { state: 'typing', contact: undefined, problem: undefined, saveAsContact: false });
  }

  /** Takes typed digits, or the one number in a longer text that was pasted. */
  type(text: string) {
    if (this.kind === 'DEPOSIT') return;
    const { length, find } = numbers[this.kind];
    const digits = typedNumber(text, length, find);
    if (digits === undefined || digits === this.digits) return;
    this.forget();
    this.digits = digits;
    if (digits.length === length) void this.ask();
  }

  /** Goes on with an IBAN that was pasted among the cards. */
  pasteIban(text: string) {
    const { length, find } = numbers.IBAN;
    const digits = typedNumber(text, length, find);
    if (digits?.length !== length) return;
    this.show('IBAN');
    this.type(digits);
  }

  /** Fills in a copied number: each copied text only once, and a card number only into an empty field. */
  async readClipboard() {
    const { kind } = this;
    const text = await ClipboardUtils.get();
    if (kind === 'DEPOSIT' || kind !== this.kind || text === this.clipboard) return;
    this.clipboard = text;
    const found = numbers[kind].find(text);
    if (found && (kind === 'IBAN' || !this.digits)) this.type(found);
  }

  chooseBank(bank: Bank) {
    this.forget();
    this.chosenBank = bank;
  }

  /** The owner of a complete number is asked for at once, that of one which may go on after a pause. */
  changePart(index: number, text: string) {
    this.forget();
    this.parts[index] = text;
    const { depositNumberParts } = this.depositFormat;
    if (index < depositNumberParts.length - 1 || !this.isDepositComplete) return;
    if (text.length === depositNumberParts[index]!.maxLength) void this.ask();
    else this.pause = setTimeout(() => void this.ask(), TYPING_PAUSE);
  }

  /** Takes a whole deposit number that was pasted into one of the parts. Returns whether it fits. */
  pasteDeposit(text: string) {
    const lengths = this.depositFormat.depositNumberParts.map(({ maxLength }) => maxLength);
    const parts = depositParts(text, lengths);
    if (!parts) return false;
    this.forget();
    this.parts = parts;
    void this.ask();
    return true;
  }

  async ask() {
    this.forget();
    const { kind: type, bank } = this;
    const value = { CARD: this.digits, IBAN: `IR${this.digits}`, DEPOSIT: this.depositNumber }[type];
    const contact = new ContactInfo({ type, value, ...(bank && { bank }) });
    const { question } = this;
    this.state = 'asking';
    try {
      const owner = await ownerOf(contact);
      if (question !== this.question) return;
      contact.title = fullName(owner);
      change<NewDestination>(this, { state: 'found', contact, saveAsContact: true });
    } catch (failure) {
      if (question !== this.question) return;
      const problem = numberProblem(failure);
      change<NewDestination>(this, { state: 'failed', problem, contact: problem ? undefined : contact });
    }
  }
}
