import { runInAction } from 'mobx';
import { Const, Icons, formatDate, i18n } from '@/foundation';
import { Load } from '@/model/Load';
import { type DeviceAnswer, Services } from '@/services';

/** A phone or browser on which the account is signed in. */
export interface ActiveDevice {
  id: number;
  model: string;
  platform: 'IOS' | 'ANDROID' | 'OTHER' | 'UNKNOWN';
  lastLogin: number | string | null;
  current: boolean;
}

function platformOf(name: string | undefined): ActiveDevice['platform'] {
  const platform = name?.trim().toUpperCase();
  return platform === 'IOS' || platform === 'ANDROID' || platform === 'OTHER' ? platform : 'UNKNOWN';
}

const instant = (time: number | string | undefined) =>
  (typeof time === 'number' ? Number.isFinite(time) : time?.trim()) ? time! : null;

/** This phone first, then the others as the server lists them. */
export function toActiveDevices(list: DeviceAnswer[] = []): ActiveDevice[] {
  const devices = list
    .filter(({ id }) => Number.isFinite(id))
    .map(({ id, deviceModel, platformOS, lastLoginTime, currentDevice }) => ({
      id: id as number,
      model: deviceModel?.trim() ?? '',
      platform: platformOf(platformOS),
      lastLogin: instant(lastLoginTime),
      current: currentDevice === true,
    }));
  return [...devices.filter(({ current }) => current), ...devices.filter(({ current }) => !current)];
}

export function platformLabel(platform: ActiveDevice['platform']) {
  const { platformIos, platformAndroid, platformBrowser, platformUnknown } = i18n.activeDevicesScreen;
  return { IOS: platformIos, ANDROID: platformAndroid, OTHER: platformBrowser, UNKNOWN: platformUnknown }[platform];
}

export const iconOf = ({ platform }: ActiveDevice) =>
  platform === 'IOS' || platform === 'ANDROID' ? Icons.mobile : Icons.monitor;

export const nameOf = ({ model, platform }: ActiveDevice) => model || platformLabel(platform);

export const lastLoginText = (value: number | string) =>
  formatDate(value, `${Const.dateFormat.yearMonthDaySlash} ${Const.dateFormat.hourMin}`) || '-';

/** The phones and browsers on which the account is signed in, as the server knows them. */
export class ActiveDevices extends Load<ActiveDevice[]> {
  constructor() {
    super(async () => toActiveDevices((await Services.user.devices()).devices));
  }

  /** Ends the login on one of them, which leaves the list at once. */
  async remove({ id }: ActiveDevice) {
    await this.confirm(Services.user.deleteDevice(id), (devices) => devices.every((device) => device.id !== id));
    runInAction(() => (this.value = this.value?.filter((device) => device.id !== id)));
  }
}
