import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef, useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type ModalOptions, type Sheet, changeI18n, i18n, overlayNames } from '@/foundation';
import { Navigation } from '@/native';
import { QorDatePicker } from './QorDatePicker';

const onChange = vi.fn();
let press: (button: string) => void;

beforeEach(async () => {
  // A sheet that opens again at once would count as the second tap of a double tap.
  await new Promise((resolve) => setTimeout(resolve, 110));
  // Only `Date` is faked, so real timers go on running. The moment is one minute before midnight
  // on 25 March 2025, which is 5 Farvardin 1404.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 2, 25, 23, 59) });
  vi.spyOn(Navigation, 'showOverlay').mockImplementation(async (name, options) => {
    // Notifications take the same way as sheets. They are only recorded, so `press` still belongs
    // to the open sheet after a refusal.
    if (name !== overlayNames.modal) return name;
    const { innerView, buttons } = options as ModalOptions;
    // Calls `innerView` anew for each drawing, because the wheels read the picker's position while
    // they are rendered. One element kept from the start would never show a turn.
    const draw = () => <div role="dialog">{innerView!(sheet)}</div>;
    const sheet = { forceUpdate: () => drawn.rerender(draw()), close: () => drawn.unmount() } as unknown as Sheet;
    const drawn = render(draw());
    press = (button) => act(() => void buttons!.find(({ text }) => text === button)!.onPress!(sheet));
    return name;
  });
});
afterEach(() => {
  cleanup();
  onChange.mockClear();
  vi.useRealTimers();
  // The last test switches to English, while the others expect Persian month names.
  changeI18n('fa');
});

const field = () => screen.getByRole<HTMLInputElement>('textbox', { hidden: true }).value;
const open = () => fireEvent.click(screen.getByRole('button'));
const wheels = () => screen.getAllByRole('spinbutton').map((wheel) => wheel.getAttribute('aria-valuetext'));
/**
 * Positive steps go to later items, negative ones to earlier items, one key press each.
 */
const turn = (name: string, steps: number) => {
  for (let step = 0; step < Math.abs(steps); step++) {
    fireEvent.keyDown(screen.getByRole('spinbutton', { name }), { key: steps > 0 ? 'ArrowDown' : 'ArrowUp' });
  }
};

/** A picker whose owner takes over what is chosen. */
function Owner({ first }: { first?: string }) {
  const [day, setDay] = useState<string | Date | undefined>(first);
  return (
    <QorDatePicker
      value={day}
      onChangeText={(chosen) => {
        setDay(chosen);
        onChange(chosen);
      }}
    />
  );
}

// 2024-09-21 is 31 Shahrivar 1403, and the next month, Mehr, has 30 days. 2025-03-20 is 30 Esfand
// of the leap year 1403, and in 1404 Esfand ends with day 29.
test.each([
  ['a shorter month', '2024-09-21', 'ماه', '30 مهر 1403', new Date(2024, 9, 21)],
  ['a year without a leap day', '2025-03-20', 'سال', '29 اسفند 1404', new Date(2026, 2, 20)],
])('%s moves the day back to the last one of the month', (_, first, name, shown, day) => {
  render(<Owner first={first} />);
  open();
  turn(name, 1);
  press(i18n.general.confirm);
  expect(field()).toBe(shown);
  expect(onChange.mock.calls).toEqual([[day]]);
});

test('the wheels of an empty field start today', () => {
  render(<Owner />);
  open();
  expect(wheels()).toEqual(['5', 'فروردین', '1404']);
});

test('the wheels start at the shown date, however old, and closing them changes nothing', () => {
  render(<Owner first="1999-05-05" />);
  open();
  // 1378 is 26 years before the current 1404 and outside the ten years offered by default, so the
  // shown year has to be added to the wheel.
  expect(wheels()).toEqual(['15', 'اردیبهشت', '1378']);
  turn('ماه', 3);
  press(i18n.general.cancel);
  expect(field()).toBe('15 اردیبهشت 1378');
  expect(onChange).not.toHaveBeenCalled();
});

test('a field without an owner keeps its day, and refuses one in the future', () => {
  const picker = createRef<QorDatePicker>();
  render(<QorDatePicker ref={picker} disableFeatureDate currentDate="2025-03-26" />);
  open();
  // `currentDate` is tomorrow, 6 Farvardin. It only places the wheels: the value stays empty after
  // the refusal, and the sheet stays open for the next turn.
  expect(wheels()).toEqual(['6', 'فروردین', '1404']);
  press(i18n.general.confirm);
  expect(Navigation.showOverlay).toHaveBeenLastCalledWith(
    overlayNames.inAppNotification,
    expect.objectContaining({ title: i18n.errors.invalidDate }),
    expect.anything(),
  );
  expect(picker.current!.getValue()).toBe('');
  // Today can be chosen until midnight.
  turn('روز', -1);
  press(i18n.general.confirm);
  expect(picker.current!.getValue()).toBe('2025-03-25T00:00:00+0330');
  act(() => picker.current!.setDate('1999-05-05'));
  expect(field()).toBe('15 اردیبهشت 1378');
  act(() => picker.current!.clear());
  expect(field()).toBe('');
});

test('in English the months are Gregorian', () => {
  changeI18n('en');
  render(<Owner first="2024-01-31" />);
  open();
  expect(wheels()).toEqual(['31', 'January', '2024']);
  // From 31 January one step leads to February 2024, a leap year, so the day falls back to 29.
  turn(i18n.homeScreen.month, 1);
  press(i18n.general.confirm);
  expect(field()).toBe('29 February 2024');
});
