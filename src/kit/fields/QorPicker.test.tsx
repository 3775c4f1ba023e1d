/*
 * Tests the picker together with its sheet: opening, searching, choosing, and changes of data or
 * theme. The mocked `showOverlay` renders `OpenSheet` as a second React root in the same document.
 * Rerendering the picker therefore doesn't redraw the sheet by itself; the picker has to see to
 * that. Searches wait on fake timers, which `search` moves forward.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { runInAction } from 'mobx';
import { Component, createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Display, type ModalOptions, type Sheet, i18n } from '@/foundation';
import { Navigation } from '@/native';
import { QorPicker, SEARCH_DELAY } from './QorPicker';
import { QorText } from '../QorText';

/** What the picker asks of the bottom sheet. */
class OpenSheet extends Component<{ options: ModalOptions }, { open: boolean }> {
  override state = { open: true };
  /**
   * Hides the content before it tells the picker through `onClose`, so that a closed sheet leaves
   * no dialog in the document.
   */
  close() {
    this.setState({ open: false });
    this.props.options.onClose?.();
    return true;
  }
  override render() {
    return this.state.open && <div role="dialog">{this.props.options.innerView?.(this as unknown as Sheet)}</div>;
  }
}

interface City {
  name: string;
}
/**
 * The second name has a Latin 2, which the rows show as a Persian ۲. The searches rely on that
 * difference.
 */
const cities = ['تهران', 'تبریز 2', 'کرج'].map((name) => ({ name }));
const onSelectItem = vi.fn();
const pickerOf = (data: City[], chosen?: City) => (
  <QorPicker
    data={data}
    chosen={chosen}
    modalTitle="شهر"
    searchableList
    renderItem={({ name }) => <QorText>{name}</QorText>}
    onSelectItem={onSelectItem}
  />
);
/**
 * Texts of the buttons inside the sheet only, since the picker's own box is a button too. Buttons
 * without text are dropped.
 */
const rows = () =>
  [...screen.getByRole('dialog').querySelectorAll('[role=button]')].map((row) => row.textContent).filter(Boolean);
const search = (text: string) => {
  fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });
  // The list is filtered only after this delay. `act` applies the resulting updates before the
  // rows are read.
  act(() => void vi.advanceTimersByTime(SEARCH_DELAY));
};

beforeEach(async () => {
  // A sheet that opens again at once would count as the second tap of a double tap.
  await new Promise((resolve) => setTimeout(resolve, 110));
  // Has to come after the wait above: with a faked `setTimeout` that promise would never resolve.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.spyOn(Navigation, 'showOverlay').mockImplementation(async (name, options) => {
    render(<OpenSheet options={options as ModalOptions} />);
    return name;
  });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  // Also gives back the real `performance.now`, which the test of the long search replaces.
  vi.restoreAllMocks();
});

test('a search finds all ways to type letters, digits and half-spaces, and the sheet closes with the choice', () => {
  const { rerender } = render(pickerOf(cities));
  fireEvent.click(screen.getByRole('button'));
  expect(rows()).toEqual(['تهران', 'تبریز ۲', 'کرج']);
  // A half-space and a Persian digit stand here for the plain space and the Latin 2 of the data.
  // The next search has an Arabic kaf for the Persian one.
  search('تبریز\u200C۲');
  expect(rows()).toEqual(['تبریز ۲']);
  search('كرج');
  expect(rows()).toEqual(['کرج']);
  fireEvent.click(screen.getByRole('dialog').querySelector('[role=button]')!);
  expect(onSelectItem).toHaveBeenCalledWith(cities[2]);
  expect(screen.queryByRole('dialog')).toBeNull();
  rerender(pickerOf(cities, cities[2]));
  expect(screen.getByRole('button').textContent).toContain('کرج');
});

test('new data is filtered and shown at once while the sheet is open', () => {
  const { rerender } = render(pickerOf(cities));
  fireEvent.click(screen.getByRole('button'));
  search('ت');
  // The search text stays in force for the new data: only تفرش contains ت.
  rerender(pickerOf([{ name: 'قم' }, { name: 'تفرش' }]));
  expect(rows()).toEqual(['تفرش']);
});

test('a search through a long list pauses for the page, and only the newest one counts', async () => {
  render(pickerOf(cities));
  fireEvent.click(screen.getByRole('button'));
  let time = 0;
  // Each reading of the clock is 100 ms later than the last, so even three rows look like slow
  // work and the search pauses.
  vi.spyOn(performance, 'now').mockImplementation(() => (time += 100));
  search('کرج');
  // The search for کرج is still paused, so the old rows stand. If it went on after the empty
  // search, one row would be left at the end instead of three.
  expect(rows()).toHaveLength(3);
  search('');
  await act(() => vi.runAllTimersAsync());
  expect(rows()).toHaveLength(3);
});

test('a picker without an owner keeps its choice, and can be changed while its sheet is open', () => {
  const picker = createRef<QorPicker<City>>();
  const searched = vi.fn();
  render(
    <QorPicker
      ref={picker}
      data={cities}
      initialItemIndex={0}
      searchableList
      onSearchinList={searched}
      renderItem={({ name }, index) => <QorText>{`${index} ${name}`}</QorText>}
    />,
  );
  const box = () => screen.getByRole('button').textContent;
  expect(box()).toContain('۰ تهران');
  fireEvent.click(screen.getByRole('button'));
  search('قم');
  act(() => picker.current!.updatePickerData({ data: [{ name: 'یزد' }, { name: 'قم' }] }));
  // `renderItem` gets the position among the found rows, here 0, while `getSelectedItem` below
  // reports the position in the whole data, 1.
  expect(rows()).toEqual(['۰ قم']);
  fireEvent.click(screen.getByRole('dialog').querySelector('[role=button]')!);
  expect(picker.current!.getSelectedItem()).toEqual({ item: { name: 'قم' }, index: 1 });
  // The second call, with an empty text, comes with the choice. Replacing the data calls nothing.
  expect(searched.mock.calls).toEqual([['قم'], ['']]);
  expect(box()).toContain('قم');
  // An index of -1 takes the choice away, and the box asks for one again.
  act(() => picker.current!.setselectedItemIndex(-1));
  expect(box()).toContain(i18n.general.select);
});

test('the border follows a change of theme', () => {
  render(pickerOf(cities));
  const border = () => getComputedStyle(screen.getByRole('button')).borderTopColor;
  const before = border();
  // Nothing rerenders the picker from outside here, so the border changes only if the picker
  // itself observes the setting.
  const choose = (setting: string) => act(() => runInAction(() => void (Display.displaySetting = setting)));
  choose('FORCE_DARK');
  expect(border()).not.toBe(before);
  // The setting is shared by the whole app, so it is put back as well as compared.
  choose('SYSTEM');
  expect(border()).toBe(before);
});
