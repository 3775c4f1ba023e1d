import { BaseScreen, type NavigateOptions } from './BaseScreen';

/** Opens a screen above the one that is shown. */
export const navigateTo = (options: NavigateOptions) => BaseScreen.current?.navigateTo(options);
