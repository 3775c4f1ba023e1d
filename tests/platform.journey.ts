/*
 * Calls the secure store, links, signing, database and web view from inside a browser page, and
 * works their prompts from outside with mouse and keyboard. A call that waits for a prompt is
 * therefore started without `await`, the prompt is answered, and only then is the promise awaited.
 * Many tests reload the page in between, which drops what was held in memory and leaves what the
 * browser has stored. Later tests load the app itself at `/`, with the network cut or a service
 * worker in place. The tests share one `zef`, but take a fresh phone from it.
 */
import { createPublicKey, verify } from 'node:crypto';
import { cp, mkdtemp, readFile, readdir, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, inject, test } from 'vitest';
import { serve } from '../sandbox/server';
import { bank } from './phone';
import { passcode } from './steps';

const zef = bank();

/** A phone with the test page that makes the platform layer available as `platform`. */
async function phone(options?: Parameters<typeof zef.phone>[0]) {
  // Tests that have to prepare the page before it loads, with a fake clock or an init script, call
  // `zef.phone` themselves and load the page afterwards.
  const page = await zef.phone(options);
  await open(page);
  return page;
}
const open = (page: Page) => page.goto('/tests/pages/platform.html');

const dialog = (page: Page) => page.getByRole('dialog');
/**
 * The promise stays pending while a passcode is being chosen, so a caller that expects this prompt
 * must not await it before typing. Once a passcode exists, writing asks for nothing.
 */
const write = (page: Page, server = 'bank') =>
  page.evaluate((name) => platform.SecureStore.setInternetCredentials(name, '0012345678', 'very secret'), server);
/** Reads the entry behind the passcode, and gives the error's message if that fails. */
const read = (page: Page, server = 'bank') =>
  page.evaluate(
    (name) =>
      platform.SecureStore.getInternetCredentials(name, { title: 'تایید پرداخت' }).catch(
        (error: Error) => error.message,
      ),
    server,
  );
const secret = { username: '0012345678', password: 'very secret' };

/** All that the browser stores for the app, as one text. */
const kept = (page: Page) =>
  page.evaluate(async () => {
    // Everything ends up in one text, so that a test can look for a secret without knowing where
    // or in what shape it might have been stored.
    const texts = [JSON.stringify(localStorage), JSON.stringify(sessionStorage)];
    const add = (value: unknown) => {
      // Keys have to be recognised before the branch for objects: a `CryptoKey` has no enumerable
      // values of its own, so that branch would pass over it silently. Bytes are decoded as text,
      // which exposes a secret that was stored as plain UTF-8.
      if (value instanceof CryptoKey) {
        if (value.extractable && value.type !== 'public') texts.push('a key that can be taken out');
        if (value.type === 'private') texts.push('a private key');
      } else if (value instanceof ArrayBuffer || ArrayBuffer.isView(value)) {
        texts.push(new TextDecoder().decode(value as ArrayBuffer));
      } else if (value && typeof value === 'object') Object.values(value).forEach(add);
      else texts.push(String(value));
    };
    const asked = <Result>(request: IDBRequest<Result>) =>
      new Promise<Result>((resolve) => {
        request.onsuccess = () => resolve(request.result);
      });
    for (const { name } of await indexedDB.databases()) {
      const database = await asked(indexedDB.open(name!));
      for (const store of database.objectStoreNames) {
        const entries = database.transaction(store).objectStore(store);
        // The second request is made directly after the answer to the first, while the transaction
        // is still active. Waiting for anything else in between would let the transaction finish,
        // and `getAll` would throw.
        add([await asked(entries.getAllKeys()), await asked(entries.getAll())]);
      }
      database.close();
    }
    return texts.join('\n');
  });

test('a secret behind a passcode opens with it alone, after one prompt at each reading', async () => {
  const page = await phone();
  const written = write(page);
  await dialog(page).getByRole('heading', { name: 'انتخاب رمز ورود' }).waitFor();
  // The first entry uses the buttons with Persian digits and the second one the keyboard. Both
  // have to give the same passcode as the `123456` that opens the secret below.
  for (const digit of '۱۲۳۴۵۶') await dialog(page).getByRole('button', { name: digit }).click();
  await dialog(page).getByText('همان رمز را یک بار دیگر وارد کنید.').waitFor();
  // A press beside the field doesn't end typing.
  await page.mouse.click(200, 20);
  await page.keyboard.type('۱۲۳۴۵۶');
  await written;
  expect(await dialog(page).count()).toBe(0);
  // Awaited at once, because a passcode exists by now. If this write asked for it again, nobody
  // would answer and the test would hang.
  await write(page, 'another');

  await page.reload();
  const stored = await kept(page);
  // Finding the name of the entry proves that `kept` has really read the store. Without that, the
  // checks for hidden texts would also pass on an empty result.
  expect(stored).toContain('another');
  for (const hidden of ['very secret', '0012345678', '123456', 'a key that can']) expect(stored).not.toContain(hidden);

  const refused = read(page);
  await dialog(page).waitFor();
  await page.keyboard.press('Escape');
  expect(await refused).toMatch(/user canceled/i);

  const opened = read(page);
  // A wrong passcode neither closes the dialog nor settles `opened`. The same reading goes on, and
  // the right passcode then completes it.
  await passcode(page, '654321');
  await dialog(page).getByText('رمز درست نیست.').waitFor();
  await passcode(page, '123456');
  expect(await opened).toEqual(secret);
  expect(await page.evaluate(() => platform.SecureStore.getSupportedBiometryType())).toBeNull();
});

test('after some wrong passcodes even the right one has to wait, also after a reload', async () => {
  const page = await zef.phone();
  // The clock has to be replaced before the page loads, so that the page's timers and dates come
  // from the fake one from the start. That is why this test doesn't use `phone`.
  await page.clock.install();
  await open(page);
  const written = write(page);
  await passcode(page);
  await dialog(page).getByText('همان رمز').waitFor();
  await passcode(page);
  await written;

  // Nobody awaits this reading, and the reload below cuts it off. Without the `catch`, its
  // rejection would be unhandled and would fail the run.
  void read(page).catch(() => {});
  // The passcodes 000001 to 000004 are merely called wrong. The fifth wrong one, 000000, starts
  // the pause.
  for (let attempt = 1; attempt < 5; attempt++) {
    await passcode(page, `00000${attempt}`);
    await dialog(page).getByText('رمز درست نیست.').waitFor();
  }
  await passcode(page, '000000');
  const wait = dialog(page).getByText('ثانیه دیگر دوباره تلاش کنید.');
  await wait.waitFor();
  await page.reload();
  void read(page).catch(() => {});
  await wait.waitFor();
  await page.keyboard.type('246810');
  // Digits typed during the pause must not reach the field. Otherwise the right passcode, which
  // was typed just now, could be tried before the time is up.
  expect(await dialog(page).getByRole('textbox').inputValue()).toBe('');
  await page.clock.fastForward(31_000);
  await wait.waitFor({ state: 'detached' });

  // A pause that begins while the phone's clock is years ahead is over once that is set right.
  await page.clock.setSystemTime('2036-01-01');
  // One wrong passcode is enough this time, where the first pause took five. The count of failures
  // therefore outlives a pause that has run out.
  await passcode(page, '000000');
  await wait.waitFor();
  // The clock goes back ten years. If the pause were judged only by a stored time at which it
  // ends, it would now last for those ten years, and the right passcode below could not open the
  // entry.
  await page.clock.setSystemTime('2026-01-01');
  await page.reload();
  const opened = read(page);
  await passcode(page);
  expect(await opened).toEqual(secret);
});

test('a forgotten passcode is chosen anew once the entries are gone', async () => {
  const page = await phone();
  // The second round chooses a different passcode. The request to repeat it appears only when a
  // passcode is being chosen, so reaching it shows that 111111 is no longer in force.
  for (const digits of ['111111', '222222']) {
    const written = write(page);
    await passcode(page, digits);
    await dialog(page).getByText('همان رمز').waitFor();
    await passcode(page, digits);
    await written;
    const opened = read(page);
    await passcode(page, digits);
    expect(await opened).toEqual(secret);
    await page.evaluate(() => platform.SecureStore.resetInternetCredentials('bank'));
    // With the entry gone, the reading gives `false` without a prompt. No passcode is typed here,
    // so a prompt would leave the test waiting.
    expect(await read(page)).toBe(false);
  }
});

test('where the phone has a fingerprint reader, it guards the secret in place of a passcode', async () => {
  const page = await phone();
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('WebAuthn.enable');
  // The virtual reader is built in, verifies its user and confirms presence by itself. Writing and
  // reading below can thus be awaited directly, with nothing typed or pressed.
  const { authenticatorId } = await devtools.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      ctap2Version: 'ctap2_1',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      isUserVerified: true,
      hasPrf: true,
      automaticPresenceSimulation: true,
    },
  });
  let prompts = 0;
  devtools.on('WebAuthn.credentialAsserted', () => prompts++);
  await write(page);
  expect(await page.evaluate(() => platform.SecureStore.getSupportedBiometryType())).toBe('Fingerprint');

  await page.reload();
  expect(await read(page)).toEqual(secret);
  // Counting began before the write, so a total of 1 means that the write used no assertion and
  // the reading used one. The event reaches the test separately from the result of `read`, hence
  // the polling.
  await expect.poll(() => prompts).toBe(1);

  await devtools.send('WebAuthn.setUserVerified', { authenticatorId, isUserVerified: false });
  expect(await read(page)).toMatch(/user canceled/i);
});

test('clearing the key-value store leaves the device id and the secure store', async () => {
  const page = await phone();
  const id = await page.evaluate(async () => {
    const { DeviceInfo, SecureStore, Storage } = platform;
    await SecureStore.setGenericPassword('person', 'secret');
    await Storage.setItem('theme', 'dark');
    await Storage.clear();
    return DeviceInfo.uniqueId;
  });
  // After the reload the device id has to come from what the browser kept, and can't be a value
  // that was still in memory when the store was cleared.
  await page.reload();
  const after = await page.evaluate(async () => {
    const { DeviceInfo, SecureStore, Storage } = platform;
    const { username } = (await SecureStore.getGenericPassword()) || {};
    return [DeviceInfo.uniqueId, username, await Storage.getItem('theme')];
  });
  expect(after).toEqual([id, 'person', null]);
});

test('after a prompt the key of the phone signs one text, and without one none', async () => {
  const page = await phone();
  /** Signs with the key of that name, and gives the signature or the error's message. */
  const sign = (name: string | undefined, text: string) =>
    page.evaluate(
      ([key, given]) =>
        platform.RSAModule.sign(key!, given!).then(
          (answer) => (JSON.parse(answer) as { signature: string }).signature,
          (error: Error) => error.message,
        ),
      [name ?? '', text],
    );
  const refused = 'This phone has no such key';

  // A key from before keys were locked goes on signing, until the next sign-up.
  await page.evaluate(async () => {
    const RSA = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256', modulusLength: 2048 };
    const old = await crypto.subtle.generateKey({ ...RSA, publicExponent: new Uint8Array([1, 0, 1]) }, false, ['sign']);
    // This call comes first so that the layer sets up its database. Opening `zef-secure` by hand
    // before that would create an empty one without the `values` store, and the transaction below
    // would throw.
    await platform.SecureStore.getGenericPassword();
    const { result } = await new Promise<IDBOpenDBRequest>((resolve) => {
      const request = indexedDB.open('zef-secure');
      request.onsuccess = () => resolve(request);
    });
    result.transaction('values', 'readwrite').objectStore('values').put(old.privateKey, 'rsa:old');
    // Closing doesn't cancel the `put`: a connection waits for the transactions that it has
    // already begun.
    result.close();
  });
  // A 2048-bit key gives a signature of 256 bytes. In Base64 the first 255 bytes take 340
  // characters, and the last one takes two more and `==`, which makes 342 characters before the
  // padding. An error message would not match.
  expect(await sign('rsa:old', 'login')).toMatch(/^[\w+/]{342}==$/);

  const fresh = await page.evaluate(
    async () => JSON.parse(await platform.RSAModule.generateRSAKeypair()) as { publicKey: string; privateKey: string },
  );
  expect(await sign(fresh.privateKey, 'sign-up')).not.toBe(refused);
  const written = page.evaluate(
    (key) => platform.SecureStore.setInternetCredentials('bank', '0012345678', 'very secret', key),
    fresh.privateKey,
  );
  await passcode(page);
  await dialog(page).getByText('همان رمز').waitFor();
  await passcode(page);
  // Choosing the passcode counts as the prompt before the first login.
  const { privateKey: first } = await written;
  expect(await sign(first, 'login')).not.toBe(refused);
  // A name is good for one signature. `first` and the fresh key have been used, the old key ended
  // with the sign-up, and the empty name never belonged to a key.
  for (const name of [first, fresh.privateKey, 'rsa:old', '']) expect(await sign(name, 'again')).toBe(refused);

  await page.reload();
  // `kept` reports a private key even if it can't be extracted, so after the reload none may lie
  // in the browser's storage in usable form, the old one included.
  expect(await kept(page)).not.toContain('a private key');
  const opened = read(page);
  await passcode(page);
  const { privateKey } = (await opened) as { privateKey: string };
  const signature = await sign(privateKey, 'مبلغ+1000');
  const key = createPublicKey({ key: Buffer.from(fresh.publicKey, 'base64'), format: 'der', type: 'spki' });
  // Node checks the signature against the public key from the sign-up, so the key unlocked after
  // the reload must be its other half. The Persian text also shows that its UTF-8 bytes are what
  // gets signed.
  expect(verify('sha256', Buffer.from('مبلغ+1000'), key, Buffer.from(signature, 'base64'))).toBe(true);
  expect(await sign(privateKey, 'مبلغ+2000')).toBe(refused);
});

test('a store that could not be read once can be used the next time, and one whose connection is gone at once', async () => {
  const page = await phone();
  const outcomes = await page.evaluate(async () => {
    const { get } = IDBObjectStore.prototype;
    const write = () =>
      platform.SecureStore.setGenericPassword('person', 'secret').then(
        () => 'written',
        () => 'failed',
      );
    // The replacement throws at once instead of reporting through a request. `second` must succeed
    // after the original is back, so the layer may not hold on to the failure.
    IDBObjectStore.prototype.get = () => {
      throw new DOMException('The connection was lost');
    };
    const first = await write();
    IDBObjectStore.prototype.get = get;
    const second = await write();

    const { transaction } = IDBDatabase.prototype;
    // The replacement puts the original back before anything else, so only one transaction meets a
    // closed connection and throws. The write must still end as `written`, which takes a new
    // connection within the same call. It is a `function` because it needs the database as `this`.
    IDBDatabase.prototype.transaction = function (...given) {
      IDBDatabase.prototype.transaction = transaction;
      this.close();
      return transaction.apply(this, given);
    };
    return [first, second, await write()];
  });
  expect(outcomes).toEqual(['failed', 'written', 'written']);
});

/** Collects the app's states and the links that arrive from now on. */
const listen = (page: Page) =>
  page.evaluateHandle(() => {
    // The array lives in the page and the test holds a handle to it, so `jsonValue` gives its
    // content at that moment. States and links share one array, which makes their order testable.
    const heard: string[] = [];
    platform.AppState.addListener((state) => heard.push(state));
    platform.Links.addListener(({ url }) => heard.push(url));
    return heard;
  });

test('a bank page opens beside the app, and its return link arrives while the app is in the background', async () => {
  const page = await phone();
  const back = `${zef.address}/return.html?bankId=3&note=%D8%B3`;
  // The route is set on the context, because the bank page opens as a page of its own. Only
  // `/alone` sends the header that separates it from the window that opened it.
  await page.context().route('https://bank.example/*', (route) =>
    route.fulfill({
      contentType: 'text/html',
      headers: route.request().url().endsWith('/alone') ? { 'Cross-Origin-Opener-Policy': 'same-origin' } : {},
      body: `<a href="${back}">allow</a><a href="/more">more</a><a href="/alone">alone</a>`,
    }),
  );
  const heard = await listen(page);
  const visit = async () => {
    // The wait for the popup begins before the click of events that opens it, or the page could
    // appear unnoticed.
    const opened = page.waitForEvent('popup');
    await page.evaluate(async (told) => {
      platform.Links.prepare();
      // As in the app, which first asks the server for the address.
      await fetch('/about.html');
      await platform.Links.openURL('https://bank.example/', () => told.push('left'));
    }, heard);
    const there = await opened;
    await there.getByText('more').click();
    await there.waitForURL('**/more');
    expect(await there.evaluate(() => window.opener)).toBeNull();
    return there;
  };

  await (await visit()).getByText('allow').click();
  await expect.poll(() => heard.jsonValue()).toEqual(['background', back, 'left', 'active']);
  // Closing the page leads back to the app too, without a link.
  await (await visit()).close();
  // The array is never emptied, so each step skips what earlier ones left: four entries from the
  // first visit, three from the second, hence 7, and two more, hence 9.
  await expect.poll(async () => (await heard.jsonValue()).slice(4)).toEqual(['background', 'left', 'active']);

  // A page may cut its connection to the app, and then looks closed. While the app is hidden, the page is still open.
  const hide = (hidden: boolean) =>
    page.evaluate((value) => Object.defineProperty(document, 'hidden', { value, configurable: true }), hidden);
  const there = await visit();
  await hide(true);
  await there.getByText('alone').click();
  await there.waitForURL('**/alone');
  // This leaves the app time to mistake the separated page for a closed one. If it did, `left` and
  // `active` would come before the link, and the next check would fail.
  await new Promise((resolve) => setTimeout(resolve, 700));
  await there.getByText('allow').click();
  await expect.poll(async () => (await heard.jsonValue()).slice(7)).toEqual(['background', back]);
  await hide(false);
  await expect.poll(async () => (await heard.jsonValue()).slice(9)).toEqual(['left', 'active']);
});

test('a link that is heard before the browser has stored it is not taken for a missed one at the next start', async () => {
  const page = await phone();
  const heard = await listen(page);
  const link = `${zef.address}/return.html?bankId=3`;
  const bankPage = await page.context().newPage();
  await open(bankPage);
  // The other page only announces the link and doesn't store it yet, so the app hears it before
  // there is anything in `localStorage`.
  await bankPage.evaluate((url) => new BroadcastChannel('zef-links').postMessage(url), link);
  await expect.poll(() => heard.jsonValue()).toEqual([link]);
  /** Stores the link, and returns what is left of that once the app has noticed. */
  const store = async () => {
    // The promise is wrapped in an object because `evaluateHandle` would wait for a bare one, and
    // the link is stored only afterwards. The listener sits in the app's page, since the browser
    // sends `storage` events to other windows than the one that wrote.
    const noticed = await page.evaluateHandle(() => ({
      storing: new Promise<void>((resolve) => addEventListener('storage', () => resolve(), { once: true })),
    }));
    await bankPage.evaluate((url) => localStorage.setItem('zef:link', url), link);
    return noticed.evaluate(({ storing }) => storing.then(() => localStorage.getItem('zef:link')));
  };
  // The link that was heard is cleared away once it is stored. That also makes the second round
  // work: storing an unchanged value would send no event.
  expect(await store()).toBeNull();
  // The same link once more, which nobody has heard this time.
  expect(await store()).toBe(link);
});

test('only web pages are opened, and a window that the browser blocks is reported', async () => {
  const page = await phone();
  const heard = await listen(page);
  const refusal = (url: string) =>
    page.evaluate(
      (address) =>
        platform.Links.openURL(address).then(
          () => 'opened',
          () => 'refused',
        ),
      url,
    );
  for (const url of [
    'javascript:alert(1)',
    'data:text/html,hi',
    'file:///etc/passwd',
    'https://',
    '/return.html',
    '',
  ]) {
    // The address is part of both sides, so that a failure tells which one was opened.
    expect([url, await refusal(url)]).toEqual([url, 'refused']);
  }
  await page.evaluate(() => (globalThis.open = () => null));
  expect(await refusal('https://bank.example/')).toBe('refused');
  expect(page.context().pages()).toHaveLength(1);
  // A refused address must not send the app to the background, as nothing would bring it back. The
  // settings address below does, until its dialog is closed.
  expect(await heard.jsonValue()).toEqual([]);

  expect(await refusal('app-settings:')).toBe('opened');
  await dialog(page).getByRole('button', { name: 'متوجه شدم' }).click();
  await expect.poll(() => heard.jsonValue()).toEqual(['background', 'active']);
});

test('a page in a frame runs no scripts unless it may, and a missing one is noticed', async () => {
  const page = await phone();
  // The script changes the paragraph, so the text shows whether it ran. The shorter text is the
  // beginning of the longer one, which is why `text` matches exactly.
  const body = '<p>متن</p><script>document.querySelector("p").textContent += " و برنامه"</script>';
  await page.route('**/letter*', (route) => route.fulfill({ contentType: 'text/html; charset=utf-8', body }));
  const show = (uri: string, javaScriptEnabled: boolean) =>
    page.evaluate(
      (given) =>
        drawWebView({
          source: { uri: given.uri },
          javaScriptEnabled: given.javaScriptEnabled,
          onError: () => (document.title = 'missing'),
        }),
      { uri, javaScriptEnabled },
    );
  const text = (exact: string) => page.frameLocator('iframe').getByText(exact, { exact: true }).waitFor();
  await show('/letter', false);
  await text('متن');
  await show('/letter?', true);
  await text('متن و برنامه');
  expect(await page.title()).not.toBe('missing');
  await show('/nowhere', false);
  await expect.poll(() => page.title()).toBe('missing');
});

test('a browser that stores nothing for the app gets a message of its own', async () => {
  const page = await zef.phone();
  await page.addInitScript(() => {
    // An arrow function can't be called with `new`, so `new BroadcastChannel()` would fail with a
    // `TypeError` instead of this error. As a getter, the same function makes the mere mention of
    // a storage throw.
    function refuse() {
      throw new DOMException('Access is denied', 'SecurityError');
    }
    for (const store of ['localStorage', 'sessionStorage']) Object.defineProperty(globalThis, store, { get: refuse });
    globalThis.BroadcastChannel = refuse as never;
  });
  await page.goto('/');
  await page.getByText('مرورگر اجازه نمی‌دهد').waitFor();
  await page.getByRole('button', { name: 'تلاش دوباره' }).waitFor();
});

test('losing the network right after the start brings a message', async () => {
  const page = await zef.phone();
  const message = page.waitForResponse('**/InAppNotification-*.js');
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await page.getByLabel('کد ملی').fill('0012345678');
  await page.getByLabel('شماره موبایل').fill('09121234567');
  // The code that shows messages arrives as a separate file. The network is cut only after its
  // body has loaded, or the message could not be shown.
  await (await message).finished();
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'ادامه' }).click();
  await page
    .getByTestId(/titleOfNotificationId$/)
    .getByText('ارتباط برقرار نشد')
    .waitFor();
});

test('the app starts offline, and everything else still asks the server', async () => {
  const page = await zef.phone({ hasServiceWorker: true });
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().waitFor();
  await page.evaluate(() => navigator.serviceWorker.ready);
  await page.context().setOffline(true);
  await page.reload();
  await page.getByText('ورود به برنامه').first().waitFor();
  await page.getByText('ارتباط برقرار نشد').waitFor();
  for (const path of ['/about.html', '/return.html', '/sandbox', '/api/bank/all']) {
    // Offline, a request that goes to the network fails and gives `asked`. An answer out of the
    // worker's cache would give something else.
    expect(await page.evaluate((url) => fetch(url).catch(() => 'asked'), path)).toBe('asked');
  }
  await expect(page.goto('/return.html?bankId=3')).rejects.toThrow(/ERR_INTERNET_DISCONNECTED/);
});

test('one window at a time has the database, which also opens offline', async () => {
  const page = await zef.phone({ hasServiceWorker: true });
  await page.goto('/');
  await page.evaluate(() => navigator.serviceWorker.ready);
  await open(page);
  /** Adds a row, and counts all. */
  const add = (window: Page) =>
    window.evaluate(async () => {
      const { openSqlite, sql } = platform;
      const run = await openSqlite((first) => first(sql`create table if not exists rows (a text)`));
      return run(sql`insert into rows values (${"it's"})`, sql`select count(*) as count, max(a) as a from rows`);
    });
  expect(await add(page)).toEqual([{ count: 1, a: "it's" }]);
  const second = await page.context().newPage();
  await open(second);
  await expect(add(second)).rejects.toThrow('Another window has the file');
  await page.close();
  // The count is 2, so the refused attempt added nothing and the second window sees the first
  // one's row. Closing the first page is what frees the file.
  expect(await add(second)).toEqual([{ count: 2, a: "it's" }]);

  // Test pages are not a part of the app that is kept, so this one is put in.
  const html = await (await second.request.get('/tests/pages/platform.html')).text();
  await second.route('**/platform.html', (route) => route.fulfill({ contentType: 'text/html', body: html }));
  await page.context().setOffline(true);
  await open(second);
  expect(await add(second)).toEqual([{ count: 3, a: "it's" }]);
});

test('a page that is open during updates still loads the screens of its own version, for as long as that is kept', async () => {
  // The build is copied because this test deletes and rewrites files in it, and other tests use
  // the original.
  const folder = await mkdtemp(join(tmpdir(), 'zef-update-'));
  const dist = join(folder, 'dist');
  await cp(inject('dist'), dist, { recursive: true });
  const server = await serve({ dist, data: folder, port: 0 });
  try {
    const page = await zef.phone({ hasServiceWorker: true });
    await page.goto(server.address);
    await page.evaluate(() => navigator.serviceWorker.ready);
    await page.reload();
    const screen = (await readdir(join(dist, 'assets'))).find((file) => file.startsWith('AuthScreen'))!;
    await rm(join(dist, 'assets', screen));
    const worker = (await readFile(join(dist, 'sw.js'), 'utf8')).replace(`"/assets/${screen}",`, '');
    // What an interrupted update leaves behind, and a database that has been used.
    await page.evaluate(() => Promise.all(['broken', 'database'].map((name) => caches.open(name))));

    const update = async (version: string) => {
      // Only the version differs, and that is enough: the browser installs a worker as new when
      // its script has changed.
      await writeFile(join(dist, 'sw.js'), worker.replace(/version:"\w+"|"version":"\w+"/, `"version":"${version}"`));
      return page.evaluate(async (path) => {
        const registration = await navigator.serviceWorker.ready;
        await registration.update();
        while (registration.installing || registration.waiting || registration.active?.state !== 'activated') {
          await new Promise((resolve) => setTimeout(resolve, 20));
        }
        // The file is gone from the server, and `reload` passes over the browser's HTTP cache. A
        // status of 200 can therefore only come from a version that the worker has kept.
        return (await fetch(path, { cache: 'reload' })).status;
      }, `/assets/${screen}`);
    };
    for (const version of ['second', 'third', 'fourth', 'fifth']) expect(await update(version)).toBe(200);
    // The next update begins to store its files before this one is active.
    const next = page.evaluate(async () => {
      while (!(await caches.has('sixth'))) await new Promise((resolve) => setTimeout(resolve, 5));
      await caches.open('seventh');
    });
    expect(await update('sixth')).toBe(404);
    await next;
    const kept = await page.evaluate(() => caches.keys());
    // Five versions stay. After `fifth` these were the original and four updates, so the screen
    // still loaded; `sixth` pushed the original out, hence the 404. `broken` is cleared away,
    // while `database` and the cache of the coming `seventh` are spared.
    expect(kept.toSorted()).toEqual(['database', 'fifth', 'fourth', 'second', 'seventh', 'sixth', 'third']);
    const newest = await page.evaluate(async () => (await (await caches.open('sixth')).keys()).map(({ url }) => url));
    expect(newest.filter((file) => /sqlite.*wasm$/.test(file))).toHaveLength(1);
  } finally {
    await server.close();
    await rm(folder, { recursive: true });
  }
});
