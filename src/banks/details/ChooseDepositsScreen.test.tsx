/*
 * Chooses among two deposits and saves three times, to see that only a confirmed save reaches
 * onSave.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Services } from '@/services';
import { ChooseDepositsScreen } from './ChooseDepositsScreen';

test('what was taken back is not saved, and a save that failed or had no answer can be tried again', async () => {
  const depositDtoList = ['1-1', '1-2'].map((depositNumber, id) => ({ id, depositNumber, cards: [] }));
  vi.spyOn(Services.deposit, 'allByBank').mockResolvedValue({ depositDtoList });
  const save = vi.spyOn(Services.deposit, 'add').mockRejectedValueOnce({ errorCode: 'UnknownException' });
  // With the line before, the three saves go: rejected, answered with nothing, answered with an
  // object.
  save.mockResolvedValueOnce(undefined).mockResolvedValue({} as never);
  const onSave = vi.fn();
  render(<ChooseDepositsScreen componentId="choose" bankId={3} onSave={onSave} />);

  // Takes the first match at each press. Once 1-1 is added its button reads "remove", so the
  // second "add" belongs to 1-2, and the "remove" after it takes 1-1 back.
  const press = (name: string) => fireEvent.click(screen.getAllByText(name)[0]!);
  await screen.findByText('۱-۱');
  press('افزودن');
  press('افزودن');
  press('حذف');
  press('تایید');
  await waitFor(() => expect(save).toHaveBeenCalledWith({ bankId: 3, depositInfoList: [{ depositNumber: '1-2' }] }));
  expect(onSave).not.toHaveBeenCalled();
  press('تایید');
  await waitFor(() => expect(save).toHaveBeenCalledTimes(2));
  expect(onSave).not.toHaveBeenCalled();
  press('تایید');
  await waitFor(() => expect(onSave).toHaveBeenCalledOnce());
});
