let address = '';

/** Reports sign-ups and added banks to a server, if the build has its address. In development the console shows them too. */
export const Attribution = {
  init(reportsTo: string) {
    address = reportsTo;
  },

  trackEvent(token: string, parameters: Record<string, string> = {}) {
    if (import.meta.env?.DEV) console.info('[attribution]', token || '-', parameters);
    if (!/^https?:/.test(address)) return;
    const body = JSON.stringify({ event: token, parameters });
    fetch(address, { method: 'POST', body, keepalive: true, credentials: 'omit' }).catch(() => {});
  },
};
