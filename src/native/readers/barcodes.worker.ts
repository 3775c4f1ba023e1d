import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';
import type { CameraPicture } from '../camera/showCamera';
import { answerCalls } from '../workerCalls';
import { evenLight } from './evenLight';

export interface Barcode {
  text: string;
  /** How far below the top of the picture its middle is: 0 to 1. */
  height: number;
}

interface Corner {
  x: number;
  y: number;
}

/** Newer than the types of browsers. */
interface BrowserDetector {
  new (options: { formats: string[] }): {
    detect: (picture: ImageData) => Promise<{ rawValue: string; cornerPoints: Corner[] }[]>;
  };
  getSupportedFormats: () => Promise<string[]>;
}

type Read = (picture: ImageData) => Promise<{ text: string; corners: Corner[] }[]>;

/** The two kinds that bills have. */
const formats = ['code_128', 'itf'];
let reader: Read | undefined;

answerCalls(async (seen: CameraPicture): Promise<Barcode[]> => {
  reader ??= await findReader();
  const picture = await pixelsOf(seen);
  let codes = await reader(picture);
  // Where a hand's shadow falls across a code, no line is drawn between black and white for all of it.
  if (!codes.length) codes = await reader(evenLight(picture));
  return codes.map(({ text, corners }) => ({
    text,
    height: corners.reduce((sum, { y }) => sum + y, 0) / corners.length / picture.height,
  }));
});

async function pixelsOf(seen: CameraPicture) {
  const picture = await createImageBitmap(seen);
  const { width, height } = picture;
  const pen = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  pen.drawImage(picture, 0, 0);
  seen.close();
  picture.close();
  return pen.getImageData(0, 0, width, height);
}

async function findReader(): Promise<Read> {
  const Detector = (globalThis as { BarcodeDetector?: BrowserDetector }).BarcodeDetector;
  // Some browsers have the class, and know no kind of code.
  const known = (await Detector?.getSupportedFormats()) ?? [];
  if (Detector && formats.every((format) => known.includes(format))) {
    const detector = new Detector({ formats });
    return async (picture) =>
      (await detector.detect(picture)).map(({ rawValue, cornerPoints }) => ({ text: rawValue, corners: cornerPoints }));
  }
  return readWithZxing();
}

async function readWithZxing(): Promise<Read> {
  // Otherwise the package takes its WebAssembly from a public address.
  await prepareZXingModule({ overrides: { locateFile: () => wasm }, fireImmediately: true });
  return async (picture) => {
    const codes = await readBarcodes(picture, {
      formats: ['Code128', 'ITF'],
      // Interleaved 2 of 5 has no check digit: with more effort, a part of a code was taken for the whole.
      tryHarder: false,
      maxNumberOfSymbols: 4,
    });
    return codes.map(({ text, position: { topLeft, topRight, bottomRight, bottomLeft } }) => ({
      text,
      corners: [topLeft, topRight, bottomRight, bottomLeft],
    }));
  };
}
