/**
 * Cuts the first picture of some content between its entries, so that pages can begin there. The content must be drawn for
 * sharing alone.
 */
export async function keepEntriesWhole(content: HTMLElement, count: number) {
  const picture = content.querySelector('img');
  if (!picture) return;
  await picture.decode();
  const height = picture.offsetHeight / count;
  const entries = Array.from({ length: count }, (_, index) => {
    const entry = document.createElement('div');
    Object.assign(entry.style, { height: `${height}px`, overflow: 'hidden', breakInside: 'avoid' });
    const part = picture.cloneNode() as HTMLImageElement;
    const { src, hidden } = rowsOf(picture, index / count, (index + 1) / count);
    part.src = src;
    Object.assign(part.style, { display: 'block', marginTop: `${-hidden * picture.offsetHeight}px` });
    entry.append(part);
    return entry;
  });
  picture.replaceWith(...entries);
}

/**
 * A part of a picture, given by shares of its height. It begins with a whole row of pixels, so a little at its top can be
 * too much: `hidden`. Many copies of the whole picture would keep a phone busy for long.
 */
function rowsOf(picture: HTMLImageElement, from: number, to: number) {
  const { naturalWidth: width, naturalHeight: height } = picture;
  const first = Math.floor(from * height);
  const canvas = Object.assign(document.createElement('canvas'), { width, height: Math.ceil(to * height) - first });
  canvas.getContext('2d')!.drawImage(picture, 0, -first);
  return { src: canvas.toDataURL(), hidden: from - first / height };
}
