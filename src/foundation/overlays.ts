import type { ReactNode } from 'react';
import { Keyboard, Navigation } from '@/native';
import { i18n } from './i18n';

export interface NotificationOptions {
  /** Decides the colour and the icon. */
  type: 'info' | 'success' | 'error' | 'warning';
  title: string;
  testID?: string;
}

/** A button at the bottom of a screen, a sheet or a dialog. In a sheet, `onPress` gets the sheet. */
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
  toggleContent?: { title: string; onChangeToggleStatus: (on: boolean) => void; initialStatus: boolean };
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
let last: { text: string | undefined; at: number } | undefined;

/** Whether a double tap asks for the same overlay again. */
function isSecondTap(text: string | undefined) {
  const at = performance.now();
  if (last && last.text === text && at - last.at < doubleTap) return true;
  last = { text, at };
  return false;
}

/** Opening fails when the overlay's code still has to be loaded and there is no network. */
const open = (...overlay: Parameters<typeof Navigation.showOverlay>) =>
  void Navigation.showOverlay(...overlay).catch((error: unknown) => console.warn('An overlay could not open:', error));

/** Shows a message for two seconds, above everything else. */
export function showNotification(type: NotificationOptions['type'], title: string, testID?: string) {
  // An expired login is renewed by itself, so this error isn't shown.
  if (title === i18n.exceptions.UnauthorizedException) return;
  open(overlayNames.inAppNotification, { type, title, testID }, { interceptTouchOutside: false });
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
