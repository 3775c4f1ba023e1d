import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, inject, vi } from 'vitest';
import { serve } from '../sandbox/server';
import type { Message } from '../sandbox/State';
import { Phone } from '../sandbox/testing/Phone';
import { CAMERA, startBrowser, startFirefox } from './browser';
import { photographFailures } from './pictures';
import { serveDevelopment } from './serveDevelopment';

const iphone =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 17_4 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.4 Mobile/15E148 Safari/604.1';

/** Only somebody who has just begun meets a tour. It can open at the very moment of a tap, and take that for itself. */
function seeTours() {
  if (localStorage.length) return;
  for (const key of ['homeScreenTutorialShown', 'isOtherGuidHasShown', 'isFirstTimeShownCredit'])
    localStorage.setItem(`zef:${key}`, 'true');
}

/**
 * Starts a sandbox for a journey file. Its phones are browser contexts that share nothing. With `hasCamera` they have a
 * camera that sees what `film` shows it. `isDevelopment` tries the app as `npm run dev` serves it, not as it is built.
 * With `isFirefox` the phones run Firefox in place of Chromium.
 */
export function bank({ hasCamera = false, isDevelopment = false, isFirefox = false } = {}) {
  let browser: Browser;
  let server: { address: string; close: () => unknown };
  let data: string;
  const lastRead = new Map<string, number>();
  const people = new Map<string, Phone>();

  beforeAll(async () => {
    data = await mkdtemp(join(tmpdir(), 'zef-'));
    server = isDevelopment ? await serveDevelopment(data) : await serve({ dist: inject('dist'), data, port: 0 });
    browser = isFirefox
      ? await startFirefox()
      : await startBrowser(
          ...(hasCamera ? [CAMERA, `--use-file-for-fake-video-capture=${join(data, 'film.mjpeg')}`] : []),
        );
  });
  afterAll(async () => {
    await browser?.close();
    await server?.close();
    await rm(data, { recursive: true, force: true });
  });

  photographFailures(() => browser.contexts());

  return {
    get address() {
      return server.address;
    },
    /** A picture of a page of HTML, such as those in `drawings.ts`. */
    async picture(html: string, width = 1080) {
      const page = await browser.newPage({ viewport: { width, height: 1080 } });
      await page.setContent(html);
      const picture = await page.screenshot({ type: 'jpeg', quality: 90 });
      await page.close();
      return picture;
    },
    /** What the phones' camera sees from when it is next turned on. A film is JPEG pictures one after another. */
    async film(html: string) {
      const picture = await this.picture(html, 608);
      await writeFile(join(data, 'film.mjpeg'), Buffer.concat([picture, picture]));
    },
    /** A new phone, on which nothing is stored. */
    async phone(
      options: {
        width?: number;
        height?: number;
        dark?: boolean;
        /** Pictures of it have two pixels for each point, as on most phones. */
        isSharp?: boolean;
        isIphone?: boolean;
        /** The person allows notifications. The service worker shows them. */
        isNotified?: boolean;
        /** The tours through a screen start by themselves, as for new people. Otherwise they have been seen before. */
        takesTours?: boolean;
        /** The app stores its files on the phone, to start without the network. That takes seconds. */
        hasServiceWorker?: boolean;
      } = {},
    ) {
      const context = await browser.newContext({
        baseURL: server.address,
        viewport: { width: options.width ?? 390, height: options.height ?? 844 },
        deviceScaleFactor: options.isSharp ? 2 : 1,
        colorScheme: options.dark ? 'dark' : 'light',
        locale: 'fa-IR',
        timezoneId: 'Asia/Tehran',
        hasTouch: true,
        isMobile: true,
        serviceWorkers: options.hasServiceWorker || options.isNotified ? 'allow' : 'block',
        ...(hasCamera && { permissions: ['camera'] }),
        ...(options.isIphone && { userAgent: iphone }),
        ...(options.isNotified && { permissions: ['notifications'] }),
      });
      context.setDefaultTimeout(10_000);
      const page = await context.newPage();
      if (!options.takesTours) await page.addInitScript(seeTours);
      // They come again once somebody has left their account.
      const skip = page
        .getByTestId(/tourGuideScrollViewId$/)
        .getByRole('button')
        .first();
      // A tour also ends by itself, if the person has just gone to another screen.
      const end = () => Promise.race([skip.click(), skip.waitFor({ state: 'hidden' })]);
      if (!options.takesTours) await page.addLocatorHandler(skip, end);
      return page;
    },
    /** The code of the next text message to a number. Each message is read once, or not at all if it came before `since`. */
    code: (mobile: string, since = lastRead.get(mobile) ?? 0) =>
      vi.waitFor(async () => {
        const { data } = await new Phone(server.address).ask<Message[]>('GET /sandbox/sms');
        const message = data.find(({ to, at }) => to === mobile && at > since);
        if (!message) throw new Error(`No text message to ${mobile}`);
        lastRead.set(mobile, message.at);
        return message.text.split('code: ')[1]!;
      }, 10_000),
    /** Turns faults of the bank on and off: `{ slowBank: 3 }`, `{ away: true }` … (`sandbox/switches.ts`). `{ expireLogins: true }` ends all logins once. */
    switch: (changes: Record<string, unknown>) =>
      new Phone(server.address).ask('POST /sandbox/switches', { body: changes }),
    /** Saved bills are issued anew, and those that pay themselves are paid. */
    newMonth: () => new Phone(server.address).ask('POST /sandbox/month'),
    /**
     * A person who has signed up on another phone and added these banks. Signing up in a browser with the same national
     * id and number gives access to them. The other phone has lost the account then, and goes on with the browser's login.
     */
    async person(banks: number[] = [], nationalId?: string, mobile?: string) {
      const phone = new Phone(server.address, nationalId, mobile);
      await phone.signUp();
      for (const bankId of banks) await phone.addBank(bankId);
      lastRead.set(phone.mobile, Date.now());
      people.set(phone.nationalId, phone);
      return phone;
    },
    /** To be called when somebody signs up in this browser. */
    moveTo(page: Page, nationalId: string) {
      const phone = people.get(nationalId);
      if (!phone) return;
      page.on('request', (request) => {
        const { authorization } = request.headers();
        if (authorization) phone.token = authorization.replace('Bearer ', '');
      });
    },
  };
}
