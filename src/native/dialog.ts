import { BackHandler } from './BackHandler';
import './dialog.css';

/** A node with its attributes and children: the system's own dialogs don't stand on the app's views. */
export function node<Name extends keyof HTMLElementTagNameMap>(
  name: Name,
  attributes: Record<string, string> = {},
  ...children: (Node | string)[]
): HTMLElementTagNameMap[Name] {
  const element = document.createElement(name);
  for (const [key, value] of Object.entries(attributes)) element.setAttribute(key, value);
  element.append(...children);
  return element;
}

/**
 * Shows a dialog above everything: the browser's top layer takes all touches and keys, and gives the focus back to
 * where it was.
 */
export function openDialog(label: string, content: Node[], onCancel: () => void, look = '') {
  // The look has to be there from the beginning, or the dialog would be seen changing into it.
  const dialog = node('dialog', { class: `system ${look}`, 'aria-label': label }, ...content);
  dialog.addEventListener('cancel', (event) => {
    event.preventDefault();
    onCancel();
  });
  // At the second Escape a browser closes the dialog, although the page has cancelled the event.
  dialog.addEventListener('close', () => dialog.isConnected && dialog.showModal());
  // The app's own keys (Escape goes back) mustn't see what is typed here.
  dialog.addEventListener('keydown', (event) => event.stopPropagation());
  const back = BackHandler.addListener(() => {
    onCancel();
    return true;
  }, 'prompt');
  document.body.append(dialog);
  dialog.showModal();
  return {
    dialog,
    close() {
      back.remove();
      dialog.close();
      dialog.remove();
    },
  };
}
