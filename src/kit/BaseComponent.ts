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
let last: { text: string | undefined; at: number } | undefined;

/** Whether the same is asked for a second time by one double tap. */
function isSecondTap(text: string | undefined) {
  const at = performance.now();
  if (last && last.text === text && at - last.at < doubleTap) return true;
  last = { text, at };
  return false;
}

/** Opens a sheet, and not twice for a double tap; also before any screen has appeared. */
export function showSheet(options: ModalOptions) {
  if (isSecondTap(options.title)) return;
  Keyboard.dismiss();
  void Navigation.showOverlay(overlayNames.modal, { ...options });
}

/** The base of screens and of components that open sheets, toasts and questions. */
export class BaseComponent<Props = object, State = object> extends Component<Props, State> {
  showConfirm = (options: ConfirmOptions) => {
    if (isSecondTap(options.message)) return;
    void Navigation.showOverlay(overlayNames.confirm, { ...options });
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
