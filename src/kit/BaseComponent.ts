import { Component } from 'react';
import { type ModalOptions, type NotificationOptions, i18n } from '@/foundation';
import { destroyStores } from '@/model/stores';
import { ExitAppModule, Keyboard, Navigation } from '@/native';
import type { ConfirmOptions } from './Confirm';

/** The overlays by the names under which they are registered. */
export const overlayNames = {
  modal: 'QorModal',
  inAppNotification: 'QorInAppNotification',
  confirm: 'Confirm',
} as const;

const doubleTap = 100;
let last: { title: string | undefined; at: number } | undefined;

/** Opens a sheet, and not twice for a double tap; also before any screen has appeared. */
export function showSheet(options: ModalOptions) {
  const { title } = options;
  const at = performance.now();
  if (last && last.title === title && at - last.at < doubleTap) return;
  last = { title, at };
  Keyboard.dismiss();
  void Navigation.showOverlay(overlayNames.modal, { ...options });
}

/** The base of screens and of components that open sheets, toasts and questions. */
export class BaseComponent<Props = object, State = object> extends Component<Props, State> {
  showConfirm = (options: ConfirmOptions) => {
    void Navigation.showOverlay(overlayNames.confirm, { ...options }, { interceptTouchOutside: false });
  };

  showModal(options: ModalOptions) {
    showSheet(options);
  }

  /** An expired login is mended on the way: nobody is told of it. */
  showNotification(options: NotificationOptions) {
    if (options.title === i18n.exceptions.UnauthorizedException) return;
    void Navigation.showOverlay(overlayNames.inAppNotification, { ...options }, { interceptTouchOutside: false });
  }

  /** Forgets the person who was signed in, and closes the app. */
  static exitApp() {
    destroyStores();
    ExitAppModule.exit();
  }
}
