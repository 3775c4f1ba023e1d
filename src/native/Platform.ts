const { userAgent = '', maxTouchPoints = 0 } = globalThis.navigator ?? {};

// An iPad calls itself a Macintosh, but a Macintosh has no touch screen.
const apple = /iPhone|iPad|iPod/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1);

export const Platform: { OS: 'android' | 'ios' } = { OS: apple ? 'ios' : 'android' };
