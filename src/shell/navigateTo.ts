import { BaseScreen, type NavigateOptions } from './BaseScreen';

/** Opens a screen above the one that is shown. */
export const navigateTo = <Screen>(options: NavigateOptions<Screen>) => BaseScreen.current?.navigateTo(options);

/** Waits for a screen that is just opening. Until it has come, `navigateTo` takes each call for a double tap. */
export const screenOpened = () => BaseScreen.current?.opening;
