/** In a window wider than any phone the app is a column of this width in the middle (index.css draws it so). */
const columnWidth = 430;
const widestPhone = 600;

/** The size of the app, which is not always that of the window. */
export const Screen = {
  get width() {
    return globalThis.innerWidth > widestPhone ? columnWidth : (globalThis.innerWidth ?? 0);
  },
  get height() {
    return globalThis.innerHeight ?? 0;
  },
};
