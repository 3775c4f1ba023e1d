import type { Barcode } from './barcodes.worker';
import type { CameraPicture } from '../camera/showCamera';
import type { FoundNumber, NumberQuestion } from './numbers/numbers.worker';
import { WorkerCalls } from '../workerCalls';

export type { Barcode, FoundNumber };

/**
 * Reads card numbers and IBANs in pictures. `ask` gives those of one picture, from top to bottom; one that can't be
 * opened has none. `close` gives up what is being read.
 */
export const numberReader = () =>
  new WorkerCalls<NumberQuestion, FoundNumber[]>(
    () => new Worker(new URL('numbers/numbers.worker.ts', import.meta.url), { type: 'module' }),
  );

/** Reads the barcodes of bills, as `numberReader` reads numbers. */
export const barcodeReader = () =>
  new WorkerCalls<CameraPicture, Barcode[]>(
    () => new Worker(new URL('barcodes.worker.ts', import.meta.url), { type: 'module' }),
  );
