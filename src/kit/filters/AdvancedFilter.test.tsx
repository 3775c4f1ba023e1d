import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import type { ActiveFilters } from './ActiveFilters';
import { AdvancedFilter } from './AdvancedFilter';

test('an instant chip is switched on by a tap, and off by its cancel icon alone', () => {
  const applied = vi.fn();
  const [daily, monthly] = [
    { key: 1, title: 'روزانه', type: 'DAILY' },
    { key: 2, title: 'ماهانه', type: 'MONTHLY' },
  ];
  function List() {
    const [filters, setFilters] = useState<ActiveFilters>({});
    const apply = (next: ActiveFilters) => {
      applied(next.instantFilters);
      setFilters(next);
    };
    return (
      <AdvancedFilter filterConfig={{ showInstantFilters: [daily!, monthly!] }} filters={filters} onApply={apply} />
    );
  }
  render(<List />);
  const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
  const names = () =>
    screen.getAllByRole('button').map((button) => button.getAttribute('aria-label') ?? button.textContent);

  press('ماهانه');
  expect(names()).toEqual(['حذف ماهانه', 'ماهانه', 'روزانه']);
  press('ماهانه');
  press('روزانه');
  press('حذف ماهانه');
  expect(applied.mock.calls).toEqual([[[monthly]], [[monthly, daily]], [[daily]]]);
  expect(names()).toEqual(['حذف روزانه', 'روزانه', 'ماهانه']);
});
