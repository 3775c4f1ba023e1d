import { getCameraPermission } from '@/kit/scanner/getCameraPermission';
import { Screens, navigateTo } from '@/shell';

/** Reading the barcode of a bill with the camera. */
export const CameraUtils = {
  getCameraPermission,
  /** `onGetBarCode` gets the number when the scanner has closed, or nothing if the person has closed it. */
  openBarCodeScanner: (onGetBarCode: (number?: string) => void) =>
    navigateTo({ screen: Screens.camera, props: { onGetBarCode }, isModal: true }),
};
