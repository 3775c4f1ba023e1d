/*
 * Gives the list sheet an object where it needs an array, so that drawing throws, and checks what
 * is left on the page.
 */
import { render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ModalTypes, overlayNames, showModal } from '@/foundation';
import { Navigation, NavigationHost } from '@/native';
import { registerOverlays } from './start';

test('a sheet that cannot be drawn closes and says so, and the app goes on', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  registerOverlays();
  // The message is an overlay too, so its code is loaded along with the sheet's.
  await Promise.all([overlayNames.modal, overlayNames.inAppNotification].map(Navigation.load));
  render(<NavigationHost />);
  const onClose = vi.fn();
  // A menu whose entries are no list can't be drawn.
  showModal({ type: ModalTypes.List, listData: {} as [], onClose });
  await waitFor(() => screen.getByText('خطایی در دریافت اطلاعات رخ داده است'));
  expect(screen.queryByRole('dialog')).toBeNull();
  // The failed sheet can't report its own closing; `FailedOverlay` does it in its place.
  expect(onClose).toHaveBeenCalledOnce();
});
