import { get, post, withoutLogin } from '../endpoint';
import { ask, send } from '../operation';

export const widgetEndpoints = {
  getAllWidgets: get('/api/widget'),
  getDetailWidget: get('/api/widget/{0}/token'),
  OmvixHead: get('{0}/api/widget/ZEF', withoutLogin),
  getDetailOfWidget: post('/api/widget/{0}/url'),
};

/** Milliseconds that a partner's server has. */
const patience = 10_000;

export const WidgetApi = {
  getAllWidget: ask(widgetEndpoints.getAllWidgets)<
    void,
    { widgets: { id: number; title: string; logo: string; url: string }[] }
  >({ widgets: [] }),
  /** Checks that a partner's own server answers soon. It is sent neither the app's headers nor the login. */
  async OmvixIsExist({ url }: { url: string }) {
    const response = await fetch(
      widgetEndpoints.OmvixHead.url.replace('{0}', () => url),
      { credentials: 'omit', signal: AbortSignal.timeout(patience) },
    ).catch(() => null);
    // oxlint-disable-next-line prefer-promise-reject-errors
    return response?.ok ? response : Promise.reject<Response>(false);
  },
  detailOfWidget: send(widgetEndpoints.getDetailOfWidget)<
    { widgetId: number; isDarkTheme: boolean },
    { widgetUrl?: string }
  >('widgetId'),
};
