/** Somebody whom the person has chosen from the phone's address book. */
export interface PhoneContact {
  name: string;
  /** As they are written there, with blanks or a country code. */
  numbers: string[];
}

/** The browser's standard, which TypeScript doesn't know yet. */
interface ContactsManager {
  select(
    properties: ('name' | 'tel')[],
    options: { multiple: boolean },
  ): Promise<{ name?: string[]; tel?: string[] }[]>;
}

const manager = () => (navigator as { contacts?: ContactsManager }).contacts;

/** Lets the person choose from their address book. The browser shows the app only whom they choose. */
export const ContactPicker = {
  get isAvailable() {
    return Boolean(manager());
  },

  /** Has to be called at a press. Returns nobody if the person chooses nobody. */
  async pick({ multiple = false } = {}): Promise<PhoneContact[]> {
    const browser = manager();
    if (!browser) throw new Error('This browser shows no contacts');
    const chosen = await browser.select(['name', 'tel'], { multiple });
    return chosen.map(({ name = [], tel = [] }) => ({ name: name[0] ?? '', numbers: [...new Set(tel)] }));
  },
};
