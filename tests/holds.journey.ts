/*
 * People with different plans take roads that move money, several of them at once, and at the end
 * the ledger must hold the same sum as before. Seeds and plans are multiplied into walks at load
 * time. `beforeAll` makes a person for each walk, one after another, and only then notes the sum.
 * Each test looks up the person of its walk, signs in on a phone and tries each road until it has
 * paid. The sum is compared once, after the tests, so a difference shows that money was lost or
 * made, but not on which walk.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { AddedDepositDto, BillDto } from '@/services';
import { Phone } from '../sandbox/testing/Phone';
import { cardOf } from '../sandbox/testing/accountOrder';
import { bank } from './phone';
import { roadsTo } from './roads';
import { savedTransfer } from './roads/transfers';
import { loggedIn, passcode } from './steps';
import { type Ledger, type Person, type Road, Walker } from './walker';

const zef = bank({ hasCamera: true });

interface Plan {
  banks: number[];
  /** People whose national id ends in 5 have credit lines. The others can open an account. */
  lastDigit?: number;
  /** The roads that they take. */
  ways: string[];
}

const plans: Plan[] = [
  { banks: [3], ways: ['a transfer', 'a saved transfer', 'a bill', 'bills together'] },
  {
    banks: [3],
    ways: [
      'a top-up',
      'a transfer from a card',
      'cash from a credit line',
      'money into the wallet',
      'money out of the wallet',
    ],
  },
  {
    banks: [3, 10, 11],
    lastDigit: 1,
    ways: ['opening an account', 'a transfer with a code', 'an order of several people'],
  },
  {
    banks: [3],
    ways: ['an internet package', 'a repeated transfer', 'a debt in a group', 'money into the wallet at a gateway'],
  },
  {
    banks: [3],
    ways: ['a new expense', 'a changed expense', 'a deleted expense', 'a new group', 'a deleted group'],
  },
];

// With the same seed people do the same, as far as the machine is as quick as before.
const seeds = process.env.SEED?.split(',') ?? ['1', '2', '3'];
const rounds = Number(process.env.ROUNDS ?? 1);

/**
 * The numbers are put together so that walks don't share a person: seed 2 with the second plan
 * gives `0000021005` and `09120002001`. The lengths hold only while a seed has at most four digits
 * and an index has one. `phone` is a function, because signing up has to wait for `beforeAll`.
 */
const walks = seeds.flatMap((seed) =>
  plans.map((plan, index) => {
    const { banks, lastDigit = 5 } = plan;
    const number = seed.padStart(4, '0');
    const phone = () => zef.person(banks, `00${number}${index}00${lastDigit}`, `0912${number}00${index}`);
    return { ...plan, seed, index, phone };
  }),
);
type Walk = (typeof walks)[number];

const sum = async () => (await new Phone(zef.address).ask<Ledger>('GET /sandbox/ledger')).data.sum;

/** Somebody's first deposit. Groups propose it to pay debts from, and to. */
async function depositOf(person: Phone) {
  const { data } = await person.ask<{ depositDtoList: AddedDepositDto[] }>('GET /api/bank/3/deposit/all');
  const [deposit] = data.depositDtoList as [AddedDepositDto];
  // The person's default deposit changes here, so calling this is more than a lookup.
  await person.ask('PATCH /api/deposit/update-default-deposit', { body: { depositId: deposit.id } });
  return deposit;
}

let roads: Record<string, Road>;
/**
 * The key is the walk object itself, so a copy of a walk would find nobody.
 */
const people = new Map<Walk, Person>();
let before: number;

/** Somebody with a card, a wallet, a saved bill and a saved transfer. */
async function newPerson({ seed, phone: signUp }: Walk, friendsDeposit: string): Promise<Person> {
  const phone = await signUp();
  await phone.ask('POST /api/wallet/balance-calculation', { body: { walletType: 'CASH' } });
  let billCount = 0;
  const saveBill = async (nickname: string, ending = '012') => {
    // The counter goes on after bills are deleted, so a person's new bills get new numbers. With
    // seed 1 the first call gives `2000000001010` and the next one `2010000001012`.
    const parameterValue = `2${String(billCount++).padStart(2, '0')}${seed.padStart(7, '0')}${ending}`;
    await phone.ask('PUT /api/bill', { body: { billType: 'WATER', parameterValue, nickname } });
  };
  const paidBill = 'پارکینگ';
  await saveBill(paidBill, '010');
  // This can be called again and again: it deletes the bills of the last call and saves the three
  // anew, but leaves the first bill alone.
  const saveBills = async () => {
    const { data } = await phone.ask<{ billDtoList: BillDto[] }>('GET /api/bill');
    const last = data.billDtoList.filter(({ nickname }) => nickname !== paidBill);
    for (const { id } of last) await phone.ask(`DELETE /api/bill/${id}`);
    for (const nickname of ['خانه', 'ویلا', 'مغازه']) await saveBill(nickname);
  };
  const favoriteData = {
    source: { type: 'DEPOSIT', depositNumber: (await depositOf(phone)).depositNumber, bankId: 3 },
    destination: { type: 'DEPOSIT', depositNumber: friendsDeposit, bankId: 3 },
    amount: 150_000,
  };
  await phone.ask('POST /api/favorite/transaction/transfer', { body: { title: savedTransfer, favoriteData } });
  return { nationalId: phone.nationalId, mobile: phone.mobile, card: await cardOf(phone), saveBills };
}

/** Signs in on a phone. */
async function newWalker({ seed, index }: Walk, person: Person) {
  const page = await zef.phone();
  // Several phones at once make each other slow.
  page.context().setDefaultTimeout(30_000);
  await page.clock.install();
  const hint = page.getByText('برای جابه‌جایی، آیکون‌ها را بکشید');
  // Playwright runs such handlers when their locator shows up around an action, so the roads
  // needn't expect these interruptions.
  await page.addLocatorHandler(hint, () => hint.click());
  const expired = page.getByRole('heading', { name: 'برای ادامه مجددا وارد شوید' });
  await page.addLocatorHandler(expired, () => passcode(page));
  const banksAway = page.getByRole('dialog', { name: 'خطا در دریافت بانک‌ها' });
  await page.addLocatorHandler(banksAway, () => banksAway.getByRole('button', { name: 'تلاش مجدد' }).click());
  const walker = new Walker(zef, page, person, `${seed} of person ${index}`);
  await walker.logIn(() => loggedIn(zef, person.nationalId, person.mobile, page));
  return walker;
}

beforeAll(async () => {
  // The friend comes first, because the roads and each saved transfer need the friend's deposit.
  const friend = await zef.person([3], '0019999901', '09128880001');
  const { cards, iban, depositNumber } = await depositOf(friend);
  roads = roadsTo({ phone: friend, card: cards![0]!.pan!, iban: iban! });
  await zef.film('<h1 style="font-size: 900px">☺</h1>');
  for (const walk of walks) people.set(walk, await newPerson(walk, depositNumber));
  // From here on no accounts are opened with money on them.
  before = await sum();
}, 300_000);

afterAll(async () => expect(await sum()).toBe(before));

async function payAll(walk: Walk) {
  const walker = await newWalker(walk, people.get(walk)!);
  try {
    for (let round = 0; round < rounds; round++) {
      // The first round takes all ways of the plan. Later rounds leave out the roads marked
      // `isOnce`.
      for (const way of walk.ways.filter((each) => !round || !roads[each]!.isOnce)) {
        walker.story.push(way);
        let paid = 0;
        // A walk that returns 0 is tried again, up to twelve times in all.
        for (let tries = 0; tries < 12 && !paid; tries++) paid = await walker.walk(roads[way]!);
        expect(paid).toBeGreaterThan(0);
      }
    }
  } catch (cause) {
    // The seed and the steps so far are what one needs to run the same walk again. The first error
    // is kept as the cause.
    throw new Error(`With SEED=${walk.seed}:\n${walker.story.join('\n')}`, { cause });
  }
  if (process.env.SEED) console.log(`With SEED=${walk.seed}:\n${walker.story.join('\n')}`);
}

test.concurrent.each(walks.map((walk) => [`${walk.ways.join(', ')} (seed ${walk.seed})`, walk] as const))(
  'with a bad connection and impatient fingers: %s',
  (_, walk) => payAll(walk),
  rounds * 600_000,
);
