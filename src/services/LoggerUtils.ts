import { AppUtils, config } from '@/foundation';

export const LogType = {
  Log: 'log',
  Warn: 'warn',
  Error: 'error',
  Info: 'info',
  Trace: 'trace',
  Debug: 'debug',
  Table: 'table',
  GroupCollapsed: 'groupCollapsed',
  Group: 'group',
  GroupEnd: 'group-end',
} as const;

const secrets = 'pin|cvv2|ticket|password|token|signupToken|secretKey|secret|pan|signature|authorization';
const secretKey = new RegExp(`^(${secrets})$`, 'i');
const inAddress = new RegExp(`([?&](?:${secrets})=)[^&]*`, 'gi');

/** The parts of `native/` that handle keys, passwords and what they protect. */
const guarded = /^(SecureStore|ECDHCryptographyModule|RSAModule|OndiraModule)$/;

function maskedText(text: string) {
  if (!/^\s*[[{]/.test(text)) return text.replace(inAddress, '$1***');
  try {
    return JSON.stringify(masked(JSON.parse(text)));
  } catch {
    return '***';
  }
}

/** A copy for the console in which passwords, tokens, card numbers and the like are replaced by "***". */
export function masked(value: unknown): unknown {
  if (typeof value === 'string') return maskedText(value);
  if (Array.isArray(value)) return value.map(masked);
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, inner]) => [key, secretKey.test(key) ? '***' : masked(inner)]),
  );
}

/** Writes requests and answers to the console, in development builds that ask for it. */
export const LoggerUtils = {
  /**
   * From now on prints each call of the phone's functions in `native/`, and what it gives. To be called by hand while
   * something is looked for. What goes through the stores of keys and credentials isn't printed.
   */
  async spyBridge() {
    if (!import.meta.env.DEV) return;
    for (const [module, functions] of Object.entries(await import('@/native'))) {
      if (typeof functions !== 'object') continue;
      const show = (direction: string, name: string, values: unknown[]) =>
        console.log(`${direction} ${module}.${name}`, ...(guarded.test(module) ? [] : values.map(masked)));
      for (const [name, { value }] of Object.entries(Object.getOwnPropertyDescriptors(functions))) {
        if (typeof value !== 'function') continue;
        const spy = (...given: unknown[]) => {
          show('->', name, given);
          const answer = (value as (...all: unknown[]) => unknown).apply(functions, given);
          void Promise.resolve(answer).then(
            (result) => show('<-', name, [result]),
            (failure: unknown) => show('<-', name, [failure]),
          );
          return answer;
        };
        Object.assign(functions, { [name]: spy });
      }
    }
  },

  log(values: unknown[], title = '', groupTitle = '', type: (typeof LogType)[keyof typeof LogType] = LogType.Log) {
    if (!config.IS_API_LOGGER_ENABLED) return;
    AppUtils.runInDev(() => {
      const shown = values.map(masked);
      if (type === LogType.GroupEnd) console.groupEnd();
      else if (type === LogType.Group || type === LogType.GroupCollapsed) console[type](groupTitle);
      else if (type === LogType.Table) console.table(shown);
      else console[type](title && `${title}:\n`, ...shown);
    });
  },
};
