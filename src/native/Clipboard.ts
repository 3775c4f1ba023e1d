export const Clipboard = {
  /** A clipboard that may not be read reads as empty. */
  async getString() {
    try {
      return await navigator.clipboard.readText();
    } catch {
      return '';
    }
  },

  setString: (text: string) => navigator.clipboard.writeText(text),
};
