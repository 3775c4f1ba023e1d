import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type ModalOptions, type Sheet, changeI18n, i18n, overlayNames } from '@/foundation';
import { Navigation } from '@/native';
import { QorDatePicker } from './QorDatePicker';

const refused = vi.fn();
const picker = createRef<QorDatePicker>();
let press: (button: string) => void;

beforeEach(async () => {
  // A sheet that opens again at once would count as the second tap of a double tap.
  await new Promise((resolve) => setTimeout(resolve, 110));
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 2, 25, 23, 59) });
  vi.spyOn(Navigation, 'showOverlay').mockImplementation(async (name, options) => {
    if (name !== overlayNames.modal) return refused() as never;
    const { innerView, buttons } = options as ModalOptions;
    const draw = () => <div role="dialog">{innerView!(sheet)}</div>;
    const sheet = { forceUpdate: () => drawn.rerender(draw()), close: () => drawn.unmount() } as unknown as Sheet;
    const drawn = render(draw());
    press = (button) => act(() => void buttons!.find(({ text }) => text === button)!.onPress!(sheet));
    return name;
  });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  changeI18n('fa');
});

const field = () => screen.getByRole<HTMLInputElement>('textbox', { hidden: true }).value;
const open = () => fireEvent.click(screen.getByRole('button'));
const wheels = () => screen.getAllByRole('spinbutton').map((wheel) => wheel.getAttribute('aria-valuetext'));
const turn = (name: string, steps: number) => {
  for (let step = 0; step < Math.abs(steps); step++) {
    fireEvent.keyDown(screen.getByRole('spinbutton', { name }), { key: steps > 0 ? 'ArrowDown' : 'ArrowUp' });
  }
};

test.each([
  ['a shorter month', '2024-09-21', 'ماه', 1, '30 مهر 1403', '2024-10-21T00:00:00+0330'],
  ['a year without a leap day', '2025-03-20', 'سال', 1, '29 اسفند 1404', '2026-03-20T00:00:00+0330'],
])('%s moves the day back to the last one of the month', (_, value, name, steps, shown, sent) => {
  const onChangeText = vi.fn();
  render(<QorDatePicker ref={picker} value={value} onChangeText={onChangeText} />);
  open();
  turn(name, steps);
  press(i18n.general.confirm);
  expect(field()).toBe(shown);
  expect(picker.current!.getValue()).toBe(sent);
  expect(onChangeText).toHaveBeenCalledOnce();
});

test('today can be chosen until midnight, tomorrow cannot', () => {
  render(<QorDatePicker ref={picker} disableFeatureDate />);
  open();
  expect(wheels()).toEqual(['5', 'فروردین', '1404']);
  turn('روز', 1);
  press(i18n.general.confirm);
  expect(refused).toHaveBeenCalledOnce();
  expect(field()).toBe('');
  turn('روز', -1);
  press(i18n.general.confirm);
  expect(picker.current!.getValue()).toBe('2025-03-25T00:00:00+0330');
});

test('the wheels start at the shown date, however old, and closing them changes nothing', () => {
  render(<QorDatePicker ref={picker} />);
  expect(picker.current!.getValue()).toBe('');
  act(() => picker.current!.setDate('1999-05-05'));
  open();
  expect(wheels()).toEqual(['15', 'اردیبهشت', '1378']);
  turn('ماه', 3);
  press(i18n.general.cancel);
  expect(field()).toBe('15 اردیبهشت 1378');
  act(() => picker.current!.clear());
  expect(field()).toBe('');
});

test('in English the months are Gregorian', () => {
  changeI18n('en');
  render(<QorDatePicker ref={picker} value="2024-01-31" />);
  open();
  expect(wheels()).toEqual(['31', 'January', '2024']);
  turn(i18n.homeScreen.month, 1);
  press(i18n.general.confirm);
  expect(field()).toBe('29 February 2024');
});
