/*
 * Plays the payment gateway against a real Gateway, with links, windows, wallet service and clock
 * replaced. Before each test one charge of 300,000 is opened, and the mocks hand out two levers:
 * comeBack sends a link to the app, and closeWindow closes the gateway's page. The tests pull them
 * in different orders, move the clock and compare what was collected in told.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Amount } from '@/kit/fields/Amount';
import { Links, Navigation } from '@/native';
import { Services, type WalletStatement } from '@/services';
import { Gateway, type GatewayOutcome } from './Gateway';

const charge: WalletStatement = {
  trackingCode: '777',
  type: 'IPG_CHARGE',
  amount: 300_000,
  status: 'SUCCESSFUL',
  transactionDate: '2026-12-23T10:00:00+0330',
};
/**
 * Has a matching code in the second row of the table below, but is no charge, so the outcome stays
 * "reported".
 */
const payment: WalletStatement = { ...charge, trackingCode: '123', type: 'PAYMENT' };
const failedCharge: WalletStatement = { ...charge, trackingCode: '888', status: 'FAILED' };

/**
 * Outcomes in the order they were told, so that a second or superfluous one shows as well.
 */
let told: GatewayOutcome[];
let gateway: Gateway;
/** Leads back to the app, as the gateway's page does, or anybody else. */
let comeBack: (query: string) => void;
let closeWindow: () => void;

beforeEach(async () => {
  vi.restoreAllMocks();
  vi.useFakeTimers();
  told = [];
  gateway = new Gateway((outcome) => told.push(outcome));
  vi.spyOn(Navigation, 'load').mockResolvedValue(() => null);
  vi.spyOn(Links, 'prepare').mockReturnValue();
  vi.spyOn(Links, 'addListener').mockImplementation((listener) => {
    comeBack = (query) => listener({ url: `https://zef/return.html?${query}` });
    return { remove: vi.fn() };
  });
  // Resolves at once, as if the window had opened, and keeps the callback for its closing.
  vi.spyOn(Links, 'openURL').mockImplementation(async (_, closed) => void (closeWindow = closed!));
  vi.spyOn(Services.wallet, 'chargeIpg').mockResolvedValue({ ipgUrl: 'https://gateway' });
  vi.spyOn(Services.wallet, 'statementsList').mockResolvedValue({ statements: [charge, payment, failedCharge] });
  // Once this is through, both levers are set: show adds the listener and opens the page before
  // its first wait.
  await gateway.open(new Amount(300_000), 'PEC');
  return () => void vi.useRealTimers();
});

test.each<[string, GatewayOutcome[]]>([
  ['status=OK&amount=500&ipg=PEC&trackingCode=777', [charge]],
  ['status=OK&trackingCode=777&errorCode=0&bankId=3', [charge]],
  ['status=OK&amount=500&trackingCode=123', ['reported']],
  ['status=OK&trackingCode=888', ['reported']],
  ['status=OK', ['reported']],
  ['status=CANCELED&trackingCode=', ['canceled']],
  ['status=CANCELED&errorCode=17', ['canceled']],
  ['status=ok&trackingCode=777', ['failed']],
  ['', ['failed']],
  ['bankId=3', []],
  ['errorCode=ACCESS_DENIED', []],
])('the link with "%s" tells %o', async (query, outcomes) => {
  // For a code that isn't found this runs through all the pauses, 2 + 4 + 8 + 14 = 28 seconds.
  comeBack(query);
  await vi.runAllTimersAsync();
  expect(told).toEqual(outcomes);
});

test('without statements only the gateway has said that it is paid, and without a link nobody', async () => {
  vi.spyOn(Services.wallet, 'statementsList').mockRejectedValue(new Error());
  comeBack('status=OK&trackingCode=777');
  await vi.runAllTimersAsync();
  expect(told).toEqual(['reported']);
  // The window of a link that came closes by itself.
  closeWindow();
  await vi.runAllTimersAsync();
  expect(told).toEqual(['reported']);
  // A new window counts as a new page, so its closing matters again and, after a second without a
  // link, gives "unknown".
  await gateway.open(new Amount(300_000), 'PEC');
  closeWindow();
  await vi.runAllTimersAsync();
  expect(told).toEqual(['reported', 'unknown']);
});

test('a charge that the wallet learns of late is found, and until then nobody starts another payment', async () => {
  const statements = vi.spyOn(Services.wallet, 'statementsList').mockResolvedValue({ statements: [payment] });
  comeBack('status=OK&trackingCode=777');
  await vi.advanceTimersByTimeAsync(15_000);
  // With the pauses of 0, 2, 4 and 8 seconds the wallet was asked at 0, 2, 6 and 14 seconds.
  expect([told, gateway.isSending, statements.mock.calls.length]).toEqual([[], true, 4]);
  statements.mockResolvedValue({ statements: [payment, charge] });
  // The fifth question comes at 28 seconds and finds the charge, just before the limit of 30.
  await vi.advanceTimersByTimeAsync(15_000);
  expect([told, gateway.isSending]).toEqual([[charge], false]);
});

test('nobody waits longer than half a minute for a wallet that does not answer', async () => {
  // A promise that never settles keeps findCharge at its first question, so only the time limit
  // can end the race.
  vi.spyOn(Services.wallet, 'statementsList').mockReturnValue(new Promise(() => {}));
  comeBack('status=OK&trackingCode=777');
  await vi.advanceTimersByTimeAsync(29_000);
  expect(told).toEqual([]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(told).toEqual(['reported']);
});

test('a link can come after its window has closed', async () => {
  closeWindow();
  expect(gateway.isSending).toBe(true);
  // Arrives within the second that a closed window is given, so the timer then finds its page gone
  // and tells nothing.
  comeBack('status=CANCELED');
  expect(gateway.isSending).toBe(false);
  await vi.runAllTimersAsync();
  expect(told).toEqual(['canceled']);
});
