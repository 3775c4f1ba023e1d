export const Clipboard = {
  /** Returns an empty text if reading is not permitted. */
  async getString() {
    // Reading needs the focus, which the page only gets a moment after the return to the app.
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
