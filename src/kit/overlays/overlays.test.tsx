import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Sheet, i18n, showModal } from '@/foundation';
import { BackHandler, Navigation } from '@/native';
import { Confirm } from './Confirm';
import { InAppNotification } from './InAppNotification';
import { Modal } from './Modal';
import '@/model/System';

beforeEach(() => {
  vi.spyOn(Navigation, 'dismissOverlay').mockResolvedValue(undefined);
});
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});
const dismissed = () => vi.waitFor(() => expect(Navigation.dismissOverlay).toHaveBeenCalledTimes(1));

test('a sheet that is closed twice calls back once, and its buttons do nothing while it closes', async () => {
  const [onClose, first, second, onPress] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  const sheet = createRef<InstanceType<typeof Modal>>();
  const buttons = [{ text: 'pay', onPress }];
  render(<Modal ref={sheet} componentId="sheet" title="" onClose={onClose} innerView={() => null} buttons={buttons} />);
  sheet.current!.close(first);
  sheet.current!.close(second);
  fireEvent.click(screen.getByRole('button', { name: 'pay' }));
  await dismissed();
  await vi.waitFor(() => expect(first).toHaveBeenCalledTimes(1));
  expect([onClose, second, onPress].map(({ mock }) => mock.calls.length)).toEqual([1, 0, 0]);
});

test('a sheet goes even if whoever opened it fails to hear of that', async () => {
  const sheet = createRef<InstanceType<typeof Modal>>();
  const fail = () => {
    throw new Error('onClose failed');
  };
  render(<Modal ref={sheet} componentId="sheet" onClose={fail} />);
  expect(() => sheet.current!.close()).toThrow('onClose failed');
  await dismissed();
});

test.each<[string, boolean, (sheet: Sheet) => void, closed: number]>([
  ['a button', true, (sheet) => sheet.close(), 1],
  ['the back key', true, () => fireEvent.keyDown(window, { key: 'Escape' }), 0],
  ['a payment', false, (sheet) => sheet.close(), 0],
])(
  'back acts on the screen below, or on none, while a sheet slides away that was closed by %s',
  (_, closeable, close, closed) => {
    const closeScreen = vi.fn(() => true);
    const screenBelow = BackHandler.addListener(closeScreen);
    const sheet = createRef<InstanceType<typeof Modal>>();
    render(<Modal ref={sheet} componentId="sheet" closeable={closeable} />);
    act(() => close(sheet.current!));
    fireEvent.keyDown(window, { key: 'Escape' });
    expect(closeScreen).toHaveBeenCalledTimes(closed);
    screenBelow.remove();
  },
);

test('the second tap of a double tap neither opens a second sheet nor closes the first one', async () => {
  const shown = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('sheet');
  for (const title of ['one', 'one', 'other']) showModal({ title });
  expect(shown.mock.calls.map(([, props]) => props!.title)).toEqual(['one', 'other']);

  const onClose = vi.fn();
  const { container } = render(<Modal componentId="sheet" title="" onClose={onClose} innerView={() => null} />);
  const tapOutside = () => fireEvent.click(container.querySelector('[aria-hidden][tabindex]')!);
  tapOutside();
  expect(onClose).not.toHaveBeenCalled();
  await vi.waitFor(() => {
    tapOutside();
    expect(onClose).toHaveBeenCalledTimes(1);
  });
});

test('a second press of Enter on a button whose sheet is opening does not open another one', async () => {
  const opener = document.body.appendChild(document.createElement('button'));
  opener.focus();
  const { unmount } = render(<Modal componentId="sheet" title="sheet" innerView={() => null} />);
  expect(document.activeElement).toBe(document.body);
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByRole('dialog')));
  unmount();
  await vi.waitFor(() => expect(document.activeElement).toBe(opener));
  opener.remove();
});

test('a question is answered once, however often "yes" is pressed', async () => {
  const onConfirm = vi.fn();
  render(<Confirm componentId="question" message="?" onConfirm={onConfirm} />);
  const yes = screen.getByRole('button', { name: i18n.general.yes });
  fireEvent.click(yes);
  fireEvent.click(yes);
  await dismissed();
  await vi.waitFor(() => expect(onConfirm).toHaveBeenCalledTimes(1));
});

test('no toast is lost: another one follows, an error comes first, and only the same text is dropped', () => {
  const toast = (title: string, type: 'info' | 'error' = 'info', componentId = title) =>
    render(<InAppNotification componentId={componentId} type={type} title={title} />);
  const seen = () => ['first', 'second', 'failed', 'failed too'].filter((title) => screen.queryByText(title));
  toast('first');
  const second = toast('second');
  toast('first', 'info', 'repeated');
  toast('second', 'info', 'repeated too');
  expect(seen()).toEqual(['first']);
  expect(vi.mocked(Navigation.dismissOverlay).mock.calls).toEqual([['repeated'], ['repeated too']]);

  toast('failed', 'error');
  const last = toast('failed too', 'error');
  expect(seen()).toEqual(['first', 'failed']);
  fireEvent.click(screen.getByText('failed'));
  expect(seen()).toEqual(['first', 'failed', 'failed too']);
  second.unmount();
  last.unmount();
  toast('second');
  expect(seen()).toEqual(['first', 'second', 'failed']);
});
