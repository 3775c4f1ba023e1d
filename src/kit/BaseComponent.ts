import { Component } from 'react';
import {
  type ConfirmOptions,
  type ModalOptions,
  type NotificationOptions,
  showConfirm,
  showModal,
  showNotification,
} from '@/foundation';
import { exitApp } from '@/model/exitApp';

/** The base class of screens: it opens sheets, questions and messages, and closes the app. */
export class BaseComponent<Props = object, State = object> extends Component<Props, State> {
  static exitApp = exitApp;

  showConfirm(options: ConfirmOptions) {
    showConfirm(options);
  }

  showModal(options: ModalOptions) {
    showModal(options);
  }

  showNotification({ type, title, testID, isUrgent }: NotificationOptions) {
    showNotification(type, title, testID, isUrgent);
  }
}
