import { node } from '../dialog';

export const ImagePicker = {
  /**
   * Lets the person choose a picture, or `several`, or take one with the phone's camera. A cancel gives none.
   * Call it during a tap: later, browsers may refuse. The files are as the phone made them, so they can be large, and
   * of a kind that can't be opened.
   */
  choose({ from = 'gallery', several = false }: { from?: 'gallery' | 'camera'; several?: boolean } = {}) {
    const input = node('input', { type: 'file', accept: 'image/*', hidden: '' });
    if (from === 'camera') input.setAttribute('capture', 'environment');
    input.multiple = several;
    // Some browsers forget an input that isn't on the page, and its answer with it.
    document.body.append(input);
    input.click();
    return new Promise<File[]>((resolve) => {
      const done = () => {
        input.remove();
        resolve([...(input.files ?? [])]);
      };
      input.addEventListener('change', done);
      input.addEventListener('cancel', done);
    });
  },
};
