import { Cancelled } from './Cancelled';
import { node, openDialog } from './dialog';
import { systemNumber, systemTexts } from './systemTexts';
import './passcodeSheet.css';

export const passcodeLength = 6;

/** Why digits were not taken, and until when no others will be. */
export class Refused extends Error {
  constructor(
    message: string,
    readonly until = 0,
  ) {
    super(message);
  }
}

const latinDigits = (text: string) =>
  text.replace(/[۰-۹٠-٩]/g, (digit) => String(digit.charCodeAt(0) & 0xf)).replace(/\D/g, '');

/**
 * The store's own sheet for a passcode, above everything. It stays open until `accept` gives a result for the digits, or
 * the person cancels. The phone's keyboard isn't needed: it would be late, and might remember what is typed.
 */
export function askDigits<Result>(
  {
    title,
    text,
    cancel = systemTexts().cancel,
    until = 0,
    isOpening = false,
  }: { title: string; text: string; cancel?: string; until?: number; isOpening?: boolean },
  accept: (digits: string, say: (text: string) => void) => Promise<Result | undefined>,
) {
  return new Promise<Result>((resolve, reject) => {
    const message = node('p', {}, text);
    const error = node('p', { class: 'error', role: 'alert' });
    const input = node('input', {
      type: 'password',
      inputmode: 'none',
      // Browsers offer to keep a password, but not a code that is used once.
      autocomplete: 'one-time-code',
      maxlength: String(passcodeLength),
      'aria-label': title,
    });
    const dots = Array.from({ length: passcodeLength }, () => node('i'));

    const key = (label: string, press: () => void, attributes: Record<string, string> = {}) => {
      const button = node('button', { type: 'button', ...attributes }, label);
      button.addEventListener('click', press);
      return button;
    };
    const digit = (value: number) => key(systemNumber(value), () => write(input.value + value));
    const keys = [
      ...[1, 2, 3, 4, 5, 6, 7, 8, 9].map(digit),
      key(cancel, giveUp, { class: 'cancel' }),
      digit(0),
      key('', () => write(input.value.slice(0, -1)), { class: 'delete', 'aria-label': systemTexts().deleteDigit }),
    ];

    const { dialog, close } = openDialog(
      title,
      [
        node('span', { class: 'lock' }),
        node('h2', {}, title),
        message,
        node('label', { class: 'dots' }, input, ...dots),
        error,
        node('div', { class: 'keys', dir: 'ltr' }, ...keys),
      ],
      giveUp,
      isOpening ? 'passcode opening' : 'passcode',
    );
    // The field keeps the focus wherever a finger lands, so that digits can be typed as well.
    dialog.addEventListener('mousedown', (event) => event.preventDefault());
    input.addEventListener('input', () => write(input.value));

    wait(until);
    input.focus();

    function giveUp() {
      close();
      reject(new Cancelled());
    }

    function show(digits: string) {
      input.value = digits;
      for (const [index, dot] of dots.entries()) dot.classList.toggle('filled', index < digits.length);
    }

    function write(typed: string) {
      if (input.readOnly) return;
      show(latinDigits(typed).slice(0, passcodeLength));
      if (!input.value) return;
      error.textContent = '';
      dialog.classList.remove('refused');
      if (input.value.length === passcodeLength) void submit(input.value);
    }

    async function submit(digits: string) {
      input.readOnly = true;
      try {
        const result = await accept(digits, (next) => (message.textContent = next));
        if (result !== undefined) {
          close();
          resolve(result);
          return;
        }
        show('');
        input.readOnly = false;
      } catch (refused) {
        show('');
        input.readOnly = false;
        dialog.classList.add('refused');
        error.ariaLive = 'assertive';
        error.textContent = refused instanceof Error ? refused.message : String(refused);
        if (refused instanceof Refused) wait(refused.until);
      }
    }

    /** Takes no digits until then, and says how long that is. */
    function wait(end: number) {
      if (!dialog.isConnected) return;
      const seconds = Math.ceil((end - Date.now()) / 1000);
      if (seconds > 0) {
        error.textContent = systemTexts().waitFor(seconds);
        setTimeout(() => {
          // Read out once, not each second.
          error.ariaLive = 'off';
          wait(end);
        }, 1000);
      } else if (input.readOnly) error.textContent = '';
      input.readOnly = seconds > 0;
      dialog.classList.toggle('waiting', seconds > 0);
    }
  });
}
