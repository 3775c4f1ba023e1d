/*
 * Checks how raw device answers become an ordered list with names and login times.
 */
import { expect, test } from 'vitest';
import { lastLoginText, nameOf, toActiveDevices } from './activeDevices';
import '@/model/System';

test('this phone stands first, and what the server leaves open gets a name', () => {
  // The id 'x' is not a finite number, so that entry is dropped. A login time of 0 is kept, while
  // a blank one becomes null.
  const devices = toActiveDevices([
    { id: 1, platformOS: ' ios ', lastLoginTime: ' ' },
    { id: 'x', deviceModel: 'lost' },
    { id: 2, deviceModel: ' Phone ', lastLoginTime: 0, currentDevice: true },
    { id: 3, platformOS: 'TV' },
  ]);
  expect(devices.map((device) => [device.id, nameOf(device), device.lastLogin])).toEqual([
    [2, 'Phone', 0],
    [1, 'iOS', null],
    [3, 'نامشخص', null],
  ]);
  expect([lastLoginText('never'), lastLoginText(Date.parse('2025-03-21T10:05:00+0330'))]).toEqual([
    '-',
    '1404/1/1 10:05',
  ]);
  expect(toActiveDevices()).toEqual([]);
});
