/*
 * Checks that `SupportModal.show` ignores repeated taps on one screen and stays silent once
 * another screen has come.
 */
import { expect, test, vi } from 'vitest';
import * as overlays from '@/foundation/overlays';
import { type ServerProperties, Services } from '@/services';
import { BaseScreen } from '@/shell';
import { SupportModal } from './SupportModal';

const open = vi.spyOn(overlays, 'showModal').mockImplementation(() => {});
const tell = vi.spyOn(overlays, 'showNotification').mockImplementation(() => {});
const settings = vi.spyOn(Services.settings, 'properties');

test('while the settings are slow, taps open one assistant, and none over a later screen', async () => {
  BaseScreen.currentId = 'home';
  let fail = () => {};
  settings.mockReturnValue(new Promise<ServerProperties>((_, reject) => (fail = () => reject(new Error('away')))));
  const taps = [SupportModal.show(), SupportModal.show()];
  // The screen changes before the failure arrives, so `isAwaited` is false and no error is shown.
  BaseScreen.currentId = 'payment';
  fail();
  await Promise.all(taps);
  expect(tell).not.toHaveBeenCalled();

  const url = 'https://assistant.example/';
  settings.mockResolvedValue({ onlineSupportConfigurationDto: { url } } as ServerProperties);
  await Promise.all([SupportModal.show(), SupportModal.show()]);
  // Counted over the whole test: the failed first round opened nothing, and the second tap here
  // returned early.
  expect(open).toHaveBeenCalledOnce();
});
