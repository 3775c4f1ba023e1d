import { toBytes } from '../bytes';
import { groundOf, imageOf, jpegOf, settled } from './picture';

/** In points. */
const paperWidth = 695;
const paperHeight = 842;
/** Pixels for each point, the same on every phone: a page holds twice as much as a phone's screen. */
const density = 2;
const widest = 1600;
/** In pixels of the picture. Neighbouring pages share some rows, so that no line between them gets lost. */
const pageHeight = 1400;
const overlap = 2;
const mostPages = 50;

const step = pageHeight - overlap;

/** The first row of each page. */
export const pagesOf = (height: number) =>
  Array.from({ length: Math.min(Math.ceil(height / pageHeight), mostPages) }, (_, page) => page * step);

export async function pdfOf(element: HTMLElement) {
  const scale = Math.min(density, widest / element.offsetWidth);
  const ground = groundOf(element);
  await settled(element);
  keepWhole(element, step / scale);
  const image = await imageOf(element);
  const height = Math.min(image.height, drawnHeight(element));
  const pages: Uint8Array[] = [];
  // One canvas for a long element would stay empty.
  for (const top of pagesOf(Math.round(height * scale))) {
    const page = await jpegOf(image, { scale, top, height: pageHeight, ground });
    pages.push(new Uint8Array(await page.arrayBuffer()));
  }
  return documentOf(pages, Math.round(image.width * scale), ground);
}

/** Moves what may not be cut, and would be, to the next page, and leaves as much room above it as on the first one. */
function keepWhole(element: HTMLElement, page: number) {
  const space = Number.parseFloat(getComputedStyle(element).paddingTop);
  for (const part of element.querySelectorAll<HTMLElement>('*')) {
    const { breakInside, marginTop } = getComputedStyle(part);
    if (breakInside !== 'avoid') continue;
    const top = part.getBoundingClientRect().top - element.getBoundingClientRect().top;
    const room = page - (top % page);
    const { offsetHeight: height } = part;
    if (height > room && height < page - space)
      part.style.marginTop = `${Number.parseFloat(marginTop) + room + space}px`;
  }
}

/** Down to where the last text, picture or whole part ends: free space below that needs no page. */
function drawnHeight(element: HTMLElement) {
  const parts = Array.from(element.querySelectorAll('*')).filter(
    (part) => !part.childElementCount || getComputedStyle(part).breakInside === 'avoid',
  );
  const ends = parts.map((part) => part.getBoundingClientRect().bottom);
  return Math.max(...ends) - element.getBoundingClientRect().top;
}

/** Writes a document that shows one JPEG picture on each page, as large as possible and in the middle. */
function documentOf(pictures: Uint8Array[], width: number, ground: string) {
  const parts: Uint8Array[] = [];
  const starts: number[] = [];
  let length = 0;
  const write = (part: Uint8Array | string) => {
    const bytes = typeof part === 'string' ? toBytes(part) : part;
    parts.push(bytes);
    length += bytes.length;
  };
  const object = (properties: string, stream?: Uint8Array) => {
    starts.push(length);
    write(`${starts.length} 0 obj\n<<${properties}${stream ? `/Length ${stream.length}` : ''}>>\n`);
    if (stream) {
      write('stream\n');
      write(stream);
      write('\nendstream\n');
    }
    write('endobj\n');
  };

  const scale = Math.min(paperWidth / width, paperHeight / pageHeight);
  const [shownWidth, shownHeight] = [width * scale, pageHeight * scale];
  const [red, green, blue] = ground.match(/\d+/g)!.map((part) => Number(part) / 255);
  const drawing = toBytes(
    `${red} ${green} ${blue} rg 0 0 ${paperWidth} ${paperHeight} re f ` +
      `${shownWidth} 0 0 ${shownHeight} ${(paperWidth - shownWidth) / 2} ${(paperHeight - shownHeight) / 2} cm /Picture Do`,
  );

  // Objects count from 1: the catalogue, the list of pages, what is drawn on each of them, then two for each page.
  const pageAt = (index: number) => 4 + index * 2;
  write('%PDF-1.4\n');
  object('/Type/Catalog/Pages 2 0 R');
  const kids = pictures.map((_, index) => `${pageAt(index)} 0 R`).join(' ');
  object(`/Type/Pages/Count ${pictures.length}/MediaBox[0 0 ${paperWidth} ${paperHeight}]/Kids[${kids}]`);
  object('', drawing);
  pictures.forEach((picture, index) => {
    const resources = `/Resources<</XObject<</Picture ${pageAt(index) + 1} 0 R>>>>`;
    object(`/Type/Page/Parent 2 0 R/Contents 3 0 R${resources}`);
    const size = `/Width ${width}/Height ${pageHeight}`;
    object(`/Type/XObject/Subtype/Image${size}/ColorSpace/DeviceRGB/BitsPerComponent 8/Filter/DCTDecode`, picture);
  });

  const table = length;
  const entries = starts.map((at) => `${String(at).padStart(10, '0')} 00000 n \n`).join('');
  write(`xref\n0 ${starts.length + 1}\n0000000000 65535 f \n${entries}`);
  write(`trailer\n<</Size ${starts.length + 1}/Root 1 0 R>>\nstartxref\n${table}\n%%EOF`);
  return new Blob(parts as BlobPart[], { type: 'application/pdf' });
}
