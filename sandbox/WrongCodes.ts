import type { State } from './State';
import { Refusal } from './wire/Refusal';

const minute = 60 * 1000;
const day = 24 * 60 * minute;
/** How many wrong codes are taken within a time. An empty `isFor` stands for every purpose. */
const limits = [
  { isFor: '', within: 10 * minute, most: 5 },
  // Otherwise somebody patient would try a tenth of all codes for one number in a day.
  { isFor: 'sign-up', within: day, most: 20 },
];

/**
 * Counts the wrong codes of each person, and after some of them refuses also the right one for a while. `counter` names the
 * person by the mobile number that gets the right codes, and what those are for: who guesses at a sign-up must not block
 * payments.
 */
export class WrongCodes {
  constructor(private readonly state: State) {}

  add(counter: string) {
    this.state.wrongCodes.push({ counter, at: Date.now() });
  }

  forget(counter: string) {
    this.state.wrongCodes = this.state.wrongCodes.filter((wrong) => wrong.counter !== counter);
  }

  assureFew(counter: string) {
    const now = Date.now();
    this.state.wrongCodes = this.state.wrongCodes.filter(({ at }) => at > now - day);
    const own = this.state.wrongCodes.filter((wrong) => wrong.counter === counter);
    for (const { isFor, within, most } of limits) {
      if (!counter.startsWith(isFor) || own.filter(({ at }) => at > now - within).length < most) continue;
      throw new Refusal('TicketValidationBlockException', 'چند کد نادرست وارد شد. بعدا دوباره امتحان کنید.');
    }
  }
}
