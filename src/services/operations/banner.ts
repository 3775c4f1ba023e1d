import { Session } from '../Session';
import { get } from '../endpoint';
import { ask } from '../operation';

export const bannerEndpoints = {
  all: get('/api/banner/all'),
  content: { url: '/banner/content' },
};

export const BannerApi = {
  all: ask(bannerEndpoints.all)<void, void>(),
  /** The address of the page with the banners. Sends nothing. */
  content: () => `${Session.serverAddress}${bannerEndpoints.content.url}`,
};
