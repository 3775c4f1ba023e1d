import type { ReactNode } from 'react';
import { Keyboard, Navigation } from '@/native';
import { i18n } from './i18n';

export interface NotificationOptions {
  /** Picks the colour and the icon. */
  type: 'info' | 'success' | 'error' | 'warning';
  title: string;
  testID?: string;
}

/** One button of a row at the foot of a screen, a sheet or a dialog. Inside a sheet `onPress` is given the sheet. */
export interface ButtonSpec {
  text?: string;
  type?: 'primary' | 'secondary' | 'tertiary' | 'quaternary' | 'link' | 'delete' | 'hint' | 'disable';
  onPress?: (sheet: Sheet) => unknown;
  disabled?: boolean;
  startIcon?: string;
  endIcon?: string;
  iconStartColor?: string;
  textColor?: string;
  borderColor?: string;
  testID?: string;
}

/** An open bottom sheet, as its body and its buttons see it. */
export interface Sheet {
  close(callback?: () => void): boolean;
  setTitle(title: string): void;
  setButtons(buttons: ButtonSpec[]): void;
  setInnerView(innerView: (sheet: Sheet) => ReactNode): void;
  toggleLoading(visible: boolean): void;
  setCloseable(closeable: boolean): void;
  forceUpdate(): void;
}

export const ModalTypes = { Custom: 'CUSTOM', List: 'LIST' } as const;

export interface ModalListItem {
  icon: string;
  title: string;
  color?: string;
  onPress: (sheet: Sheet) => unknown;
  testId?: string;
}

export interface ModalOptions {
  title?: string;
  type?: (typeof ModalTypes)[keyof typeof ModalTypes];
  innerView?: (sheet: Sheet) => ReactNode;
  listData?: ModalListItem[];
  buttons?: ButtonSpec[];
  toggleContent?: { title: string; onChangeToggleStatus: (on: boolean) => void; initialStatus: boolean };
  closeable?: boolean;
  draggable?: boolean;
  showHeader?: boolean;
  fullscreen?: boolean;
  centerScreenModal?: boolean;
  stickyBottom?: boolean;
  onShow?: () => void;
  onClose?: () => void;
}

export interface ConfirmOptions {
  message?: string;
  type?: string;
  closeable?: boolean;
  /** Run once, when the dialog has gone. */
  onConfirm?: () => void;
  onCancel?: () => void;
}

/** The overlays by the names under which they are registered. */
export const overlayNames = {
  modal: 'QorModal',
  inAppNotification: 'QorInAppNotification',
  confirm: 'Confirm',
} as const;

const doubleTap = 100;
let last: { text: string | undefined; at: number } | undefined;

/** Whether the same is asked for a second time by one double tap. */
function isSecondTap(text: string | undefined) {
  const at = performance.now();
  if (last && last.text === text && at - last.at < doubleTap) return true;
  last = { text, at };
  return false;
}

/** Its code may not have been loaded yet, and the network be gone. */
const open = (...overlay: Parameters<typeof Navigation.showOverlay>) =>
  void Navigation.showOverlay(...overlay).catch((error: unknown) => console.warn('An overlay could not open:', error));

/** Shows a message for two seconds, above everything else. */
export function showNotification(type: NotificationOptions['type'], title: string) {
  // An expired login is renewed on the way: nobody is told of it.
  if (title === i18n.exceptions.UnauthorizedException) return;
  open(overlayNames.inAppNotification, { type, title }, { interceptTouchOutside: false });
}

/** Opens a bottom sheet. */
export function showModal(options: ModalOptions) {
  if (isSecondTap(options.title)) return;
  Keyboard.dismiss();
  open(overlayNames.modal, { ...options });
}

/** Asks one question. */
export function showConfirm(options: ConfirmOptions) {
  if (isSecondTap(options.message)) return;
  open(overlayNames.confirm, { ...options });
}
