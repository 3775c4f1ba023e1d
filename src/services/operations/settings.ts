/*
 * Reads the app's settings from the server: update information, limits with the support address,
 * and messages. Only the properties are requested without the `withoutLogin` mark.
 */
import { get, withoutLogin } from '../endpoint';
import { ask, send } from '../operation';

export const settingsEndpoints = {
  appUpdateInfo: get('/api/setting/update-info', withoutLogin, { isUnpinned: true }),
  properties: get('/api/setting/properties'),
  messages: get('/api/setting/messages', withoutLogin),
};

export interface UpdateInfoAnswer {
  needForUpdate: boolean;
  forceUpdate: boolean;
  currentApplicationVersion: string;
  updateLink?: string;
}

/**
 * Both groups and the fields inside them are optional, so a caller needs a way to go on without a
 * limit or address.
 */
export interface ServerProperties {
  /** The largest amount of a single transfer. */
  transferConfigsDto?: { rtgsMaxAmount?: number };
  onlineSupportConfigurationDto?: { url?: string };
}

export const SettingsApi = {
  appUpdateInfo: send(settingsEndpoints.appUpdateInfo)<Record<string, never>, UpdateInfoAnswer>(),
  properties: ask(settingsEndpoints.properties)<void, ServerProperties>(),
  messages: ask(settingsEndpoints.messages)<void, void>(),
};
