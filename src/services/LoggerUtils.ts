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
