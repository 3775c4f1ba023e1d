let address = '';

/** Reports sign-ups and added banks: to the console, and to a server if the build has its address. */
export const Attribution = {
  init(reportsTo: string) {
    address = reportsTo;
  },

  trackEvent(token: string, parameters: Record<string, string> = {}) {
    console.info('[attribution]', token || '-', parameters);
    if (!/^https?:/.test(address)) return;
    const body = JSON.stringify({ event: token, parameters });
    fetch(address, { method: 'POST', body, keepalive: true, credentials: 'omit' }).catch(() => {});
  },
};
