let application = '';

/** Reports where an install came from: to the console, and to a server if the build has its address. */
export const Attribution = {
  init(token: string) {
    application = token;
  },

  trackEvent(token: string, parameters: Record<string, string> = {}) {
    console.info('[attribution]', token || '-', parameters);
    if (!/^https?:/.test(application)) return;
    const body = JSON.stringify({ event: token, parameters });
    fetch(application, { method: 'POST', body, keepalive: true, credentials: 'omit' }).catch(() => {});
  },
};
