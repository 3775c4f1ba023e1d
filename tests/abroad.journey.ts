/*
 * Plays the sharing of costs abroad in a browser: a group with its expenses, a start without a
 * network, two windows at once, and the passcode that this part has in common with the banks. The
 * tests share one bank but begin with a phone or login of their own. The helpers signIn, addMember
 * and spend each end by waiting for a sign that the step is done, so the next one can start from
 * the screen they leave.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { atHome, button, home, loggedIn, passcode } from './steps';

// What Zef offers outside the country: groups that are kept on the phone alone. A page of its own opens it.
const zef = bank();
const PAGE = '/tests/pages/abroad.html';

/**
 * Looks inside the dialog alone, because a button such as Confirm can also stand on the screen
 * behind it.
 */
const inSheet = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });
/**
 * The text may be any part of what the row says. Hidden copies in the page don't count.
 */
const row = (page: Page, text: string) => page.getByRole('button').filter({ hasText: text, visible: true });
const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).last();
const prompt = (page: Page) => page.locator('dialog input');

/**
 * For a phone without a passcode, where one is chosen and then repeated. Where one exists already,
 * the tests fill in the address themselves and enter the passcode once.
 */
async function signIn(page: Page, address: string, digits?: string) {
  await page.getByLabel('Email').fill(address);
  await button(page, 'Continue').click();
  await page.getByRole('heading', { name: 'Choose a passcode' }).waitFor();
  await passcode(page, digits);
  // Without this wait the repeated digits could still go to the first prompt.
  await page.getByText('Enter the same passcode once more.').waitFor();
  await passcode(page, digits);
  await button(page, 'New Group').waitFor();
}

async function addMember(page: Page, name: string, contact: string) {
  // The last button of this name opens the form; the first one is pressed in the test below for
  // the phone's own contacts.
  await button(page, 'New Member').last().click();
  await page.getByLabel('Name', { exact: true }).fill(name);
  await page.getByLabel(/^Mobile number/).fill(contact);
  await button(page, 'Add').click();
  // A new member is in the list and ticked from the start.
  await page.getByRole('checkbox', { checked: true }).filter({ hasText: name }).waitFor();
}

/** From the group's screen to the screen where an expense is divided. */
async function spend(page: Page, title: string, amount: string, photo?: Buffer) {
  await button(page, 'New Expense').click();
  await page.getByLabel('Expense Title').fill(title);
  await page.getByLabel(/amount$/i).fill(amount);
  if (photo) {
    await button(page, 'Receipt/Invoice Image').click();
    // Listens before the click that opens the chooser, or the event could be missed. It is awaited
    // only after that click, as it can't come earlier.
    const chooser = page.waitForEvent('filechooser');
    await inSheet(page, 'Gallery').click();
    await (await chooser).setFiles({ name: 'bill.jpg', mimeType: 'image/jpeg', buffer: photo });
    await button(page, 'Edit').waitFor();
  }
  await button(page, 'Continue').click();
  await shown(page, "Specify each person's share").waitFor();
}

/** From there: the parts are typed. */
async function typeParts(page: Page, parts: Record<string, string>) {
  await page.getByRole('tab', { name: 'By Amount' }).click();
  // Whoever isn't named keeps the part that the form gave them.
  for (const [name, part] of Object.entries(parts)) await page.getByLabel(name, { exact: true }).fill(part);
}

test('four people share their costs on one phone, and find all of it again without a network', async () => {
  const page = await zef.phone({ hasServiceWorker: true });
  await page.goto(PAGE);
  // Collects the path of every request from here on. At the end none of them may begin with /api,
  // which shows that the group never went to the server.
  const asked: string[] = [];
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  // The spaces and capitals are deliberate: an address typed like this has to be accepted.
  await signIn(page, ' Ali@X.com ');

  await button(page, 'New Group').click();
  await page.getByLabel('Group Title').fill('Trip to the lakes');
  await button(page, 'New Member').first().click();
  await button(page, 'بستن').click(); // the phone's own contacts
  await addMember(page, 'Zoë', '');
  await addMember(page, 'Reza', '');
  await addMember(page, 'Mina', 'mina@example.org');
  const mina = page.getByRole('checkbox').filter({ hasText: 'mina@example.org' });
  // Taking a member out and back in must leave her in the group; she gets a part of two expenses
  // below.
  await mina.uncheck();
  await mina.check();
  await button(page, 'Confirm').click();
  await button(page, 'More Reza').waitFor();
  // Without a contact, the name stands there once.
  await expect.poll(() => page.getByText('Reza').filter({ visible: true }).count()).toBe(1);
  await button(page, 'Confirm').click();

  // Dinner is 300 for each of three people and nothing for Mina. Fuel, 10, is divided among all
  // four. Together that makes 910.
  await spend(page, 'Dinner', '900', await zef.picture('<h1>Bill</h1>', 400));
  await typeParts(page, { Myself: '300', Zoë: '300', Reza: '300' });
  await button(page, 'Confirm').click();
  await shown(page, 'Total Cost 900 $').waitFor();
  await spend(page, 'Fuel', '10');
  await page.getByRole('checkbox', { name: 'equal for all' }).click();
  await button(page, 'Confirm').click();
  await shown(page, 'Total Cost 910 $').waitFor();
  // This expense exists to be deleted: the total goes from 910 to 960 and must return to 910.
  await spend(page, 'Twice', '50');
  await typeParts(page, { Mina: '50' });
  await button(page, 'Confirm').click();
  await shown(page, 'Total Cost 960 $').waitFor();

  await row(page, 'Twice').click();
  await button(page, 'Delete Expense').click();
  await inSheet(page, 'Confirm').click();
  await shown(page, 'Total Cost 910 $').waitFor();
  await button(page, 'Overview').click();
  await row(page, '100%').waitFor();

  // From here on everything has to come from what the phone has stored, the photo included.
  await withoutNetwork(page);
  await page.reload();
  await passcode(page);
  await row(page, 'Trip to the lakes')
    .getByText(/^Myself, .* and 1 other$/)
    .waitFor();
  // 910 was laid out and 302 is the own share, 300 for Dinner and 2 for Fuel, so 910 - 302 = 608
  // is claimed. The s flag lets the pattern run across the line breaks of innerText.
  await expect.poll(() => row(page, 'Your Claim').innerText()).toMatch(/910.*302.*608/s);
  await button(page, 'More Trip to the lakes').click();
  await inSheet(page, "Members' Shares").click();
  await page.getByText("Others' Shares").waitFor();
  // 10 among four would be 2.5 each, but the shares are whole numbers: some pay 2 and some 3.
  // Hence 302 and 303 for those who had dinner, and 3 for one who had none.
  for (const share of ['910', '302', '303', '3']) {
    await page.getByText(share, { exact: true }).filter({ visible: true }).first().waitFor();
  }
  await page.keyboard.press('Escape');
  await row(page, 'Trip to the lakes').click();
  await row(page, 'Dinner').click();
  await button(page, 'Receipt/Invoice Image').waitFor();
  // The three typed parts of Dinner. The exact match keeps longer texts that contain 300 out of
  // the count.
  expect(await page.getByText('300', { exact: true }).filter({ visible: true }).count()).toBe(3);
  expect(asked.filter((path) => path.startsWith('/api'))).toEqual([]);
});

/** The service worker has the page's code, but only the app's own HTML. */
async function withoutNetwork(page: Page) {
  // The order matters: the worker must be active and the HTML fetched while there is still a
  // network. After that the route answers for the page from this copy.
  await page.evaluate(() => navigator.serviceWorker.ready);
  const html = await (await page.request.get(PAGE)).text();
  await page.route(`**${PAGE}`, (route) => route.fulfill({ contentType: 'text/html', body: html }));
  await page.context().setOffline(true);
}

test('who closes the prompt can open it again, and a second window has to wait for the first', async () => {
  const page = await zef.phone();
  await page.goto(PAGE);
  // An address without a dot in its domain is refused, and the form stays open, so signIn can
  // overwrite it.
  await page.getByLabel('Email').fill('ali@x');
  await button(page, 'Continue').click();
  await page.getByText('Invalid email address').waitFor();
  await signIn(page, 'ali@x.com');
  await page.reload();
  // After a reload the prompt comes by itself. Escape closes it and leaves a button that brings it
  // back.
  await prompt(page).waitFor();
  await page.keyboard.press('Escape');
  await button(page, 'Log in with your Zef passcode').click();
  await passcode(page);
  await button(page, 'New Group').waitFor();

  // A page of the same context shares its storage with the first, which is what makes the two
  // windows compete.
  const second = await page.context().newPage();
  await second.goto(PAGE);
  const again = button(second, 'Try Again');
  await second.getByText('open in another window').waitFor();
  await again.waitFor();
  // The first window has to be gone before the second tries again, or it would be turned away once
  // more.
  await page.close();
  await again.click();
  await passcode(second);
  await button(second, 'New Group').waitFor();
});

test('a traveller finds their banks again after they have shared costs abroad', async () => {
  const page = await loggedIn(zef, '0012345601', '09123450601');
  await page.goto(PAGE);
  await page.getByLabel('Email').fill('sara@x.com');
  await button(page, 'Continue').click();
  // The phone has a passcode already.
  await passcode(page);
  await button(page, 'New Group').waitFor();
  // Back at the banks, the same passcode must still open them.
  await page.goto('/');
  await passcode(page);
  await home(page);
});

test('who has shared costs abroad before signing up chooses a new passcode, and finds the groups with it', async () => {
  const page = await zef.phone();
  await page.goto(PAGE);
  await signIn(page, 'sara@x.com', '111111');
  await atHome(zef, '0012345701', '09123450701', page);
  await page.goto(PAGE);
  await page.getByLabel('Email').fill('sara@x.com');
  await button(page, 'Continue').click();
  // No digits are passed here, unlike the 111111 at the start: the passcode left by the sign-up
  // now opens the groups.
  await passcode(page);
  await button(page, 'New Group').waitFor();
});
