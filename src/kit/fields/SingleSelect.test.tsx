/*
 * Checks that the tiles follow an owner that changes its choice both after a press on a tile and
 * without one. The owner rebuilds the items from its own state at each render.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, test } from 'vitest';
import { SingleSelect } from './SingleSelect';

/** The owner also chooses by itself, as top-ups do by the number that is typed. */
function Operators() {
  const [chosen, choose] = useState('MCI');
  const items = ['MCI', 'IRANCELL', 'RIGHTEL'].map((title) => ({ title, selected: title === chosen }));
  return (
    <>
      <button onClick={() => choose('MCI')}>0912</button>
      <SingleSelect items={items} onSelectedChange={({ title }) => choose(title)} />
    </>
  );
}

const checked = () => screen.getAllByRole('radio', { checked: true }).map(({ textContent }) => textContent);

test("the marked tile is the owner's choice, also when that goes back to what it was before a press", () => {
  render(<Operators />);
  fireEvent.click(screen.getByText('IRANCELL'));
  expect(checked()).toEqual(['IRANCELL']);
  // The selected position goes 0, 1, 0; a mark that remembered only the first 0 would stay on
  // IRANCELL.
  fireEvent.click(screen.getByText('0912'));
  expect(checked()).toEqual(['MCI']);
});
