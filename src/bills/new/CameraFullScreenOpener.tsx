import { i18n, showNotification } from '@/foundation';
import { ScannerView } from '@/kit/scanner/ScannerView';
import { type Barcode, type CameraPicture, barcodeReader } from '@/native';
import { BaseScreen } from '@/shell';

const bandHeight = 200;

/** A code that the person holds into the band. That of a bill has nothing but digits. */
const isMeant = ({ text, height }: Barcode) => /^\d+$/.test(text) && Math.abs(height - 0.5) < 0.25;

/** Reads the barcode of a bill with the camera. */
export class CameraFullScreenOpener extends BaseScreen<{
  /** Gets the number, or nothing if the person closes the screen. */
  onGetBarCode: (number?: string) => void;
}> {
  reader = barcodeReader();
  last: string | undefined;
  hasLeft = false;

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.reader.close();
  }

  override onBackPress() {
    this.leave();
  }

  leave(number?: string) {
    if (this.hasLeft) return;
    this.hasLeft = true;
    this.reader.close();
    this.navigatePop();
    this.props.onGetBarCode(number);
  }

  /** Two pictures have to agree, because a number can be misread. */
  read = async (picture: CameraPicture) => {
    try {
      const codes = await this.reader.ask(picture, [picture]);
      const number = codes.find(isMeant)?.text;
      if (number && number === this.last) this.leave(number);
      this.last = number;
    } catch {
      showNotification('error', i18n.exceptions.ERR_NETWORK);
      this.leave();
    }
  };

  override render() {
    return (
      <ScannerView
        hint={i18n.camera.barCode.pleaseInsert}
        window={{ width: '100%', height: bandHeight }}
        readHeight={bandHeight * 2}
        onPicture={this.read}
        onClose={() => this.leave()}
      />
    );
  }
}
