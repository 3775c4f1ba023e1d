// The line to the server without any screen, for journeys that call it as the features do.
import { TokenExpirationUtils } from '@/auth/TokenExpirationUtils';
import * as services from '@/services';

services.Session.serverAddress = '';
TokenExpirationUtils.watch();
Object.assign(globalThis, { services });

declare global {
  var services: typeof import('@/services');
}
