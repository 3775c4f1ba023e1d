/*
 * Turns a title, a message and a list of buttons into a dialog and hands it to openDialog.
 */
import { node, openDialog } from './dialog';

/** A system dialog, which has to be answered. */
export const Alert = {
  alert(title: string, message: string, buttons: { text: string; onPress?: () => void }[]) {
    const actions = buttons.map(({ text, onPress }, index) => {
      const button = node('button', { type: 'button', ...(index === 0 && { class: 'primary' }) }, text);
      // `close` is only assigned further down, which works because a click can't come before
      // openDialog has returned.
      button.addEventListener('click', () => {
        close();
        onPress?.();
      });
      return button;
    });
    const { close } = openDialog(
      title,
      [node('h2', {}, title), node('p', {}, message), node('div', { class: 'actions' }, ...actions)],
      () => {},
    );
  },
};
