import type { Page, Route } from 'playwright-core';
import { expect } from 'vitest';
import { Random } from '../sandbox/country/Random';
import type { Entry } from '../sandbox/ledger';
import { Phone } from '../sandbox/testing/Phone';
import type { bank } from './phone';
import { PASSCODE, comeBack } from './steps';

/** A way to a payment. */
export interface Road {
  /** From the home tab to the last step before the money moves, with everything filled in. */
  open: (page: Page, random: Random) => Promise<void>;
  /** The buttons that lead on from there. The last one sends the payment. */
  onward: RegExp[];
  /** No prompt follows the last button: pressing it is the consent. */
  hasNoPrompt?: boolean;
}

interface Ledger {
  sum: number;
  orders: Entry[];
}

/** What can go wrong between phone and bank: in the sandbox, or with a request on its way. */
const faults: Record<string, { switches?: object; onTheWay?: (route: Route) => Promise<void> }> = {
  none: {},
  'answers are lost': { switches: { cutPayments: true } },
  'answers are empty': { switches: { emptyPayments: true } },
  'the bank is away': { switches: { away: true } },
  'another network answers': { switches: { html: true } },
  'the login expires': { switches: { expireLogins: true } },
  'answers are late': {
    async onTheWay(route) {
      const response = await route.fetch();
      await new Promise((resolve) => setTimeout(resolve, 2000));
      await route.fulfill({ response });
    },
  },
  // As a browser does by itself when a connection closes: the app gets the answer to the second request.
  'requests are sent twice': {
    async onTheWay(route) {
      await route.fetch();
      await route.fulfill({ response: await route.fetch() });
    },
  },
};
const noSwitches = { cutPayments: false, emptyPayments: false, away: false, html: false };

/** How the app tells what has become of a payment. */
const outcomes = {
  paid: /شماره پیگیری\s+([۰-۹]+)|قبض پرداخت شده است/,
  'not paid': /مبلغی از حساب شما برداشت نشد|این قبض هنوز بدهی دارد/,
  unknown: /نتیجه پرداخت هنوز مشخص نیست|پاسخ پرداخت به ما نرسید/,
};

/** A payment to which the person has agreed, and what they were told about it. */
interface Consent {
  told?: keyof typeof outcomes | 'a failure';
  trackingNumber?: string | undefined;
}

const latin = (text: string) => text.replace(/[۰-۹]/g, (digit) => String(digit.charCodeAt(0) & 0xf));

/** Everything that can be pressed or read now. */
const look = (page: Page) =>
  page.evaluate(() => {
    const pressable = 'button, [role=button], [role=radio], [role=tab], [role=switch], [role=checkbox]';
    const buttons = [...document.querySelectorAll<HTMLElement>(pressable)].flatMap((element) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      const middle = { x: x + width / 2, y: y + height / 2 };
      const isFree = element.contains(document.elementFromPoint(middle.x, middle.y));
      if (!isFree || element.closest('[inert], [aria-disabled=true]')) return [];
      return [{ ...middle, name: element.ariaLabel ?? element.innerText.trim().replaceAll('\n', ' ') }];
    });
    return {
      buttons,
      prompt: document.querySelector('dialog.passcode h2')?.textContent,
      text: document.body.innerText,
      alert: [...document.querySelectorAll<HTMLElement>('[role=alert]')].map((each) => each.innerText.trim()).join(' '),
    };
  });

/** Somebody with impatient fingers and a bad connection, who remembers what they agreed to and what they were told. */
export class Walker {
  /** What happened, for whoever has to find out why a walk has failed. */
  readonly story: string[] = [];
  readonly #random: Random;
  readonly #start = Date.now();
  #consents: Consent[] = [];
  #fault = 'none';
  /** How often the person has pressed where the road doesn't go on. */
  #astray = 0;

  constructor(
    readonly zef: ReturnType<typeof bank>,
    readonly page: Page,
    readonly nationalId: string,
    seed: number,
  ) {
    this.#random = new Random(`walk ${seed}`);
  }

  /**
   * Takes a road to its last step, presses what is there, and compares what the person agreed to and was told with what
   * the bank has done. Returns how often money has moved.
   */
  async walk(road: Road) {
    await road.open(this.page, this.#random);
    const before = await this.#ledger();
    this.#consents = [];
    await this.#change();
    this.#astray = 0;
    while (this.#astray < 3) {
      await this.#goOn(road);
      await this.page.waitForTimeout(this.#random.pick([0, 100, 300, 800]));
      if (this.#chance(15)) await this.#change();
    }
    await this.#change('none');
    await this.#hearOut();
    const paid = this.#compare(before, await this.#ledger());
    await comeBack(this.page);
    return paid;
  }

  #chance(percent: number) {
    return this.#random.whole(1, 100) <= percent;
  }

  #note(what: string) {
    this.story.push(`${((Date.now() - this.#start) / 1000).toFixed(1)} s: ${what}`);
  }

  async #ledger() {
    return (await new Phone(this.zef.address).ask<Ledger>('GET /sandbox/ledger')).data;
  }

  async #change(fault = this.#chance(35) ? 'none' : this.#random.pick(Object.keys(faults))) {
    if (fault === this.#fault) return;
    this.#note(`(fault: ${fault})`);
    this.#fault = fault;
    const { switches, onTheWay } = faults[fault]!;
    await this.zef.switch({ ...noSwitches, ...switches });
    const context = this.page.context();
    await context.unroute('**/api/**');
    if (onTheWay) await context.route('**/api/**', (route) => onTheWay(route).catch(() => undefined));
  }

  /** Presses something. */
  async #goOn({ onward, hasNoPrompt }: Road) {
    const { prompt, buttons } = await this.#look();
    if (prompt) return this.#answer(prompt);
    if (!buttons.length) return this.page.waitForTimeout(300);
    const leading = buttons.filter(({ name }) => onward.some((each) => each.test(name)));
    // At the latest on the home tab nothing is left to pay.
    const isHome = buttons.some(({ name }) => name === 'خانه');
    this.#astray = isHome ? 3 : leading.length ? 0 : this.#astray + 1;
    if (isHome) return;
    // Until the first consent the person mostly knows what they want.
    const isStraight = this.#chance(this.#consents.length ? 50 : 85);
    if (!isStraight && this.#chance(20)) {
      this.#note('back');
      await this.page.keyboard.press('Escape');
    } else {
      const { name, x, y } = this.#random.pick(leading.length && isStraight ? leading : buttons);
      const clickCount = this.#chance(30) ? 2 : 1;
      this.#note(name + (clickCount > 1 ? ', twice' : ''));
      if (hasNoPrompt && onward.at(-1)!.test(name)) this.#consents.push({});
      await this.page.mouse.click(x, y, { clickCount });
    }
  }

  /** Agrees to what the prompt asks, or doesn't. */
  async #answer(prompt: string) {
    const isLogin = /وارد شوید|ورود/.test(prompt);
    const agrees = this.#chance(85);
    this.#note(`${agrees ? 'yes' : 'no'} to "${prompt}"`);
    if (agrees && !isLogin) this.#consents.push({});
    if (agrees) await this.page.keyboard.type(PASSCODE);
    else await this.page.keyboard.press('Escape');
    const isGone = (title: string) => document.querySelector('dialog.passcode h2')?.textContent !== title;
    await this.page.waitForFunction(isGone, prompt);
  }

  /** Looks at the screen, and keeps in mind what it says about the last payment. */
  async #look() {
    const sight = await look(this.page);
    const last = this.#consents.at(-1);
    if (!last || sight.prompt) return sight;
    for (const [told, words] of Object.entries(outcomes) as [keyof typeof outcomes, RegExp][]) {
      const [found, number] = words.exec(sight.text) ?? [];
      // Who doesn't know yet may be told later, but not by the receipt of another payment.
      if (!found || told === last.told || (last.told && (last.told !== 'unknown' || number))) continue;
      this.#note(`told: ${told}`);
      Object.assign(last, { told, trackingNumber: number && latin(number) });
    }
    if (sight.alert && !last.told) {
      this.#note(`told: ${sight.alert}`);
      last.told = 'a failure';
    }
    return sight;
  }

  /** Waits until the person knows what has become of their last payment. */
  async #hearOut() {
    for (let patience = 20; patience > 0; patience--) {
      const { prompt } = await this.#look();
      if (prompt) await this.#answer(prompt);
      else if (!this.#consents.length || this.#consents.at(-1)!.told) return;
      await this.page.waitForTimeout(300);
    }
  }

  #compare(before: Ledger, after: Ledger) {
    const known = new Set(before.orders.map(({ id }) => id));
    const paid = after.orders.filter(({ id, orderedBy }) => !known.has(id) && orderedBy === this.nationalId);
    this.#note(`the bank has moved ${paid.map(({ amount }) => amount).join(' and ') || 'nothing'}`);
    const told = (what: Consent['told']) => this.#consents.filter((consent) => consent.told === what);
    expect(after.sum).toBe(before.sum);
    expect(told(undefined)).toEqual([]);
    expect(paid.length).toBeGreaterThanOrEqual(told('paid').length);
    expect(paid.length).toBeLessThanOrEqual(told('paid').length + told('unknown').length);
    for (const { trackingNumber } of told('paid')) {
      if (trackingNumber) expect(paid.map((order) => order.trackingNumber)).toContain(trackingNumber);
    }
    return paid.length;
  }
}
