export const Clipboard = {
  /** A clipboard that may not be read reads as empty. */
  async getString() {
    // On return to the app, the page is seen a moment before it has the focus that reading takes.
    if (navigator.clipboard && !document.hasFocus()) {
      await new Promise((resolve) => addEventListener('focus', resolve, { once: true }));
    }
    try {
      return await navigator.clipboard.readText();
    } catch {
      return '';
    }
  },

  setString: async (text: string) => navigator.clipboard.writeText(text),
};
