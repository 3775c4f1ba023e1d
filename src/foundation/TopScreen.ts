import type { ReactNode } from 'react';

/** The kind of a toast: picks its colour and icon. */
export const typeNotification = { info: 'info', success: 'success', error: 'error', warning: 'warning' } as const;

export interface NotificationOptions {
  type: (typeof typeNotification)[keyof typeof typeNotification];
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

/**
 * What code below the screens may ask of the screen that a person sees. The shell fills it: `current` is absent until
 * the first screen has appeared.
 */
export const TopScreen: {
  current?: { showNotification(options: NotificationOptions): void; showModal(options: ModalOptions): void };
  exitApp: () => void;
} = { exitApp: () => {} };

/** Shows a toast over whatever a person sees. */
export const tell = (type: NotificationOptions['type'], title: string) =>
  TopScreen.current?.showNotification({ type, title });
