// Makes the service layer available to journeys, without the app's screens.
import { TokenExpirationUtils } from '@/auth/login/TokenExpirationUtils';
import * as services from '@/services';

services.Session.serverAddress = '';
TokenExpirationUtils.watch();
Object.assign(globalThis, { services });

declare global {
  var services: typeof import('@/services');
}
