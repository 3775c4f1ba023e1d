/**
 * A picture, and then other looks at it for as long as no number is found: its middle from nearer, which is where small
 * numbers stand on a receipt; a little turned, for a card that lay askew; and by quarters, for a phone that is held flat
 * over a card doesn't know where the top of its photo is.
 */
export function* looksAt(whole: OffscreenCanvas) {
  yield whole;
  for (const left of [0, 0.4]) yield middle(whole, left);
  for (const degrees of [-8, 8]) yield turned(whole, degrees);
  for (const degrees of [90, 180, 270]) yield turned(whole, degrees);
}

const PART = 0.6;

function middle(picture: OffscreenCanvas, left: number) {
  const canvas = new OffscreenCanvas(Math.round(picture.width * PART), Math.round(picture.height * PART));
  const top = (1 - PART) / 2;
  canvas.getContext('2d')!.drawImage(picture, -left * picture.width, -top * picture.height);
  return canvas;
}

function turned(picture: OffscreenCanvas, degrees: number) {
  const isOnItsSide = degrees % 180 === 90;
  const [width, height] = isOnItsSide ? [picture.height, picture.width] : [picture.width, picture.height];
  const canvas = new OffscreenCanvas(width, height);
  const pen = canvas.getContext('2d')!;
  pen.translate(width / 2, height / 2);
  pen.rotate((degrees * Math.PI) / 180);
  pen.drawImage(picture, -picture.width / 2, -picture.height / 2);
  return canvas;
}
