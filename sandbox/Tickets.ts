import { randomInt } from 'node:crypto';
import type { State } from './State';
import type { Switches } from './switches';
import { Refusal } from './wire/Refusal';

const maxWrongCodes = 5;
const blockedFor = 60 * 60 * 1000;
const maxMessages = 200;

interface TicketMessage {
  to: string;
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
 * it confirms, such as amount and receiver. Wrong codes are counted by purpose alone, over an hour: asking for a new code
 * or from another phone gives no more guesses.
 */
export class Tickets {
  constructor(
    private readonly state: State,
    private readonly switches: Switches,
  ) {}

  /** Gives the number of seconds for which the code is good. */
  issue(purpose: string, code: string, deviceUniqueId?: string) {
    const seconds = this.switches.now.ticketSeconds;
    this.state.tickets = this.state.tickets.filter((ticket) => ticket.expires > Date.now());
    this.state.tickets.push({ purpose, code, deviceUniqueId, expires: Date.now() + seconds * 1000, isUsed: false });
    return seconds;
  }

  /** Issues a code and sends it by SMS. */
  send(purpose: string, { to, text, length, deviceUniqueId, tooEarly, endsEarlier }: TicketMessage) {
    this.#assureFewWrongCodes(purpose);
    if (endsEarlier) this.state.tickets = this.state.tickets.filter((ticket) => ticket.purpose !== purpose);
    const isLive = this.#live(purpose).some((ticket) => ticket.deviceUniqueId === deviceUniqueId && !ticket.isUsed);
    if (isLive) throw new Refusal(tooEarly ?? 'SendTicketTimeLimitNotExceededException');
    const code = String(randomInt(10 ** length)).padStart(length, '0');
    this.state.messages.unshift({ to, text: `${text}\ncode: ${code}`, at: Date.now() });
    this.state.messages.length = Math.min(this.state.messages.length, maxMessages);
    return this.issue(purpose, code, deviceUniqueId);
  }

  /** Finds a code that is still good, and leaves it so. */
  find(purpose: string, code: string, usedBefore = 'InvalidTicketException', deviceUniqueId?: string) {
    this.#assureFewWrongCodes(purpose);
    const live = this.#live(purpose);
    const ticket = live.find((each) => each.code === code && each.deviceUniqueId === deviceUniqueId);
    if (ticket?.isUsed) throw new Refusal(usedBefore);
    if (!ticket) {
      if (live.length) this.state.wrongCodes.push({ purpose, at: Date.now() });
      throw new Refusal('InvalidTicketException');
    }
    return ticket;
  }

  /** Takes a code, once. */
  use(purpose: string, code: string, deviceUniqueId?: string) {
    this.find(purpose, code, undefined, deviceUniqueId).isUsed = true;
    this.state.wrongCodes = this.state.wrongCodes.filter((wrong) => wrong.purpose !== purpose);
  }

  #live(purpose: string) {
    return this.state.tickets.filter((ticket) => ticket.purpose === purpose && ticket.expires > Date.now());
  }

  #assureFewWrongCodes(purpose: string) {
    this.state.wrongCodes = this.state.wrongCodes.filter(({ at }) => at > Date.now() - blockedFor);
    const count = this.state.wrongCodes.filter((wrong) => wrong.purpose === purpose).length;
    if (count >= maxWrongCodes) throw new Refusal('TicketValidationBlockException');
  }
}
