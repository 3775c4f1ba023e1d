const { userAgent = '', maxTouchPoints = 0 } = globalThis.navigator ?? {};

// An iPad says that it is a Macintosh, but no Macintosh can be touched.
const apple = /iPhone|iPad|iPod/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1);

export const Platform: { OS: 'android' | 'ios' } = { OS: apple ? 'ios' : 'android' };
