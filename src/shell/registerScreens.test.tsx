/*
 * Draws one guarded screen by hand and feeds it a fixed row of answers. It fails first as a whole,
 * then only in the part that shows the load, and each retry uses up the next answer.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { LoadView } from '@/kit/lists/LoadView';
import { Load } from '@/model/Load';
import { Navigation } from '@/native';
import { BaseScreen } from './BaseScreen';
import { ScreenView } from './ScreenView';
import { registerScreens } from './registerScreens';

/** What the server sends, to the screen itself and to its `Load`. An empty text can't be drawn. */
let answers: string[];
/**
 * `at(-1)` of an empty text is undefined, so this throws while drawing; 'ali' gives 'I' and 'sara'
 * gives 'A'.
 */
const initial = (name: string) => name.at(-1)!.toUpperCase();
const Initial = ({ name }: { name: string }) => <Text>{initial(name)}</Text>;

const shown = vi.fn();
class Names extends BaseScreen {
  load = new Load(async () => answers.shift()!);
  /**
   * Taken when the screen is made, whereas the load takes its answer only on a refresh.
   */
  owner = answers.shift()!;

  override onShow() {
    shown();
    void this.load.refresh();
  }

  override render() {
    return (
      <ScreenView title={initial(this.owner)}>
        <Text>Names</Text>
        <LoadView load={this.load} waiting={null}>
          {(name) => <Initial name={name} />}
        </LoadView>
      </ScreenView>
    );
  }
}

test('a screen or a part of it that cannot be drawn says so, lets the person go back, and is drawn once its data are in order', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // Nothing is really registered; the loader that would have been handed over is called below.
  const register = vi.spyOn(Navigation, 'registerScreen').mockReturnValue();
  registerScreens({ names: { name: 'Names', ref: async () => Names } });
  const Screen = await register.mock.calls[0]![1]();
  const tryAgain = () => act(async () => fireEvent.click(screen.getByRole('button', { name: 'تلاش مجدد' })));
  const pop = vi.spyOn(Navigation, 'pop').mockResolvedValue();
  const goBack = () => act(async () => fireEvent.keyDown(window, { key: 'Escape' }));

  // React makes a screen twice before it gives it up.
  answers = ['', '', 'ali', '', 'sara'];
  const { unmount } = render(<Screen componentId="names" />);
  expect(screen.queryByText('Names')).toBeNull();
  await goBack();
  expect(pop.mock.calls).toEqual([['names']]);

  // The new screen takes 'ali' as its owner, then `onShow` loads the empty text, so the title
  // stands while the list fails.
  await tryAgain();
  expect([screen.getByText('I'), screen.getByText('Names')]).toHaveLength(2);
  expect(shown).toHaveBeenCalledOnce();
  // This retry belongs to the failed part and brings 'sara'.
  await tryAgain();
  expect(screen.getByText('A')).toBeTruthy();
  expect(screen.queryByRole('alert')).toBeNull();

  unmount();
  // After unmounting, Escape must not pop again, so the count stays at one.
  await goBack();
  expect(pop).toHaveBeenCalledOnce();
});
