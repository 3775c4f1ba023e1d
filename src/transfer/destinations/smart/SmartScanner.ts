import { makeAutoObservable } from 'mobx';
import { i18n, showNotification } from '@/foundation';
import { BankIIN } from '@/kit/scanner/BankIIN';
import { type FoundNumber, ImagePicker, numberReader } from '@/native';
import { Screens, navigateTo } from '@/shell';

const mostPictures = 10;

/** Finds card numbers and IBANs in pictures that the person chooses, and opens the screen that lists them. */
export class SmartScanner {
  isReading = false;
  private readonly reader = numberReader();

  constructor() {
    makeAutoObservable<this, 'reader'>(this, { reader: false }, { autoBind: true });
  }

  /** Has to be called during a tap. */
  async choosePictures() {
    const pictures = await ImagePicker.choose({ several: true });
    if (!pictures.length || this.isReading) return;
    if (pictures.length > mostPictures) {
      showNotification('warning', i18n.exceptions.pictureLimitation);
      return;
    }
    this.isReading = true;
    try {
      const scannedItems = await this.read(pictures);
      if (scannedItems.length) navigateTo({ screen: Screens.transfer.addSmart, props: { scannedItems } });
      else showNotification('error', i18n.errors.scanFailed);
    } catch {
      showNotification('error', i18n.exceptions.UnknownException);
    }
    this.isReading = false;
  }

  /** Each number once, although several pictures may show it. */
  private async read(pictures: File[]) {
    const found = new Map<string, FoundNumber>();
    for (const picture of pictures) {
      const numbers = await this.reader.ask({ picture, prefixes: BankIIN, isLenient: true });
      for (const number of numbers) found.set(number.text, number);
    }
    return [...found.values()];
  }

  /** Gives up the pictures that are still to be read. */
  stop() {
    this.reader.close();
  }
}
