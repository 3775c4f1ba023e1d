/*
 * Draws the basic text, box, card, icon and loader components into a DOM and checks the text and
 * computed styles that come out, not the props that went in. The tests share the language and the
 * display setting, which outlive an unmounted component. The language is therefore put back to
 * Persian after each test, and the test that changes the theme restores the setting itself.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { runInAction } from 'mobx';
import { createRef } from 'react';
import { afterEach, expect, test } from 'vitest';
import { Display, Fonts, changeI18n, getTheme } from '@/foundation';
import { CardView } from './CardView';
import { Loading } from './Loading';
import { QorIcon } from './QorIcon';
import { QorText } from './QorText';
import { QorView } from './QorView';

afterEach(() => {
  cleanup();
  changeI18n('fa');
});

/**
 * Gives the texts of the runs set in the semi-bold face. `children` holds elements only, so text
 * placed directly in the parent is not seen here.
 */
const marked = () =>
  [...screen.getByTestId('text').children]
    .filter((run) => getComputedStyle(run).fontFamily.includes(Fonts.SemiBold))
    .map((run) => run.textContent);

// The last row has no closing mark: everything after the opening one is bold then, and the mark
// itself is still not shown.
test.each([
  ['a ~~b~~ c', 'a b c', ['b']],
  ['~~a~~ b', 'a b', ['a']],
  ['a ~~b', 'a b', ['b']],
])('only the text between the marks is bold: "%s"', (text, shown, bold) => {
  render(<QorText testId="text">{text}</QorText>);
  expect(screen.getByTestId('text').textContent).toBe(shown);
  // Empty bold runs are left out of the comparison, since nobody would see them.
  expect(marked().filter(Boolean)).toEqual(bold);
});

test('digits follow the language, unless the text is marked as English', () => {
  const { rerender } = render(<QorText testId="text">{1402}</QorText>);
  const text = () => screen.getByTestId('text').textContent;
  expect(text()).toBe('۱۴۰۲');
  rerender(
    <QorText testId="text" hasEnglish>
      {1402}
    </QorText>,
  );
  expect(text()).toBe('1402');
  // `hasEnglish` is dropped again first, so the Latin digits expected below can come only from the
  // change of language.
  rerender(<QorText testId="text">{1402}</QorText>);
  act(() => changeI18n('en'));
  expect(text()).toBe('1402');
});

test('the name "CVV2" keeps its digit, in a face that has Latin ones', () => {
  render(<QorText testId="text">CVV2: 3</QorText>);
  const text = screen.getByTestId('text');
  expect(text.textContent).toBe('CVV2: ۳');
  expect(getComputedStyle(text).fontFamily).toContain(Fonts.RegularEngDigit);
});

// The icon has no expectation of its own: a name that made drawing throw would fail the test in
// `render`. The text of a million characters has to come out shortened to fewer than 10,000.
test('what somebody else has sent to do harm is drawn plainly', () => {
  render(
    <>
      <QorIcon icon="zzz" />
      <QorText testId="text">{'x'.repeat(1_000_000)}</QorText>
    </>,
  );
  expect(screen.getByTestId('text').textContent.length).toBeLessThan(10_000);
});

// Each row gives the props, the expected background and the expected border width. A theme name
// such as "surface" has no effect as `customBgColor`, which takes a colour value. `borderWidth`
// alone draws no border, while `brColor` alone draws one of 1px.
test.each([
  [{ bgColor: 'transparent' }, '', '0px'],
  [{ bgColor: 'transparent', customBgColor: '#010203' }, 'rgb(1, 2, 3)', '0px'],
  [{ bgColor: 'transparent', customBgColor: 'surface' }, '', '0px'],
  [{ borderWidth: 3 }, getTheme().background.background, '0px'],
  [{ brColor: 'level4' }, getTheme().background.background, '1px'],
] as const)('a box with %o', (props, background, border) => {
  render(<QorView testId="box" {...props} />);
  const { backgroundColor, borderTopWidth } = getComputedStyle(screen.getByTestId('box'));
  // The expected colour goes through the style of a spare element, so that both sides are in the
  // browser's notation: "#010203" reads back as "rgb(1, 2, 3)".
  const expected = document.createElement('i');
  expected.style.backgroundColor = background || 'rgba(0, 0, 0, 0)';
  expect(backgroundColor).toBe(expected.style.backgroundColor);
  expect(borderTopWidth).toBe(border);
});

test.each([
  ['level4', getTheme().background.level4],
  ['#010203', '#010203'],
])('a card can have a border in "%s", by name or value', (borderColor, color) => {
  render(<CardView testId="card" borderColor={borderColor} />);
  const expected = document.createElement('i');
  expected.style.color = color;
  expect(getComputedStyle(screen.getByTestId('card')).borderTopColor).toBe(expected.style.color);
});

test('an open screen follows a change of theme', () => {
  render(<QorView testId="box" bgColor="surface" />);
  const color = () => getComputedStyle(screen.getByTestId('box')).backgroundColor;
  const before = color();
  // `act` lets the redraw finish before the colour is read again.
  act(() => runInAction(() => void (Display.displaySetting = 'FORCE_DARK')));
  expect(color()).not.toBe(before);
  // Unmounting does not reset this setting, so the next tests would otherwise be drawn in the dark
  // theme.
  act(() => runInAction(() => void (Display.displaySetting = 'SYSTEM')));
});

test('hiding a loader that is not shown does not make it appear', () => {
  const loader = createRef<InstanceType<typeof Loading>>();
  render(<Loading ref={loader} type="cover" />);
  act(() => loader.current!.setVisible(false));
  expect(screen.queryByRole('progressbar')).toBeNull();
  act(() => loader.current!.setVisible(true));
  // `getByRole` throws if there is no loader, so it needs no `expect`.
  screen.getByRole('progressbar');
});
