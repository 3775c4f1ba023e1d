import { WorkerCalls } from '../workerCalls';

/**
 * Makes a photo small enough to be sent: a JPEG in base64, upright and at most 1600 pixels long. Rejects if the file is
 * no picture. A large photo takes a while, so this doesn't run on the page.
 */
export function smallJpeg(file: Blob) {
  const worker = new WorkerCalls<Blob, string>(
    () => new Worker(new URL('smallJpeg.worker.ts', import.meta.url), { type: 'module' }),
  );
  return worker.ask(file).finally(() => worker.close());
}
