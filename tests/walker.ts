import type { Page, Request, Route } from 'playwright-core';
import { expect, vi } from 'vitest';
import { Random } from '../sandbox/country/Random';
import { Phone } from '../sandbox/testing/Phone';
import type { bank } from './phone';
import { PASSCODE, button, comeBack, loseAnswer } from './steps';

/** A way to a payment, or to something else that is sent. */
export interface Road {
  /** From the home tab to the last step before the money moves, with everything filled in. */
  open: (walker: Walker) => Promise<void>;
  /** The buttons that lead on from there. The last one sends the payment. */
  onward: RegExp[];
  /** No prompt follows the last button: pressing it is the consent. */
  hasNoPrompt?: boolean;
  /** Nobody can take it twice. */
  isOnce?: boolean;
  /** How many payments one consent is good for, if not one. The app then says how many were made. */
  most?: number;
  /** What is sent if that is no payment, as the server sees it, and how the app tells what has become of it. */
  sends?: { count: (walker: Walker) => Promise<number>; words: Record<Outcome, RegExp> };
  /** What else has to be right once this much was paid. */
  check?: (walker: Walker, amounts: number[]) => Promise<void>;
}

export interface Person {
  nationalId: string;
  mobile: string;
  card: { pan: string; cvv2: string; expires: string };
  /** Saves three bills that are owed and were never paid. Those of the last time are deleted: they may still be owed. */
  saveBills: () => Promise<void>;
}

/** What the sandbox knows of its people's money. */
export interface Ledger {
  sum: number;
  payments: { id: number; nationalId: string; amount: number; trackingNumber: string }[];
}

/** What can happen to a request on its way. */
const faults: Record<string, (route: Route) => Promise<void>> = {
  none: (route) => route.fallback(),
  'answers are late': async (route) => {
    const response = await route.fetch();
    await new Promise((resolve) => setTimeout(resolve, 2000));
    await route.fulfill({ response });
  },
  'answers are lost': loseAnswer,
  // As a browser does by itself when a connection closes: the app gets the answer to the second request.
  'requests are sent twice': async (route) => {
    await route.fetch();
    await route.fulfill({ response: await route.fetch() });
  },
  'requests are lost': (route) => route.abort(),
  'another network answers': (route) => route.fulfill({ contentType: 'text/html', body: '<h1>Wi-Fi</h1>' }),
};
/** With these the money moves. */
const mild = Object.keys(faults).slice(0, 4);

/** What can be wrong with the banks right after a login. */
const lateBanks: typeof faults = {
  none: faults.none!,
  'the banks are late': faults['answers are late']!,
  'the banks are lost': faults['requests are lost']!,
  'no bank answers': async (route) => {
    const response = await route.fetch();
    const isAway = { exceptionOccurred: true, exceptionParam: { errorCode: 'ZefServiceException' } };
    const parts = (await response.text()).split('\n').map((line) => {
      const { bankId } = JSON.parse(line || '{}') as { bankId?: number };
      return bankId === undefined ? line : JSON.stringify({ bankId, ...isAway });
    });
    await route.fulfill({ response, body: parts.join('\n') });
  },
};

/** What people are told who have no bank. All who walk have one. */
const noBank = /بانک فعالی .*ندارید|هنوز بانکی اضافه نکرده‌اید/;

/** How the app tells what has become of a payment. */
const outcomes = {
  paid: /شماره پیگیری\s+([۰-۹]+)|قبض پرداخت شده است(?! یا نه)|درخواست اجرا شد(?!ه)|در حال بررسی است/,
  'not paid': /مبلغی از حساب شما برداشت نشد|این قبض هنوز بدهی دارد|پرداخت همه قبض‌ها به خطا خورد/,
  unknown: /نتیجه (?:پرداخت|درخواست) هنوز مشخص نیست|پاسخ پرداخت به ما نرسید|هنوز در کیف پول دیده نمی‌شود/,
};
type Outcome = keyof typeof outcomes;

/** A payment to which the person has agreed, and what they were told about it. */
interface Consent {
  told?: Outcome | 'a failure';
  trackingNumber?: string;
  /** What stood in messages when the person agreed: it is about something else. */
  heardBefore: string;
  /** The person has pressed "back" meanwhile: that can close an outcome before it was read. */
  hasTurnedAway?: boolean;
  /** How many payments of a group were made. */
  count?: number;
}

const latin = (text: string) => text.replace(/[۰-۹]/g, (digit) => String(digit.charCodeAt(0) & 0xf));

const logIn = 'ورود با رمز Zef';
const isLogin = (prompt: string) => /وارد شوید|ورود/.test(prompt);

const leads = ({ onward }: Road, name: string) => onward.some((each) => each.test(name));

/** Everything that can be pressed or read now. */
const look = (page: Page) =>
  page.evaluate(async () => {
    // Icons are letters of their own.
    const textOf = ({ innerText }: HTMLElement) =>
      innerText
        .replace(/[\uE000-\uF8FF]/g, '')
        .trim()
        .replaceAll('\n', ' ');
    const pressable = 'button, [role=button], [role=radio], [role=tab], [role=switch], [role=checkbox]';
    const boxes = [...document.querySelectorAll<HTMLElement>(pressable)].map(
      (element) => [element, element.getBoundingClientRect()] as const,
    );
    await new Promise((resolve) => setTimeout(resolve, 50));
    const buttons = boxes.flatMap(([element, before]) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      // Nobody can aim at what moves. In a sheet that opens, another button would be there a moment later.
      if (x !== before.x || y !== before.y) return [];
      const middle = { x: x + width / 2, y: y + height / 2 };
      const isFree = element.contains(document.elementFromPoint(middle.x, middle.y));
      if (!isFree || element.closest('[inert], [aria-disabled=true]')) return [];
      return [{ ...middle, name: element.ariaLabel ?? textOf(element) }];
    });
    const alerts = [...document.querySelectorAll<HTMLElement>('[role=alert]')];
    return {
      buttons,
      prompt: document.querySelector('dialog.passcode h2')?.textContent,
      text: document.body.innerText,
      textBesideAlerts: alerts.reduce((text, { innerText }) => text.replace(innerText, ''), document.body.innerText),
      alert: alerts.map(textOf).join(' ').trim(),
    };
  });

/** Somebody with impatient fingers and a bad connection, who remembers what they agreed to and what they were told. */
export class Walker {
  /** What happened. It helps to find out why a walk has failed. */
  readonly story: string[] = [];
  readonly random: Random;
  /** Apart, so that what happens at the logins changes nothing else in a walk. */
  readonly #logins: Random;
  readonly #start = Date.now();
  readonly #unanswered = new Set<Request>();
  #consents: Consent[] = [];
  #fault = 'none';
  #loginExpires = false;
  /** The person has let a prompt for a new login wait. The bank takes no signatures of a phone whose clock is far ahead. */
  #hasWaited = false;
  #alert = '';
  #words: Record<Outcome, RegExp> = outcomes;
  /** How often the person has pressed where the road doesn't go on. */
  #astray = 0;
  /** The person has left the screen that would tell how a payment at a gateway ends. */
  #isAway = false;
  /** The pages of gateways at which the person has paid. */
  readonly #paidAt = new WeakSet<Page>();
  /** How often in a row there was nothing to press. */
  #idle = 0;

  constructor(
    readonly zef: ReturnType<typeof bank>,
    readonly page: Page,
    readonly person: Person,
    seed: string,
  ) {
    this.random = new Random(`walk ${seed}`);
    this.#logins = new Random(`logins ${seed}`);
    page.on('request', (request) => request.url().includes('/api/') && this.#unanswered.add(request));
    page.on('requestfinished', (request) => this.#unanswered.delete(request));
    page.on('requestfailed', (request) => this.#unanswered.delete(request));
  }

  /** Goes to the home tab by a login, at which the banks may be slow or fail. */
  async logIn(toHome: () => Promise<unknown>) {
    const fault = this.#logins.pick(Object.keys(lateBanks));
    this.#note(`(login: ${fault})`);
    for (const address of ['totalBalanceSummary', 'banks/all']) {
      const spoil = (route: Route) => lateBanks[fault]!(route).catch(() => undefined);
      await this.page.route(`**/api/user/${address}`, spoil, { times: 1 });
    }
    await toHome();
  }

  /**
   * Takes a road to its last step, presses what is there, and compares what the person agreed to and was told with what
   * the bank has done. Returns how often money has moved.
   */
  async walk(road: Road) {
    // What moves would only make the way there slower.
    await this.page.emulateMedia({ reducedMotion: 'reduce' });
    await road.open(this);
    // Without this, a button whose text has changed would be pressed without being taken for a consent.
    await vi.waitFor(async () => {
      const { buttons } = await look(this.page);
      if (!buttons.some(({ name }) => leads(road, name))) throw new Error('No button leads on');
    }, 10_000);
    await this.page.emulateMedia({ reducedMotion: 'no-preference' });
    const before = await this.#sent(road);
    this.#words = road.sends?.words ?? outcomes;
    this.#consents = [];
    this.#astray = 0;
    this.#hasWaited = false;
    const sent: Promise<void>[] = [];
    await this.page.route('**/api/**', (route) => {
      const sending = this.#send(route).catch(() => undefined);
      sent.push(sending);
      return sending;
    });
    this.#change();
    while (this.#astray < 3) {
      if (this.#chance(this.#astray ? 15 : 25)) this.#change();
      await this.#goOn(road);
      await this.page.waitForTimeout(this.random.pick([0, 100, 300, 800]));
    }
    this.#note('(the connection is good again)');
    this.#fault = 'none';
    this.#loginExpires = false;
    await this.#hearOut();
    // Some may still be on their way to the bank although the page has been loaded again. Before they have ended, the
    // browser would send them a second time without the route.
    await Promise.all(sent);
    await this.page.unroute('**/api/**');
    const paid = (await this.#sent(road)).slice(before.length);
    this.#note(
      `the bank has ${road.sends ? 'taken' : 'moved'} ${paid.map(({ amount }) => amount).join(' and ') || 'nothing'}`,
    );
    this.#compare(road, paid);
    await road.check?.(
      this,
      paid.map(({ amount }) => -amount),
    );
    await (await this.#gateway())?.close();
    await this.page.emulateMedia({ reducedMotion: 'reduce' });
    await this.page.clock.setSystemTime(Date.now());
    await this.logIn(() => comeBack(this.page));
    return paid.length;
  }

  #chance(percent: number) {
    return this.random.whole(1, 100) <= percent;
  }

  #note(what: string) {
    this.story.push(`${((Date.now() - this.#start) / 1000).toFixed(1)} s: ${what}`);
  }

  async #sent({ sends }: Road) {
    if (sends) return Array.from({ length: await sends.count(this) }, () => ({ amount: 1, trackingNumber: '' }));
    const { data } = await new Phone(this.zef.address).ask<Ledger>('GET /sandbox/ledger');
    return data.payments
      .filter(({ nationalId }) => nationalId === this.person.nationalId)
      .toSorted((a, b) => a.id - b.id);
  }

  #change() {
    this.#fault = this.random.pick(this.#chance(75) ? mild : Object.keys(faults));
    this.#loginExpires = this.#chance(15);
    this.#note(
      `(${this.#fault === 'none' ? 'no fault' : this.#fault}${this.#loginExpires ? ', the login expires' : ''})`,
    );
  }

  async #send(route: Route) {
    const headers = route.request().headers();
    if (!this.#loginExpires || !headers.authorization) return faults[this.#fault]!(route);
    this.#loginExpires = false;
    return route.continue({ headers: { ...headers, authorization: 'Bearer expired' } });
  }

  /** Presses something. */
  async #goOn(road: Road) {
    const gateway = await this.#gateway();
    if (gateway && this.#chance(80)) return this.#payAtGateway(gateway);
    const { prompt, buttons: all } = await this.#look();
    if (prompt) return this.#answer(prompt);
    // These delete something, give it up, settle it without money or leave the app, which would close the road for good. So
    // does the last one, if the phone still offers the code for signing in: after a few wrong codes the bank takes none.
    const closing = /^(بله|حذف( .*)?|تسویه شد|خروج از برنامه|وارد کن)$/;
    const buttons = all.filter(({ name }) => !closing.test(name) || leads(road, name));
    this.#idle = buttons.length ? 0 : this.#idle + 1;
    // An answer may be on its way. After that it is a sheet with nothing but an empty field.
    if (this.#idle > 0 && this.#idle < 20) return this.page.waitForTimeout(300);
    const leading = buttons.filter(({ name }) => leads(road, name));
    // At the latest on the home tab nothing is left to pay.
    const isHome = buttons.some(({ name }) => name === 'خانه');
    this.#astray = isHome ? 3 : leading.length ? 0 : this.#astray + 1;
    if (isHome) return;
    if (this.#chance(3)) return this.#reload();
    // Until the first consent the person mostly knows what they want.
    const isStraight = this.#chance(this.#consents.length ? 50 : 85);
    if (this.#idle || (!isStraight && this.#chance(20))) {
      this.#note('back');
      this.#turnAway();
      await this.page.keyboard.press('Escape');
    } else {
      const { name, x, y } = this.random.pick(leading.length && isStraight ? leading : buttons);
      const clickCount = this.#chance(30) ? 2 : 1;
      this.#note(name + (clickCount > 1 ? ', twice' : ''));
      if (/^(بازگشت|بستن)$/.test(name)) this.#turnAway();
      else if (leading.some((each) => each.name === name)) this.#isAway = false;
      if (road.hasNoPrompt && road.onward.at(-1)!.test(name)) this.#agree();
      await this.page.mouse.click(x, y, { clickCount });
    }
  }

  /** The page of a gateway, in a window of its own. Nobody comes back to an older one. */
  async #gateway() {
    const [, ...windows] = this.page.context().pages();
    const newest = windows.pop();
    for (const older of windows) {
      // It may have been paid there, and the app doesn't hear of that any more.
      Object.assign(this.#consents.at(-1) ?? {}, { hasTurnedAway: true });
      await older.close();
    }
    return newest;
  }

  async #payAtGateway(gateway: Page) {
    const name = this.random.pick(['پرداخت', 'پرداخت', 'پرداخت', 'پرداخت ناموفق', 'انصراف', undefined]);
    this.#note(`at the gateway: ${name ?? 'closes the window'}`);
    // What the app says about this one must not be taken for the outcome of the payment before.
    if (name !== 'پرداخت') this.#turnAway();
    if (!name) return gateway.close();
    const press = button(gateway, name).click({ clickCount: this.#chance(30) ? 2 : 1, timeout: 3000 });
    const isPressed = await press.then(
      () => true,
      () => false,
    );
    if (!isPressed) this.#note('(its page does not answer)');
    // Each of these pages takes one payment. If it doesn't answer, nobody knows whether the press has arrived.
    if (name !== 'پرداخت' || this.#paidAt.has(gateway)) return;
    this.#paidAt.add(gateway);
    this.#agree(this.#isAway || !isPressed);
  }

  #agree(hasTurnedAway = false) {
    this.#consents.push({ heardBefore: this.#alert, hasTurnedAway });
  }

  #turnAway() {
    const last = this.#consents.at(-1);
    if (last) last.hasTurnedAway = true;
    this.#isAway = true;
  }

  /** Doing this during a payment hides how it has ended. */
  async #reload() {
    this.#note('reload');
    const last = this.#consents.at(-1);
    if (last) last.told ??= 'unknown';
    this.#astray = 3;
    await this.page.reload();
  }

  /** Agrees to what the prompt asks, or doesn't. */
  async #answer(prompt: string) {
    if (isLogin(prompt) && !this.#hasWaited && this.#chance(50)) {
      this.#hasWaited = true;
      this.#note('(three minutes go by)');
      await this.page.clock.fastForward(180_000);
    }
    const agrees = this.#chance(85);
    this.#note(`${agrees ? 'yes' : 'no'} to "${prompt}"`);
    if (agrees && !isLogin(prompt)) this.#agree();
    if (agrees) await this.page.keyboard.type(PASSCODE);
    else await this.page.keyboard.press('Escape');
    const isGone = (title: string) => document.querySelector('dialog.passcode h2')?.textContent !== title;
    await this.page.waitForFunction(isGone, prompt);
  }

  /** Looks at the screen, and keeps in mind what it says about the last payment. */
  async #look() {
    const sight = await look(this.page);
    expect(sight.text).not.toMatch(noBank);
    if (sight.prompt) {
      // Each payment clears what was said about the last one. If it fails too, the same message comes again.
      if (!isLogin(sight.prompt)) this.#alert = sight.alert;
      return sight;
    }
    const isNews = sight.alert && sight.alert !== this.#alert;
    this.#alert = sight.alert;
    if (isNews) this.#note(`reads: ${sight.alert}`);
    const last = this.#consents.at(-1);
    if (!last) return sight;
    if (sight.alert !== last.heardBefore) last.heardBefore = '';
    const text = last.heardBefore ? sight.textBesideAlerts : sight.text;
    for (const [told, words] of Object.entries(this.#words) as [Outcome, RegExp][]) {
      const [found, number] = words.exec(text) ?? [];
      if (!found || told === last.told || last.told === 'paid' || last.told === 'not paid') continue;
      // An unknown outcome may be told later, but not by the receipt of another payment.
      if (number && last.told === 'unknown') continue;
      if (number && this.#consents.some(({ trackingNumber }) => trackingNumber === latin(number))) continue;
      this.#note(`told: ${told}`);
      Object.assign(last, { told, trackingNumber: number && latin(number) });
    }
    const [, count] = /([۰-۹]) از [۰-۹] قبض پرداخت شد/.exec(sight.text) ?? [];
    if (count) last.count = /در حال انجام|مشخص نیست/.test(sight.text) ? undefined : Number(latin(count));
    // After turning away, the texts are about other things. What can be tried again is a page that didn't load, and a login can
    // fail while a payment goes on.
    if (isNews && !last.hasTurnedAway && !/تلاش مجدد|ورود موفقیت‌آمیز نبود/.test(sight.alert)) last.told ??= 'a failure';
    return sight;
  }

  /** Waits until the person knows what has become of their last payment, and has logged in again: a group may wait for that. */
  async #hearOut() {
    const end = Date.now() + 60_000;
    const isTold = () => !this.#consents.length || (this.#consents.at(-1)!.told ?? 'a failure') !== 'a failure';
    for (let patience = 20; patience > 0 && Date.now() < end; patience--) {
      if (this.#unanswered.size) patience = 20;
      const { prompt, buttons, text } = await this.#look();
      const login = buttons.find(({ name }) => name === logIn);
      if (prompt) await this.#answer(prompt);
      else if (login) await this.page.mouse.click(login.x, login.y);
      else if (isTold() && !text.includes(logIn)) return;
      await this.page.waitForTimeout(300);
    }
  }

  #compare({ hasNoPrompt, most = 1, sends }: Road, paid: Pick<Ledger['payments'][number], 'trackingNumber'>[]) {
    const isNew = (number: string) => paid.some(({ trackingNumber }) => trackingNumber === number);
    for (const consent of this.#consents) {
      // Elsewhere there are receipts of older payments.
      if (consent.hasTurnedAway && consent.trackingNumber && !isNew(consent.trackingNumber)) consent.told = undefined;
    }
    const told = (what: Consent['told']) => this.#consents.filter((consent) => consent.told === what);
    const isGroup = most > 1;
    // A press without a prompt may also have found a field that wasn't filled in, and the results of a group come later.
    // What is no payment tells that it was sent for two seconds only.
    const unread = told(undefined).filter(({ hasTurnedAway }) => hasTurnedAway || isGroup || sends);
    if (!hasNoPrompt) expect(unread).toEqual(told(undefined));
    const possible = [...told('paid'), ...told('unknown'), ...unread];
    const least = told('paid').length;
    // What is no payment stands in lists once it is done, and is read there again and again.
    expect(paid.length).toBeGreaterThanOrEqual(sends ? Math.min(1, least) : least);
    expect(paid.length).toBeLessThanOrEqual(possible.length * most);
    for (const { trackingNumber } of told('paid')) {
      if (trackingNumber) expect(paid.map((payment) => payment.trackingNumber)).toContain(trackingNumber);
    }
    const count = this.#consents.at(-1)?.count;
    if (count !== undefined) expect(paid.length).toBe(count);
  }
}
