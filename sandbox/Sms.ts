import { randomInt } from 'node:crypto';
import type { State } from './State';
import type { Switches } from './switches';
import { Refusal } from './wire/Refusal';

const maxFailures = 5;
const maxMessages = 200;

interface TicketRequest {
  /** What the code will confirm, in all its details: it confirms nothing else. */
  purpose: string;
  to: string;
  /** What the person reads above the code. */
  text: string;
  length: number;
  /** The answer while the last code for the same purpose is still good. */
  tooEarly?: string;
}

/** The text messages that the bank sends, and the codes in them. */
export class Sms {
  constructor(
    private readonly state: State,
    private readonly switches: Switches,
  ) {}

  send(to: string, text: string) {
    this.state.messages.unshift({ to, text, at: Date.now() });
    this.state.messages.length = Math.min(this.state.messages.length, maxMessages);
  }

  /** Sends a code and tells for how many seconds it is good. */
  sendTicket({ purpose, to, text, length, tooEarly = 'SendTicketTimeLimitNotExceededException' }: TicketRequest) {
    this.state.tickets = this.state.tickets.filter((ticket) => ticket.expires > Date.now());
    if (this.#find(purpose)) throw new Refusal(tooEarly);
    const seconds = this.switches.now.ticketSeconds;
    const code = String(randomInt(10 ** length)).padStart(length, '0');
    this.state.tickets.push({ purpose, code, expires: Date.now() + seconds * 1000, failures: 0 });
    this.send(to, `${text}\ncode: ${code}`);
    return seconds;
  }

  /** Takes a code, once. */
  useTicket(purpose: string, code: string) {
    const ticket = this.#find(purpose);
    if (!ticket || ticket.expires <= Date.now()) throw new Refusal('InvalidTicketException');
    if (ticket.failures >= maxFailures) throw new Refusal('TicketValidationBlockException');
    if (ticket.code !== code) {
      ticket.failures++;
      throw new Refusal('InvalidTicketException');
    }
    this.state.tickets = this.state.tickets.filter((other) => other !== ticket);
  }

  #find(purpose: string) {
    return this.state.tickets.find((ticket) => ticket.purpose === purpose);
  }
}
