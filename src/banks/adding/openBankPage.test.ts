/*
 * Opens a bank's page with faked native links and a faked service, then sends two return links a
 * minute later. Only the one that names a bank may reach the synchronising code.
 */
import { expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Links } from '@/native';
import { Services } from '@/services';
import { onResumeAppFromDeepLink } from '../synchronising/BankDeepLinkSync';
import { openBankPage } from './openBankPage';

// Vitest hoists this above the imports, so openBankPage already gets the fake.
vi.mock('../synchronising/BankDeepLinkSync', () => ({ onResumeAppFromDeepLink: vi.fn() }));

test("a bank's link is taken up although its window has long looked closed, and a gateway's is not", async () => {
  vi.useFakeTimers();
  vi.spyOn(Links, 'prepare').mockReturnValue();
  vi.spyOn(Services.bank, 'oauthUrl').mockResolvedValue({ oauthUrl: 'https://bank.example' });
  // Reports the window as closed at once, as a cut connection would.
  vi.spyOn(Links, 'openURL').mockImplementation(async (_, closed) => closed?.());
  const listeners = new Set<Parameters<typeof Links.addListener>[0]>();
  vi.spyOn(Links, 'addListener').mockImplementation((listener) => {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  });

  await openBankPage(new Bank(7, '', 'بانک', '', 0, 0, true));
  // Far beyond the 1000 ms after which openBankPage stops waiting; the listener must outlive that.
  await vi.advanceTimersByTimeAsync(60_000);
  for (const query of ['status=OK&trackingCode=12', 'bankId=7']) {
    listeners.forEach((listener) => listener({ url: `https://zef.example/return.html?${query}` }));
  }
  expect(vi.mocked(onResumeAppFromDeepLink).mock.calls).toEqual([
    [{ url: 'https://zef.example/return.html?bankId=7' }],
  ]);
  vi.useRealTimers();
});
