/*
 * Answers each photo sent to this worker with a smaller JPEG in base64.
 */
import { toBase64 } from '../bytes';
import { answerCalls } from '../workerCalls';
import { scaledDown } from './scaledDown';

/**
 * In pixels: a photo of 4000 × 3000 becomes 1600 × 1200.
 */
const LONGEST = 1600;
const QUALITY = 0.7;

answerCalls(async (file: Blob) => {
  // The browser turns the picture upright here.
  const picture = await createImageBitmap(file);
  const jpeg = await scaledDown(picture, LONGEST).convertToBlob({ type: 'image/jpeg', quality: QUALITY });
  return toBase64(await jpeg.arrayBuffer());
});
