/** In a wide window, the app is a column of this width in the middle (see index.css). */
const columnWidth = 430;
const widestPhone = 600;

/** The size of the app, which can be smaller than the window. */
export const Screen = {
  get width() {
    return globalThis.innerWidth > widestPhone ? columnWidth : (globalThis.innerWidth ?? 0);
  },
  get height() {
    return globalThis.innerHeight ?? 0;
  },
};
