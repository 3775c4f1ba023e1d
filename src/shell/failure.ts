import { i18n } from '@/foundation';
import { Alert, CrashReporter } from '@/native';

/** Also tells the person that the app can't continue. Otherwise they would see an empty page or an endless spinner. */
function failed(error: unknown, message: string) {
  CrashReporter.captureException(error);
  Alert.alert(i18n.general.appName, message, [{ text: i18n.general.tryAgain, onPress: () => location.reload() }]);
}

/** The app, or a screen that was to replace all others, could not be opened. */
export const startFailed = (error: unknown) => failed(error, i18n.errors.startFailed);

/** An error while drawing has removed the whole page. */
export const drawingFailed = (error: unknown) => failed(error, i18n.errors.appStopped);
