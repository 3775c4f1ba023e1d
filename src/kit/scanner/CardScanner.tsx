/*
 * Opens a sheet that looks for numbers in the camera's pictures or in one from the gallery, and
 * hands the result to the callbacks. `show` gets the permission, creates a reader and opens the
 * sheet. ScannerSheet gives each picture to `read`, and `end` closes the sheet before it reports a
 * text or a failure. The field `sheet` tells the ways of closing apart: if it is still set in
 * `onClose`, the scanner was cancelled.
 */
import { Component } from 'react';
import { Const, Icons, Metrics, type Sheet, i18n, showModal, showNotification } from '@/foundation';
import { type CameraPicture, ImagePicker, numberReader } from '@/native';
import { QorButton } from '../QorButton';
import { BankIIN } from './BankIIN';
import { ScannerView } from './ScannerView';
import { getCameraPermission } from './getCameraPermission';

const { LIST } = Const.ScannerTextType;
type ScannerTextType = keyof typeof Const.ScannerTextType;

interface Options {
  scannerTextType: ScannerTextType;
  /** Gets the number, or with "LIST" a JSON text of all that were found: `[{ "type": "CARD", "text": "…" }, …]`. */
  onCardScannerCompleted: (text: string) => void;
  /** Gets what to tell the person. Without it, the scanner tells them. */
  onCardScannerFailed?: (message: string) => void;
  /** The person has closed the scanner. */
  onCardScannerCanceled?: () => void;
  /** The person doesn't allow the camera. Without it, they are told where that can be changed. */
  onGetDeniedPermission?: () => void;
}

/** Reads a card number, an IBAN, or a list of both, with the camera or from a picture. */
export class CardScanner {
  private sheet: Sheet | undefined;

  constructor(private readonly options: Options) {}

  async show() {
    const { onGetDeniedPermission, onCardScannerCanceled } = this.options;
    // This is also false for a second call while the person is still being asked. Then nothing
    // opens and no callback runs.
    if (!(await getCameraPermission(onGetDeniedPermission))) return;
    const reader = numberReader();
    const read = async (picture: Blob | CameraPicture) =>
      this.textOf(await reader.ask({ picture, prefixes: BankIIN }, picture instanceof Blob ? [] : [picture]));
    showModal({
      title: i18n.cardScanner.cardScan,
      showHeader: false,
      fullscreen: true,
      draggable: false,
      innerView: (sheet) => {
        this.sheet = sheet;
        const close = () => void sheet.close();
        return <ScannerSheet type={this.options.scannerTextType} read={read} onEnd={this.end} onCancel={close} />;
      },
      onClose: () => {
        // What is still being read must not reach a field that is scanned for next.
        reader.close();
        if (this.sheet) onCardScannerCanceled?.();
        this.sheet = undefined;
      },
    });
  }

  hide() {
    const { sheet } = this;
    // Cleared before closing, or `onClose` would report a cancellation after each result.
    this.sheet = undefined;
    sheet?.close();
  }

  private textOf(found: { type: string; text: string }[]) {
    const { scannerTextType } = this.options;
    // The first number of the wanted type counts, whatever else was found. If nothing fits, the
    // result is undefined, for a list too, so an empty `[]` is never reported.
    if (scannerTextType !== LIST) return found.find(({ type }) => type === scannerTextType)?.text;
    return found.length ? JSON.stringify(found.map(({ type, text }) => ({ type, text }))) : undefined;
  }

  private readonly end = ({ text, failure }: { text?: string; failure?: string }) => {
    const { onCardScannerCompleted, onCardScannerFailed = tellFailure } = this.options;
    this.hide();
    if (text) onCardScannerCompleted(text);
    else if (failure) onCardScannerFailed(failure);
  };
}

const tellFailure = (message: string) => showNotification('error', message);

interface Props {
  type: ScannerTextType;
  read: (picture: Blob | CameraPicture) => Promise<string | undefined>;
  onEnd: (result: { text?: string; failure?: string }) => void;
  onCancel: () => void;
}

class ScannerSheet extends Component<Props, { isReading: boolean }> {
  override state = { isReading: false };

  scan = async (picture: Blob | CameraPicture) => {
    const { card_gallery_error, card_scanner_error } = i18n.cardScanner;
    try {
      const text = await this.props.read(picture);
      // A camera picture without a number ends nothing: the promise resolves, and ScannerView
      // sends the next one. A chosen picture has only this one try, so it ends with a failure.
      if (text) this.props.onEnd({ text });
      else if (picture instanceof Blob) this.props.onEnd({ failure: card_gallery_error });
    } catch {
      this.props.onEnd({ failure: card_scanner_error });
    }
  };

  choosePicture = async () => {
    this.setState({ isReading: true });
    const [picture] = await ImagePicker.choose();
    // `isReading` needs no reset after a Blob: with a text, without one or after an error, `scan`
    // ends the scanner. If nothing was chosen, the camera goes on.
    if (picture) await this.scan(picture);
    else this.setState({ isReading: false });
  };

  override render() {
    // A list gets a window that nearly fills the screen, a single number a low one. As no
    // `readHeight` is given, the part that is read is as high as the window.
    const isList = this.props.type === LIST;
    const { cardScannerInfo, scanContactInfo } = i18n.cardScanner;
    return (
      <ScannerView
        hint={isList ? scanContactInfo : cardScannerInfo}
        window={{
          width: 'calc(100% - 50px)',
          height: isList ? 'calc(100% - 120px)' : 230,
          borderRadius: Metrics.radius.M,
        }}
        scanLine={isList ? 'long' : 'short'}
        isReading={this.state.isReading}
        onPicture={this.scan}
        onClose={this.props.onCancel}
      >
        <QorButton
          type="secondary"
          startIcon={Icons.shareAsImage}
          text={i18n.general.selectImageFromGallery}
          disabled={this.state.isReading}
          onPress={() => void this.choosePicture()}
        />
      </ScannerView>
    );
  }
}
