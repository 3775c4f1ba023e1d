/**
 * How sharing ended. "saved" and "copied": there is no share sheet, so the file was downloaded or the text copied.
 * "late": browsers share and save files only within a few seconds after a tap. Share the file again from a new one.
 */
export type ShareOutcome = 'shared' | 'closed' | 'saved' | 'copied' | 'late';

/**
 * Shares texts and files, and makes files of what is on the screen:
 *
 *     await Share.text('Hello');
 *     await Share.file(await Share.pictureOf(element, 'receipt.jpg'));
 *     await Share.file(await Share.pdfOf(element, 'receipt.pdf'), 'A text beside the file');
 *
 * The element must be laid out, but may be clipped or outside the window. Features rather open the panel that lets the
 * person choose: `showShare` in `src/kit/share/`.
 */
export const Share = {
  async text(text: string, title?: string): Promise<ShareOutcome> {
    const outcome = await openSheet({ text, ...(title && { title }) });
    if (outcome === 'shared' || outcome === 'closed') return outcome;
    await navigator.clipboard.writeText(text);
    return 'copied';
  },

  async file(file: File, text?: string): Promise<ShareOutcome> {
    // The share sheet uses the tap up.
    const { isActive } = navigator.userActivation;
    const outcome = await openSheet({ files: [file], ...(text && { text }) });
    if (outcome !== 'missing') return outcome;
    // A second download without a tap may be refused, and the browser doesn't tell.
    return isActive ? Share.save(file) : 'late';
  },

  save(file: File): ShareOutcome {
    const url = URL.createObjectURL(file);
    Object.assign(document.createElement('a'), { href: url, download: file.name }).click();
    setTimeout(() => URL.revokeObjectURL(url), 60_000);
    return 'saved';
  },

  /** A JPEG picture of an element. */
  async pictureOf(element: HTMLElement, name: string) {
    const { pictureOf } = await import('./picture');
    return new File([await pictureOf(element)], name, { type: 'image/jpeg' });
  },

  /**
   * A document of as many pages as the element needs, in its background colour. What has the style
   * `breakInside: 'avoid'` stays whole: it may get room above it, so give an element that is only drawn for this.
   */
  async pdfOf(element: HTMLElement, name: string) {
    const { pdfOf } = await import('./pdf');
    return new File([await pdfOf(element)], name, { type: 'application/pdf' });
  },
};

async function openSheet(what: ShareData) {
  if (!navigator.canShare?.(what)) return 'missing';
  try {
    await navigator.share(what);
    return 'shared';
  } catch (error) {
    const { name } = error as DOMException;
    if (name === 'AbortError') return 'closed';
    return name === 'NotAllowedError' ? 'late' : 'missing';
  }
}
