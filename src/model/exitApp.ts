import { ExitAppModule } from '@/native';
import { destroyStores } from './stores';

/** Forgets the person who was signed in, and closes the app. */
export function exitApp() {
  destroyStores();
  ExitAppModule.exit();
}
