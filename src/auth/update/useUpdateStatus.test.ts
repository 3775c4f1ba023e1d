/*
 * Runs the hook against a stubbed service and a stubbed overlay, to show that a failed sheet frees
 * the way for another attempt while an open one blocks it.
 */
import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { overlayNames } from '@/foundation';
import { Navigation } from '@/native';
import { Services } from '@/services';
import { UpdateModal } from './UpdateModal';
import { useUpdateStatus } from './useUpdateStatus';

test('an update whose sheet could not open is offered again, and then only once', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const info = { needForUpdate: true, forceUpdate: true, currentApplicationVersion: '2' };
  vi.spyOn(Services.settings, 'appUpdateInfo').mockResolvedValue(info as never);
  // Only the first overlay is refused; later ones open.
  const show = vi
    .spyOn(Navigation, 'showOverlay')
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue('sheet');
  // Counts attempts, so the refused sheet is included.
  const sheets = () => show.mock.calls.filter(([name]) => name === overlayNames.modal).length;
  const { result } = renderHook(() => useUpdateStatus({ isUserLoggedIn: false, startLogin() {} }));

  await result.current.callServiceUpdate();
  // The refusal arrives later, through the sheet's `onFail`.
  await vi.waitFor(() => expect(UpdateModal.getShowStatus()).toBe(false));
  await new Promise((resolve) => setTimeout(resolve, 150)); // Until a second sheet no longer counts as a double tap.
  await result.current.callServiceUpdate();
  await result.current.callServiceUpdate();
  // One refused sheet and one open one; the third call adds none.
  expect([sheets(), UpdateModal.getShowStatus()]).toEqual([2, true]);
});
