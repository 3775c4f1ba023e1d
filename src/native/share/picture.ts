import { fromBase64, toBase64, toText } from '../bytes';

/** Pixels for each point, the same on every phone. */
const density = 3;
/** iPhones leave a larger canvas empty, without an error. */
const largestCanvas = 16_000_000;

export async function pictureOf(element: HTMLElement) {
  const image = await imageOf(element);
  const { width, height } = image;
  const scale = Math.min(density, Math.sqrt(largestCanvas / (width * height)));
  return jpegOf(image, { scale, top: 0, height: Math.round(height * scale), ground: groundOf(element) });
}

export const groundOf = (element: HTMLElement) => getComputedStyle(element).backgroundColor;

/** Draws `height` pixels of an image, from the pixel `top` on, over a colour that also fills what lies below the image. */
export async function jpegOf(
  image: HTMLImageElement,
  { scale, top, height, ground }: { scale: number; top: number; height: number; ground: string },
) {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(image.width * scale);
  canvas.height = height;
  const pen = canvas.getContext('2d')!;
  // A JPEG is never transparent.
  for (const colour of ['#ffffff', ground]) {
    pen.fillStyle = colour;
    pen.fillRect(0, 0, canvas.width, height);
  }
  pen.drawImage(image, 0, -top, canvas.width, image.height * scale);
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.92));
  if (!blob) throw new Error('The canvas gave no picture');
  return blob;
}

/**
 * An element as an image that can be drawn at any scale: its markup and the page's style rules in an SVG. An SVG loads
 * nothing, so fonts and pictures are put into it.
 */
export async function imageOf(element: HTMLElement) {
  await settled(element);
  const { offsetWidth: width, offsetHeight: height } = element;
  // In a document that runs nothing: the SVG pictures become part of it, and one of somebody else's can have scripts in it.
  const inert = document.implementation.createHTMLDocument();
  const copy = inert.importNode(element, true);
  Object.assign(copy.style, { position: 'static', margin: '0', width: `${width}px`, height: `${height}px` });
  await Promise.all(Array.from(copy.querySelectorAll('img'), putIn));
  const rules = inert.createElement('style');
  rules.textContent = await rulesFor(element);

  const { dir, lang } = document.documentElement;
  const page = Object.assign(inert.createElement('div'), { dir, lang });
  page.append(rules, copy);
  const markup = new XMLSerializer().serializeToString(page).replaceAll(notXml, '');
  // Sizes of letters depend on the size that the person set in the browser.
  const { fontSize } = getComputedStyle(document.documentElement);
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" style="font-size:${fontSize}">` +
    `<foreignObject width="100%" height="100%">${markup}</foreignObject></svg>`;

  const image = new Image();
  // With a blob: address, the canvas would not give its picture back.
  image.src = `data:image/svg+xml;charset=utf-8,${svg.replaceAll('%', '%25').replaceAll('#', '%23').replaceAll('\n', '%0A')}`;
  await image.decode();
  return image;
}

/**
 * Puts the content of a picture into the page. An SVG becomes part of it: some browsers have an image ready before the
 * SVG pictures in it, and would leave them out.
 */
async function putIn(picture: HTMLImageElement, index: number) {
  // As it is written: the copy's document has no address from which the browser could complete it.
  const data = await dataOf(picture.getAttribute('src')!);
  const markup = markupIn(data);
  if (!markup) {
    picture.src = data;
    return;
  }
  // Pictures may use the same names for their gradients.
  const named = markup.replace(/\b(id=["']|url\(["']?#|href=["']#)/g, `$1picture${index}-`);
  const drawing = new DOMParser().parseFromString(named, 'image/svg+xml').documentElement;
  if (picture.style.objectFit === 'cover') drawing.setAttribute('preserveAspectRatio', 'xMidYMid slice');
  drawing.setAttribute('style', picture.style.cssText);
  picture.replaceWith(drawing);
}

function markupIn(data: string) {
  const [, encoding, content = ''] = /^data:image\/svg\+xml([^,]*),(.*)$/s.exec(data) ?? [];
  if (encoding === undefined) return undefined;
  return encoding.endsWith('base64') ? toText(fromBase64(content).buffer) : decodeURIComponent(content);
}

/** Control characters, which a text can contain, but an SVG can't. */
// oxlint-disable-next-line no-control-regex
const notXml = /[\u0000-\u0008\u000b\u000c\u000e-\u001f\ufffe\uffff]/g;

/** Pictures take their room once they are read, and some components fit their content to it in the frames after that. */
export async function settled(element: HTMLElement) {
  await document.fonts.ready;
  // One that can't be read keeps nobody waiting.
  await Promise.allSettled(Array.from(element.querySelectorAll('img'), (picture) => picture.decode()));
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
}

/** The page's own rules, with the fonts that the element uses. */
async function rulesFor(element: HTMLElement) {
  const families = new Set(
    [element, ...element.querySelectorAll('*')].map((each) => nameOf(getComputedStyle(each).fontFamily)),
  );
  const rules = Array.from(document.styleSheets).flatMap(({ cssRules, href }) =>
    Array.from(cssRules, async (rule) => {
      if (!(rule instanceof CSSFontFaceRule)) return rule.cssText;
      if (!families.has(nameOf(rule.style.getPropertyValue('font-family')))) return '';
      const [written, file] = /url\("([^"]+)"\)/.exec(rule.cssText)!;
      return rule.cssText.replace(written, `url("${await dataOf(new URL(file!, href ?? location.href).href)}")`);
    }),
  );
  return (await Promise.all(rules)).join('\n');
}

const nameOf = (fontFamily: string) => fontFamily.split(',')[0]!.replaceAll(/["']/g, '').trim();

async function dataOf(url: string) {
  if (url.startsWith('data:')) return url;
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`${url} could not be loaded`);
  return `data:${answer.headers.get('content-type')};base64,${toBase64(await answer.arrayBuffer())}`;
}
