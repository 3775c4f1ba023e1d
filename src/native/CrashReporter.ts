let address = '';
const tags: Record<string, string> = {};

/**
 * Reports errors to the console, and to a server if the build has its address. It never sends pictures of the screen.
 */
function report(level: string, message: string, details: Record<string, unknown> = {}) {
  console.error(`[${level}] ${message}`, details);
  if (!address) return;
  const body = JSON.stringify({ level, message, ...details, tags });
  fetch(address, { method: 'POST', body, keepalive: true, credentials: 'omit' }).catch(() => {});
}

export const CrashReporter = {
  init(dsn: string) {
    address = dsn;
  },

  setTag(name: string, value: string) {
    tags[name] = value;
  },

  captureMessage(message: string, level = 'error', extra?: Record<string, unknown>) {
    report(level, message, extra && { extra });
  },

  captureException(error: unknown) {
    const { message = String(error), stack } = error instanceof Error ? error : {};
    report('error', message, { stack });
  },
};
