import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { type ModalOptions, i18n } from '@/foundation';
import { Modal } from '@/kit/overlays/Modal';
import { Navigation } from '@/native';
import { confirmToReSignup } from './confirmToReSignup';

vi.mock('./forgetLogin', () => ({ forgetLogin: async () => {} }));

test('two presses lead to one new sign-up', async () => {
  const showOverlay = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('sheet');
  const proceed = vi.fn();
  confirmToReSignup(proceed);
  render(<Modal {...(showOverlay.mock.calls[0]![1] as ModalOptions)} />);
  const confirm = screen.getByRole('button', { name: i18n.general.confirm });
  fireEvent.click(confirm);
  fireEvent.click(confirm);
  await vi.waitFor(() => expect(proceed).toHaveBeenCalled());
  expect(proceed).toHaveBeenCalledTimes(1);
});
