import type { ReactNode } from 'react';
import { Keyboard, Navigation, warn } from '@/native';
import { i18n } from './i18n';

/** What a message is. It decides the colour and the icon. */
export const typeNotification = { info: 'info', success: 'success', error: 'error', warning: 'warning' } as const;

export interface NotificationOptions {
  type: keyof typeof typeNotification;
  title: string;
  testID?: string;
  /** It takes the place of any message that is shown, as errors always do. */
  isUrgent?: boolean;
}

/** A button at the bottom of a screen, a sheet or a dialog. In a sheet, `onPress` gets the sheet. */
export interface ButtonSpec {
  text?: string;
  type?: 'primary' | 'secondary' | 'tertiary' | 'quaternary' | 'link' | 'delete' | 'hint' | 'disable';
  onPress?: (sheet: Sheet) => unknown;
  /** A page that the browser opens in a window of its own, besides what `onPress` does. */
  address?: string;
  disabled?: boolean;
  startIcon?: string;
  endIcon?: string;
  iconStartColor?: string;
  textColor?: string;
  borderColor?: string;
  testID?: string;
}

/** An open bottom sheet: what its content and its buttons can do with it. */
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
  toggleContent?: { title: string; onChangeToggleStatus?: (on: boolean) => void; initialStatus?: boolean };
  closeable?: boolean;
  draggable?: boolean;
  showHeader?: boolean;
  fullscreen?: boolean;
  centerScreenModal?: boolean;
  stickyBottom?: boolean;
  /** The sheet is there to type something: its first field has the focus at once. */
  isForTyping?: boolean;
  testId?: string;
  onShow?: () => void;
  onClose?: () => void;
  /** Called if the sheet can't open, because its code can't be loaded. Without it the person is told. */
  onFail?: () => void;
}

export interface ConfirmOptions {
  message?: string;
  type?: string;
  closeable?: boolean;
  /** Called once, after the dialog has closed. */
  onConfirm?: () => void;
  onCancel?: () => void;
}

/** The names under which the overlays are registered. */
export const overlayNames = {
  modal: 'QorModal',
  inAppNotification: 'QorInAppNotification',
  confirm: 'Confirm',
  tour: 'QorTour',
} as const;

const doubleTap = 100;
let last: { overlay: string; at: number } | undefined;

/**
 * Whether a double tap asks for the same overlay again: the same texts, and the same code to draw and to answer it. Two
 * different ones may well open at the same time, such as a menu and the question to log in again.
 */
function isSecondTap(options: ModalOptions | ConfirmOptions) {
  const overlay = JSON.stringify(options, (_, value) => (typeof value === 'function' ? String(value) : value));
  const at = performance.now();
  if (last?.overlay === overlay && at - last.at < doubleTap) return true;
  last = { overlay, at };
  return false;
}

/** Opening fails when the overlay's code still has to be loaded and there is no network. */
const open = (
  [name, props, options]: Parameters<typeof Navigation.showOverlay>,
  onFail = () => showNotification('error', i18n.exceptions.ERR_NETWORK),
) =>
  void Navigation.showOverlay(name, props, options).catch((error: unknown) => {
    warn('An overlay could not open:', error);
    onFail();
  });

/**
 * Shows a message for two seconds, above everything else. An error or an urgent one takes the place of the message that is
 * shown, and a success that of an error. Any other one is dropped then.
 */
export function showNotification(
  type: NotificationOptions['type'],
  title: string,
  testID?: string,
  isUrgent = type === 'error',
) {
  // An expired login is renewed by itself, so this error isn't shown.
  if (title === i18n.exceptions.UnauthorizedException) return;
  open([overlayNames.inAppNotification, { type, title, testID, isUrgent }, { interceptTouchOutside: false }], () => {});
}

/** Opens a bottom sheet. */
export function showModal({ onFail, ...options }: ModalOptions) {
  if (isSecondTap(options)) return;
  Keyboard.dismiss();
  open([overlayNames.modal, options], onFail);
}

/** Asks one question. */
export function showConfirm(options: ConfirmOptions) {
  if (isSecondTap(options)) return;
  open([overlayNames.confirm, { ...options }]);
}
