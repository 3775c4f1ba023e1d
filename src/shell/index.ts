export { BaseScreen, type LinkEvent, type LinkHandlers, type NavigateOptions, type ScreenProps } from './BaseScreen';
export { ScreenView } from './ScreenView';
export { type ScreenEntry, Screens } from './Screens';
export { PageView, TabView } from './TabView';
export { TopBar, type TopBarAction } from './TopBar';
export { addBank } from './addBank';
export { TAB_IDS } from './ids';
export { navigateTo } from './navigateTo';
export { applyNavigationTheme, notifyThemeChanged, statusBarStyle } from './navigationTheme';
