/** Reads the query of a return link. Fields that are missing there keep their default. */
function query<Defaults extends Record<string, string>>(link: string, defaults: Defaults) {
  const data: Record<string, string> & Defaults = { ...defaults };
  for (const piece of link.split('?')[1]?.split('&') ?? []) {
    const [key = '', value] = piece.split('=');
    Object.assign(data, { [key]: value });
  }
  return data;
}

/** The answer of a bank's page. */
export const getDeepLinkData = (link: string) => query(link, { bankId: '' });

/** The answer of a payment gateway. If `status` is empty, the link came from somewhere else. */
export const getDeepLinkDataPaymentGateWay = (link: string) =>
  query(link, { amount: '', status: '', ipg: '', trackingCode: '' });
