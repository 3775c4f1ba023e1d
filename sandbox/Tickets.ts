import { randomInt } from 'node:crypto';
import type { State } from './State';
import type { Switches } from './switches';
import { Refusal } from './wire/Refusal';
import type { WrongCodes } from './WrongCodes';

const maxMessages = 200;
const hour = 60 * 60 * 1000;
/** Enough for somebody who mistypes a lot, and too few to flood somebody else's phone. */
const maxSignupCodes = 10;

interface TicketMessage {
  to: string;
  isFor: 'sign-up' | 'payment';
  /** The text above the code in the SMS. */
  text: string;
  length: number;
  /** The phone that asks, where nobody is logged in yet. The code is good for this phone only. */
  deviceUniqueId?: string;
  /** The error code while an earlier code for the same purpose is still good. */
  tooEarly?: string;
  /** The new code takes the place of an earlier one for the same purpose. */
  endsEarlier?: boolean;
}

/**
 * Codes that confirm one thing and are good for a short time. The purpose of a code is a text with all details of what
 * it confirms, such as amount and receiver. Wrong codes are counted for the number to which the right one was sent: to name
 * another national id, amount or receiver gives no more guesses, nor does asking again or from another phone.
 */
export class Tickets {
  constructor(
    private readonly state: State,
    private readonly switches: Switches,
    private readonly wrongCodes: WrongCodes,
  ) {}

  /** Gives the number of seconds for which the code is good. Without a counter it must be too long to be guessed. */
  issue(
    purpose: string,
    code: string,
    { counter, deviceUniqueId }: { counter?: string; deviceUniqueId?: string } = {},
  ) {
    const seconds = this.switches.now.ticketSeconds;
    const expires = Date.now() + seconds * 1000;
    this.state.tickets = this.state.tickets.filter((ticket) => ticket.expires > Date.now());
    this.state.tickets.push({ purpose, code, counter, deviceUniqueId, expires, isUsed: false });
    return seconds;
  }

  /** Issues a code and sends it by SMS. */
  send(purpose: string, { to, isFor, text, length, deviceUniqueId, tooEarly, endsEarlier }: TicketMessage) {
    const counter = `${isFor} ${to}`;
    this.wrongCodes.assureFew(counter);
    if (endsEarlier) this.state.tickets = this.state.tickets.filter((ticket) => ticket.purpose !== purpose);
    const isLive = this.#live(purpose).some((ticket) => ticket.deviceUniqueId === deviceUniqueId && !ticket.isUsed);
    if (isLive) throw new Refusal(tooEarly ?? 'SendTicketTimeLimitNotExceededException');
    if (isFor === 'sign-up') this.#countSignupCode(to);
    const code = String(randomInt(10 ** length)).padStart(length, '0');
    this.state.messages.unshift({ to, text: `${text}\ncode: ${code}`, at: Date.now() });
    this.state.messages.length = Math.min(this.state.messages.length, maxMessages);
    return this.issue(purpose, code, { counter, deviceUniqueId });
  }

  /** Refuses another code for a number that has got many: anybody can have them sent to any number. */
  #countSignupCode(to: string) {
    const recent = this.state.signupCodes.filter(({ at }) => at > Date.now() - hour);
    if (recent.filter((code) => code.to === to).length >= maxSignupCodes) {
      throw new Refusal('TicketValidationBlockException', 'به این شماره چند کد فرستاده شد. بعدا دوباره امتحان کنید.');
    }
    this.state.signupCodes = [...recent, { to, at: Date.now() }];
  }

  /** Finds a code that is still good, and leaves it so. */
  find(purpose: string, code: string, usedBefore = 'InvalidTicketException', deviceUniqueId?: string) {
    const live = this.#live(purpose);
    const counter = live.at(-1)?.counter;
    if (counter) this.wrongCodes.assureFew(counter);
    const ticket = live.find((each) => each.code === code && each.deviceUniqueId === deviceUniqueId);
    if (ticket?.isUsed) throw new Refusal(usedBefore);
    if (!ticket) {
      if (counter) this.wrongCodes.add(counter);
      throw new Refusal('InvalidTicketException');
    }
    return ticket;
  }

  /** Takes a code, once. */
  use(purpose: string, code: string, deviceUniqueId?: string) {
    const ticket = this.find(purpose, code, undefined, deviceUniqueId);
    ticket.isUsed = true;
    if (ticket.counter) this.wrongCodes.forget(ticket.counter);
  }

  #live(purpose: string) {
    return this.state.tickets.filter((ticket) => ticket.purpose === purpose && ticket.expires > Date.now());
  }
}
