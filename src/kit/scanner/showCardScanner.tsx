/*
 * Opens the camera scanner in a fullscreen sheet and hands a found number to the caller.
 * `showCardScanner` makes one reader for each sheet and gives the view a `read` that already knows
 * the wanted type. Pictures from the camera and files from the gallery go through the same `scan`,
 * which ends in a number, a failure message or nothing. The view doesn't close the sheet itself:
 * the callbacks in its props do.
 */
import { Component } from 'react';
import { Icons, Metrics, i18n, showModal, showNotification } from '@/foundation';
import { type CameraPicture, ImagePicker, numberReader } from '@/native';
import { QorButton } from '../QorButton';
import { BankIIN } from './BankIIN';
import { ScannerView } from './ScannerView';
import { getCameraPermission } from './getCameraPermission';

type ScannerTextType = 'CARD' | 'IBAN';

/** Reads a card number or an IBAN with the camera or from a picture. If the person closes the scanner, nothing comes. */
export async function showCardScanner(type: ScannerTextType, onNumber: (number: string) => void) {
  if (!(await getCameraPermission())) return;
  const reader = numberReader();
  const read = async (picture: Blob | CameraPicture) => {
    const found = await reader.ask({ picture, prefixes: BankIIN }, picture instanceof Blob ? [] : [picture]);
    // Only finds of the wanted type count. With 'IBAN', a picture that gives just a card number
    // comes to undefined, as if nothing had been found.
    return found.find((each) => each.type === type)?.text;
  };
  showModal({
    title: i18n.cardScanner.cardScan,
    showHeader: false,
    fullscreen: true,
    draggable: false,
    innerView: (sheet) => (
      <CardScanner
        read={read}
        onNumber={(number) => {
          sheet.close();
          onNumber(number);
        }}
        onFailure={(message) => {
          sheet.close();
          showNotification('error', message);
        }}
        onClose={() => sheet.close()}
      />
    ),
    // What is still being read must not reach a field that is scanned for next.
    onClose: () => reader.close(),
  });
}

interface Props {
  read: (picture: Blob | CameraPicture) => Promise<string | undefined>;
  onNumber: (number: string) => void;
  onFailure: (message: string) => void;
  onClose: () => void;
}

class CardScanner extends Component<Props, { isReading: boolean }> {
  override state = { isReading: false };

  scan = async (picture: Blob | CameraPicture) => {
    const { card_gallery_error, card_scanner_error } = i18n.cardScanner;
    try {
      const number = await this.props.read(picture);
      // A camera picture without a number passes quietly and leaves the scanner open. A chosen
      // file without one closes it with a message.
      if (number) this.props.onNumber(number);
      else if (picture instanceof Blob) this.props.onFailure(card_gallery_error);
    } catch {
      this.props.onFailure(card_scanner_error);
    }
  };

  choosePicture = async () => {
    this.setState({ isReading: true });
    const [picture] = await ImagePicker.choose();
    // `isReading` stays true after a file: whether a number, none or an error comes, the callbacks
    // close the sheet. Only where nothing was chosen does the scanner stay open and need its
    // button again.
    if (picture) await this.scan(picture);
    else this.setState({ isReading: false });
  };

  override render() {
    return (
      <ScannerView
        hint={i18n.cardScanner.cardScannerInfo}
        window={{ width: 'calc(100% - 50px)', height: 230, borderRadius: Metrics.radius.M }}
        hasScanLine
        isReading={this.state.isReading}
        onPicture={this.scan}
        onClose={this.props.onClose}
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
