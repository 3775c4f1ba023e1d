/** What stands behind the "?" of a return link, over the fields that callers rely on. */
function query<Defaults extends Record<string, string>>(link: string, defaults: Defaults) {
  const data: Record<string, string> & Defaults = { ...defaults };
  for (const piece of link.split('?')[1]?.split('&') ?? []) {
    const [key = '', value] = piece.split('=');
    Object.assign(data, { [key]: value });
  }
  return data;
}

/** What a bank's page sent back. */
export const getDeepLinkData = (link: string) => query(link, { bankId: '' });

/** What a payment gateway sent back: an empty `status` did not come from one. */
export const getDeepLinkDataPaymentGateWay = (link: string) =>
  query(link, { amount: '', status: '', ipg: '', trackingCode: '' });
