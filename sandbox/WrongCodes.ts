import type { State } from './State';
import { Refusal } from './wire/Refusal';

const maxWrongCodes = 5;
const blockedFor = 10 * 60 * 1000;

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
    this.state.wrongCodes = this.state.wrongCodes.filter(({ at }) => at > Date.now() - blockedFor);
    const count = this.state.wrongCodes.filter((wrong) => wrong.counter === counter).length;
    if (count < maxWrongCodes) return;
    throw new Refusal('TicketValidationBlockException', 'چند کد نادرست وارد شد. چند دقیقه دیگر دوباره امتحان کنید.');
  }
}
