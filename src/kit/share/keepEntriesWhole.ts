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
    Object.assign(part.style, { display: 'block', marginTop: `${-index * height}px` });
    entry.append(part);
    return entry;
  });
  picture.replaceWith(...entries);
}
