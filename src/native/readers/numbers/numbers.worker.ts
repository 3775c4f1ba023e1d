import type { CameraPicture } from '../../camera/showCamera';
import { scaledDown } from '../../camera/scaledDown';
import { answerCalls } from '../../workerCalls';
import { type Digits, asWritten, cardNumber, iban, likeliest } from './likeliest';
import { findLines, readLine } from './lines';
import { looksAt } from './looks';
import { loadNets } from './nets';

export interface NumberQuestion {
  /** A file of whatever size, or a picture of the camera. */
  picture: Blob | CameraPicture;
  /** The six digits with which the cards of the known banks begin. */
  prefixes: readonly string[];
  /** Also gives numbers with wrong check digits, which nobody owns. */
  isLenient?: boolean;
}

export interface FoundNumber {
  type: 'CARD' | 'IBAN';
  /** Sixteen digits, or "IR" and 24. */
  text: string;
}

/** Pictures are read at most this wide and high. */
const largest = 1600;

let nets: Awaited<ReturnType<typeof loadNets>> | undefined;

answerCalls(async ({ picture, prefixes, isLenient = false }: NumberQuestion): Promise<FoundNumber[]> => {
  const { find, read } = (nets ??= await loadNets());
  const bitmap = await createImageBitmap(picture).catch(() => undefined);
  if ('close' in picture) picture.close();
  if (!bitmap) return [];
  const numbersIn = (seen: OffscreenCanvas) =>
    findLines(find, seen).flatMap((line) => numberIn(readLine(read, seen, line), prefixes, isLenient) ?? []);
  const whole = scaledDown(bitmap, largest);
  if (!(picture instanceof Blob)) return inBoth(numbersIn(whole));
  for (const seen of looksAt(whole)) {
    const found = numbersIn(seen);
    if (found.length) return found;
  }
  return [];
});

/** The numbers of the camera's last picture. */
let before: FoundNumber[] = [];

/** Those that two pictures of the camera in a row have: a shaken one alone can give somebody else's number. */
function inBoth(found: FoundNumber[]) {
  const both = found.filter(({ text }) => before.some((each) => each.text === text));
  before = found;
  return both;
}

/** In hundreds of pictures no wrong number came through these limits. Lower ones gave a person somebody else's. */
function numberIn(readings: Digits[], prefixes: readonly string[], isLenient: boolean): FoundNumber | undefined {
  const card = cardNumber(prefixes);
  const [asIban, asCard] = [likeliest(readings, iban), likeliest(readings, card)];
  if (asIban && asIban.doubt < 2 && asIban.lead > 7) return { type: 'IBAN', text: `IR${asIban.text}` };
  if (asCard && asCard.doubt < 5 && asCard.lead > 8) return { type: 'CARD', text: asCard.text };
  if (!isLenient) return undefined;
  const [writtenIban, writtenCard] = [asWritten(readings, iban), asWritten(readings, card)];
  if (writtenIban) return { type: 'IBAN', text: `IR${writtenIban}` };
  return writtenCard ? { type: 'CARD', text: writtenCard } : undefined;
}
