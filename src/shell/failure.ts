import { i18n } from '@/foundation';
import { Alert, CrashReporter } from '@/native';

/** Tells the person too that the app can't go on: an empty page, or one that waits for ever, says nothing. */
function failed(error: unknown, message: string) {
  CrashReporter.captureException(error);
  Alert.alert(i18n.general.appName, message, [{ text: i18n.general.tryAgain, onPress: () => location.reload() }]);
}

/** The app, or the screen that was to take the place of all others, did not open. */
export const startFailed = (error: unknown) => failed(error, i18n.errors.startFailed);

/** A view could not be drawn, and all others went with it. */
export const drawingFailed = (error: unknown) => failed(error, i18n.errors.appStopped);
