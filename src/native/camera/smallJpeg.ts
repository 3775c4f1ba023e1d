/**
 * Makes a photo small enough to be sent: a JPEG in base64, upright and at most 1600 pixels long. Rejects if the file is
 * no picture. A large photo takes a while, so this doesn't run on the page.
 */
export function smallJpeg(file: Blob) {
  const worker = new Worker(new URL('smallJpeg.worker.ts', import.meta.url), { type: 'module' });
  return new Promise<string>((resolve, reject) => {
    worker.addEventListener('message', ({ data }: MessageEvent<string | undefined>) =>
      data ? resolve(data) : reject(new Error('The picture could not be opened')),
    );
    worker.addEventListener('error', () => reject(new Error('The picture could not be made smaller')));
    worker.postMessage(file);
  }).finally(() => worker.terminate());
}
