/*
 * Runs PersonalInfo and DepositInfo against a bank whose answers are all mocked, with real storage
 * helpers between one object and the next. A test typically stores choices, restores them into a
 * new object, changes some, saves, and restores again into a later object, as if the app had been
 * reopened. Storage is emptied before each test, but the User singleton and the spies are shared,
 * so some tests reset those themselves.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Const, StorageUtils, change } from '@/foundation';
import { User } from '@/model/User';
import type { UserDefinitionValues } from '@/model/UserDefinitionValues';
import { OndiraModule } from '@/native';
import { Services } from '@/services';
import { DepositInfo } from './DepositInfo';
import { PersonalInfo } from './PersonalInfo';

const { general } = Services.defineCustomer;
const [tehran, shiraz] = ['تهران', 'شیراز'].map((name, index) => ({ code: String(index + 1), name }));
/**
 * The position serves as the id, so the baker has 0 and the nurse 1. Storing the baker thus also
 * covers a choice whose id is falsy.
 */
const [baker, nurse] = ['نانوا', 'پرستار'].map((jobTitleName, jobTitleId) => ({ jobTitleId, jobTitleName }));
const islam = { religionId: 1, religionName: 'اسلام' };
const depositTypeName = 'سپرده';
const savings = { depositType: 'PASANDAZ', depositTypeName, minimumApplicableAmount: 100_000 } as const;
const current = { depositType: 'JARI_ACCOUNT', depositTypeName, minimumApplicableAmount: 2_000_000 } as const;
const branch = { code: '7', name: 'سعدی', city: 'شیراز', address: '' };

// Each call gives new copies, so a stored city can't be recognised by object identity, just by its
// contents.
vi.spyOn(general, 'cities').mockImplementation(async () => ({ cityList: [{ ...tehran! }, { ...shiraz! }] }));
vi.spyOn(general, 'issueLocation').mockResolvedValue({ issueLocationDtoList: [tehran!] });
vi.spyOn(general, 'religions').mockResolvedValue({ religionList: [islam] });
vi.spyOn(general, 'jobs').mockResolvedValue({ jobTitleList: [baker!, nurse!] });
vi.spyOn(general, 'depositTypes').mockResolvedValue({ depositTypeList: [savings, current] });
// The delay keeps the branch list loading for a while, which the last test needs to open the field
// in the middle of it.
vi.spyOn(general, 'branches').mockImplementation(async () => {
  await new Promise((resolve) => setTimeout(resolve, 20));
  return { branchList: [branch] };
});
const prices = vi.spyOn(general, 'definitionCommissionPreview').mockResolvedValue({ commissions: {} });
vi.spyOn(OndiraModule, 'getUser').mockResolvedValue({
  phoneNumber: '',
  traceId: '',
  postalCode: '۱',
  address: 'تهران',
});

const store = (values: UserDefinitionValues) =>
  StorageUtils.setItem(Const.storageKeys.userDefinitionValues, JSON.stringify(values));
/**
 * The index is 0 whatever the item's place in the list, so a restored index other than 0 must come
 * from the loaded list.
 */
const stored = <Item>(item: Item) => ({ item, index: 0 });
const person = {
  city: stored(shiraz!),
  issueLocation: stored(tehran!),
  religions: stored(islam),
  job: stored(baker!),
};

beforeEach(() => StorageUtils.clear());

test('stored choices come back, except one that the bank has dropped', async () => {
  await store(person);
  const info = new PersonalInfo();
  await info.restore();
  expect(info.isComplete).toBe(true);
  // Shiraz was stored with index 0 but is second in the list, so its index becomes 1.
  expect(info.city.selection).toEqual({ item: shiraz, index: 1 });

  // The name still exists in the list, but the code 999 doesn't: a stored city is matched by its
  // code.
  await store({ ...person, city: stored({ code: '999', name: 'شیراز' }) });
  const later = new PersonalInfo();
  await later.restore();
  expect(later.city.chosen).toBeUndefined();
  expect(later.isComplete).toBe(false);
  // The other three choices were restored, so one new city is enough to complete the form.
  later.city.choose(tehran!);
  expect(later.isComplete).toBe(true);
});

test('opening a list leaves what the person has chosen in place of the stored job', async () => {
  await store(person);
  const info = new PersonalInfo();
  await info.restore();
  info.job.choose(nurse!);
  // Loading after a choice must not bring the stored baker back over the nurse.
  await info.job.load();
  expect(info.job.chosen).toEqual(nurse);
  await info.save();
  const later = new PersonalInfo();
  await later.restore();
  expect(later.job.chosen).toEqual(nurse);
});

test('the first prices turn the options on, but none that the person has set, also on another day', async () => {
  const info = new DepositInfo();
  await info.restore();
  info.depositType.choose(savings);
  // A deposit type without a branch can't be priced, so no request goes out yet.
  await info.askPrices();
  expect(prices).not.toHaveBeenCalled();
  // Two toggles leave the value at false but mark it as set by the person. The first prices
  // therefore turn on smsActivation alone.
  info.toggle('cardIssue');
  info.toggle('cardIssue');
  info.branch.choose(branch);
  await info.askPrices();
  expect(prices).toHaveBeenCalledOnce();
  expect(info).toMatchObject({ smsActivation: true, cardIssue: false });

  info.toggle('smsActivation');
  info.depositType.choose(current);
  await info.askPrices();
  // The amount now equals the minimum of the second deposit type, 2,000,000, and no longer the
  // 100,000 of the first.
  expect(info).toMatchObject({ amount: 2_000_000, smsActivation: false, cardIssue: false });
  await info.save();

  const later = new DepositInfo();
  await later.restore();
  // Two calls came from the priced choices above, one for each deposit type, and the third from
  // restoring.
  expect(prices).toHaveBeenCalledTimes(3);
  expect(later).toMatchObject({ isComplete: true, amount: 2_000_000, smsActivation: false, cardIssue: false });
});

test('without an address no card is priced, nor ordered', async () => {
  await store({ depositType: stored(savings), branch: stored(branch), cardIssue: true });
  prices.mockClear();
  // The postal code is filled in and just the address is empty, so the address alone decides that
  // no card is possible.
  change<User>(User.getInstance(), {
    ondiraInformation: { phoneNumber: '', traceId: '', postalCode: '1', address: '' },
  });
  const info = new DepositInfo();
  await info.restore();
  // The stored cardIssue is true, yet the request asks for no card.
  expect(prices.mock.lastCall![0].registerCardInfoDto.activate).toBe(false);
  await info.save();
  // smsActivation was not stored, so its true comes from the first prices, while cardIssue is
  // saved as false over the stored true.
  expect(User.getInstance().userDefinitionValues).toMatchObject({ smsActivation: true, cardIssue: false });
  // fetchOndiraUserInfo keeps a value that is already there. Clearing it makes the next test ask
  // the mocked kit again, which has an address.
  change<User>(User.getInstance(), { ondiraInformation: undefined });
});

test('prices also come if a field is opened while its stored choice is still checked', async () => {
  await store({ depositType: stored(savings), branch: stored(branch) });
  prices.mockClear();
  const info = new DepositInfo();
  const restored = info.restore();
  // The interval of 0 polls often enough to catch the branch list within its 20 milliseconds of
  // loading.
  await vi.waitFor(() => expect(info.branch.list.isLoading).toBe(true), { interval: 0 });
  expect(await info.branch.load()).toBe(true);
  await restored;
  // Opening the field during the check must neither lose the price request nor send a second one.
  expect(prices).toHaveBeenCalledOnce();
});
