import { makeAutoObservable } from 'mobx';
import { Services } from '@/services';
import { forget, instanceOf } from './stores';

/** A partner's service that the app offers. */
export interface PartnerWidget {
  id: number;
  title: string;
  /** Base64 PNG. */
  logo: string;
  /** The partner server's address. */
  url: string;
}

/** The partner widgets offered to the user. */
export class Widget {
  /** Unset until the login has loaded them, and for a user without the permission. */
  widgets?: PartnerWidget[];

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(Widget);
  }

  getWidgetById(id: number) {
    return this.widgets?.find((widget) => widget.id === id);
  }

  destroy() {
    forget(Widget);
  }
}

/** The server's answer with the widgets, or null when it can't be had. */
export const getAllWidget = () => Services.widget.getAllWidget().catch(() => null);
