import { makeAutoObservable } from 'mobx';

/** The language of the page. Everything is laid out from the side where it begins, and the phone's own dialogs speak it. */
export const Locale = makeAutoObservable({
  language: 'fa' as 'fa' | 'en',

  get direction() {
    return Locale.language === 'fa' ? ('rtl' as const) : ('ltr' as const);
  },

  speak(language: 'fa' | 'en') {
    Locale.language = language;
    document.documentElement.lang = language;
    document.documentElement.dir = Locale.direction;
  },
});
