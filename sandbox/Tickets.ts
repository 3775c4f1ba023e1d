import { randomInt } from 'node:crypto';
import type { State } from './State';
import type { Switches } from './switches';
import { Refusal } from './wire/Refusal';

const maxFailures = 5;
const maxMessages = 200;

interface TicketMessage {
  to: string;
  /** What the person reads above the code. */
  text: string;
  length: number;
  /** The answer while the last code for the same purpose is still good. */
  tooEarly?: string;
}

/** Codes that are good for a short time and for one purpose, which names in all its details what they confirm. */
export class Tickets {
  constructor(
    private readonly state: State,
    private readonly switches: Switches,
  ) {}

  /** Gives the number of seconds for which the code is good. */
  issue(purpose: string, code: string) {
    const seconds = this.switches.now.ticketSeconds;
    this.state.tickets = this.state.tickets.filter((ticket) => ticket.expires > Date.now());
    this.state.tickets.push({ purpose, code, expires: Date.now() + seconds * 1000, failures: 0, isUsed: false });
    return seconds;
  }

  /** Issues a code and sends it by SMS. */
  send(purpose: string, { to, text, length, tooEarly = 'SendTicketTimeLimitNotExceededException' }: TicketMessage) {
    const isLive = this.state.tickets.some(
      (ticket) => ticket.purpose === purpose && !ticket.isUsed && ticket.expires > Date.now(),
    );
    if (isLive) throw new Refusal(tooEarly);
    const code = String(randomInt(10 ** length)).padStart(length, '0');
    this.state.messages.unshift({ to, text: `${text}\ncode: ${code}`, at: Date.now() });
    this.state.messages.length = Math.min(this.state.messages.length, maxMessages);
    return this.issue(purpose, code);
  }

  /** Finds a code that is still good, and leaves it so. */
  find(purpose: string, code: string, usedBefore = 'InvalidTicketException') {
    const all = this.state.tickets.filter((ticket) => ticket.purpose === purpose && ticket.expires > Date.now());
    const ticket = all.find((each) => each.code === code);
    if (all.some(({ failures }) => failures >= maxFailures)) throw new Refusal('TicketValidationBlockException');
    if (ticket?.isUsed) throw new Refusal(usedBefore);
    if (!ticket) {
      for (const each of all) each.failures++;
      throw new Refusal('InvalidTicketException');
    }
    return ticket;
  }

  /** Takes a code, once. */
  use(purpose: string, code: string) {
    this.find(purpose, code).isUsed = true;
  }
}
