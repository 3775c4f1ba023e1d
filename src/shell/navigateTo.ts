import { BaseScreen, type NavigateOptions } from './BaseScreen';

/** Opens a screen above the one that is shown. */
export const navigateTo = <Screen>(options: NavigateOptions<Screen>) => BaseScreen.current?.navigateTo(options);
