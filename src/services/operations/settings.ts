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

export const settings = {
  appUpdateInfo: send<object, UpdateInfoAnswer>(settingsEndpoints.appUpdateInfo),
  properties: ask<void, Record<string, object>>(settingsEndpoints.properties),
  messages: ask<void>(settingsEndpoints.messages),
};
