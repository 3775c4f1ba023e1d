/*
 * Renders sheets, the yes/no question and toasts into a DOM, with `Navigation` spied on. The
 * stubbed `dismissOverlay` removes nothing from the page, so a call to it is the sign that an
 * overlay has gone. `showModal` and `showNotification` are judged by what they hand to a spied
 * `showOverlay`.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ModalTypes, type NotificationOptions, type Sheet, i18n, showModal, showNotification } from '@/foundation';
import { BackHandler, CrashReporter, Navigation } from '@/native';
import { Confirm } from './Confirm';
import { InAppNotification } from './InAppNotification';
import { Modal } from './Modal';
import '@/model/System';

beforeEach(() => {
  vi.spyOn(Navigation, 'dismissOverlay').mockResolvedValue(undefined);
});
afterEach(() => {
  // Unmounts while the stubs are still in place, so nothing a component does on its way out
  // reaches the real `Navigation`.
  cleanup();
  vi.restoreAllMocks();
});
/**
 * Retries until the count is one, because the dismissal comes some time after the call that
 * closes.
 */
const dismissed = () => vi.waitFor(() => expect(Navigation.dismissOverlay).toHaveBeenCalledTimes(1));

test('a sheet that is closed twice calls back once, and its buttons do nothing while it closes', async () => {
  const [onClose, first, second, onPress] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  const sheet = createRef<InstanceType<typeof Modal>>();
  const buttons = [{ text: 'pay', onPress }];
  render(<Modal ref={sheet} componentId="sheet" title="" onClose={onClose} innerView={() => null} buttons={buttons} />);
  sheet.current!.close(first);
  sheet.current!.close(second);
  // The event goes straight to the button, whatever its `pointerEvents` style says, so the handler
  // itself has to ignore the press.
  fireEvent.click(screen.getByRole('button', { name: 'pay' }));
  await dismissed();
  // Has a wait of its own, as the callback may come after the dismissal.
  await vi.waitFor(() => expect(first).toHaveBeenCalledTimes(1));
  expect([onClose, second, onPress].map(({ mock }) => mock.calls.length)).toEqual([1, 0, 0]);
});

test('a sheet goes even if its opener fails to hear of that', async () => {
  const sheet = createRef<InstanceType<typeof Modal>>();
  const fail = () => {
    throw new Error('onClose failed');
  };
  render(<Modal ref={sheet} componentId="sheet" onClose={fail} />);
  // The error reaches whoever called `close`, and the dismissal still follows.
  expect(() => sheet.current!.close()).toThrow('onClose failed');
  await dismissed();
});

test('a sheet works on if a handler is no function, and reports that', async () => {
  const report = vi.spyOn(CrashReporter, 'captureMessage').mockReturnValue();
  // The cast gets a string past the type check where a function is expected.
  const wrong = 'save' as never;
  const props = {
    componentId: 'sheet',
    title: 'menu',
    type: ModalTypes.List,
    listData: [{ icon: 'e905', title: 'delete', onPress: wrong }],
    toggleContent: { title: 'always', onChangeToggleStatus: wrong },
    buttons: [{ text: 'save', onPress: wrong }],
    onClose: wrong,
  };
  render(<Modal {...props} />);
  fireEvent.click(screen.getByRole('switch'));
  expect(screen.getByRole('switch').getAttribute('aria-checked')).toBe('true');
  fireEvent.click(screen.getByRole('button', { name: 'save' }));
  fireEvent.click(screen.getByRole('button', { name: 'delete' }));
  await dismissed();
  // The second argument of each report is left out. The order shows that a list item closes the
  // sheet before its own handler is tried. The press on 'save' adds no entry.
  expect(report.mock.calls.map(([message, , extra]) => [message, extra])).toEqual([
    ['Modal toggle onChangeToggleStatus is not a function', { title: 'menu', onChangeToggleStatusType: 'string' }],
    ['Modal close(): onClose is not a function', { title: 'menu', onCloseType: 'string' }],
    ['Modal list item onPress is not a function', { itemTitle: 'delete', onPressType: 'string' }],
  ]);
});

// The last column counts how often the screen below hears of going back. It is 0 for a sheet that
// isn't `closeable`, even once it has been closed by code.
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
    // Nothing is awaited after closing, so the sheet is still on its way out. In the row of the
    // back key this is the second Escape, and the count of 0 covers both.
    fireEvent.keyDown(window, { key: 'Escape' });
    expect(closeScreen).toHaveBeenCalledTimes(closed);
    screenBelow.remove();
  },
);

test('the second tap of a double tap neither opens a second sheet nor closes the first one', async () => {
  const shown = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('sheet');
  const [menu, expiry] = [{ listData: [{ icon: '', title: 'delete', onPress() {} }] }, { innerView: () => 'expired' }];
  for (const options of [{ title: 'one' }, { title: 'one' }, { title: 'other' }, menu, menu, expiry])
    showModal(options);
  // Six calls leave four overlays: the repeated 'one' and the repeated `menu` are dropped.
  // `expiry` has no title either, yet it is shown, so a missing title alone doesn't make two
  // sheets the same.
  expect(shown.mock.calls.map(([, props]) => props)).toEqual([{ title: 'one' }, { title: 'other' }, menu, expiry]);

  const onClose = vi.fn();
  const { container } = render(<Modal componentId="sheet" title="" onClose={onClose} innerView={() => null} />);
  // The backdrop is hidden from assistive technology, so it is found by its attributes and not by
  // a role.
  const tapOutside = () => fireEvent.click(container.querySelector('[aria-hidden][tabindex]')!);
  tapOutside();
  expect(onClose).not.toHaveBeenCalled();
  // Taps anew on every retry, until the sheet has opened far enough to accept one.
  await vi.waitFor(() => {
    tapOutside();
    expect(onClose).toHaveBeenCalledTimes(1);
  });
});

test('a second press of Enter on a button whose sheet is opening does not open another one', async () => {
  const opener = document.body.appendChild(document.createElement('button'));
  opener.focus();
  const { unmount } = render(<Modal componentId="sheet" title="sheet" innerView={() => null} />);
  // The focus has left the opener before the dialog takes it, so Enter finds no button in between.
  expect(document.activeElement).toBe(document.body);
  await vi.waitFor(() => expect(document.activeElement).toBe(screen.getByRole('dialog')));
  unmount();
  await vi.waitFor(() => expect(document.activeElement).toBe(opener));
  // `cleanup` removes only what `render` has added, and this button was added by hand.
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

test('the opener of a sheet hears that it can not be loaded, and without one the person does', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const shown = vi.spyOn(Navigation, 'showOverlay').mockRejectedValueOnce(new Error('offline'));
  const onFail = vi.fn();
  showModal({ title: 'log in again', onFail });
  await vi.waitFor(() => expect(onFail).toHaveBeenCalledTimes(1));
  // A toast would go through `showOverlay` too, so a single call proves that the person was told
  // nothing.
  expect(shown).toHaveBeenCalledTimes(1);

  // The first call, for the sheet, fails. The second, for the message about it, succeeds.
  shown.mockRejectedValueOnce(new Error('offline')).mockResolvedValue('toast');
  showModal({ title: 'menu' });
  await vi.waitFor(() => expect(shown.mock.lastCall![1]).toMatchObject({ title: i18n.exceptions.ERR_NETWORK }));
});

test('an error and an urgent message take the place of any message, success that of an error, and others are dropped', () => {
  const shown = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('toast');
  const toast = (title: string, type: 'info' | 'error' | 'success' = 'info', isUrgent?: boolean) => {
    showNotification(type, title, undefined, isUrgent);
    // Draws the toast from the props just caught. Its title doubles as `componentId`, so a
    // dismissal names the toast it is for.
    return render(
      <InAppNotification componentId={title} {...(shown.mock.lastCall![1] as object as NotificationOptions)} />,
    );
  };
  toast('saved');
  toast('copied');
  expect(screen.queryByText('copied')).toBeNull();
  // The newcomer dismisses itself, and 'saved' stays.
  expect(vi.mocked(Navigation.dismissOverlay).mock.calls).toEqual([['copied']]);
  toast('failed', 'error');
  toast('failed again', 'error');
  toast('failed again', 'error');
  expect(screen.getAllByText('failed again')).toHaveLength(1);
  toast('sent');
  expect(screen.queryByText('sent')).toBeNull();
  // Takes the place of the error, which the plain 'sent' could not. The next success finds a
  // success and is dropped.
  toast('paid', 'success');
  toast('saved, too', 'success');
  expect(screen.queryByText('saved, too')).toBeNull();
  // A tap takes 'paid' away, so even a plain message gets its turn.
  fireEvent.click(screen.getByText('paid'));
  toast('done');
  screen.getByText('done');
  // Also of type 'info', but urgent, so it gets past 'done'.
  toast(i18n.authScreen.confirmLogout, 'info', true);
  screen.getByText(i18n.authScreen.confirmLogout);
});
