/*
 * Serves the settings of the user's own account: permissions, app layout, phones, mobile number,
 * logging out and leaving. The handlers change the user object and the logins in the shared state
 * directly. Changing the mobile number takes two calls, first for a code sent to the new number
 * and then with that code.
 */
import { endLogins } from '../logins';
import { assureNotOfOthers, changeMobile } from '../mobileNumbers';
import type { Api, Sandbox } from '../wire/Api';
import { mobileNumber, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/** The permissions of every user. */
const permissions = [
  'getCategorizedStatements',
  'getKartablReport',
  'getBills',
  'rechargeMobileWithMavolin',
  'getUserWallets',
  'getAllSorvanikGroups',
  'getAllApplicationWidgets',
  'withdrawCredit',
  'withdraw',
  'getCustomerStateInquiryDetail',
];

/** The user's own account: phones, mobile number, leaving. */
export function user(api: Api, { state, tickets }: Sandbox) {
  api.user('GET /api/user/permissions', {}, () => ({ services: permissions.map((name) => ({ name })) }));

  api.user('GET /api/user/application-layout', {}, ({ user: { appLayout } }) => ({ appLayout }));

  api.user('POST /api/user/application-layout', { fields: { appLayout: text } }, ({ user, data }) => {
    user.appLayout = data.appLayout;
  });

  // Also the phones that the account has been on before, until the person takes them off the list.
  api.user('GET /api/user/devices', {}, ({ user, device: current }) => ({
    devices: user.devices.map(({ id, model, platform, lastLogin }) => ({
      id,
      deviceModel: model,
      platformOS: platform.toUpperCase(),
      lastLoginTime: lastLogin,
      currentDevice: id === current.id,
    })),
  }));

  api.user('DELETE /api/user/devices/:id', { fields: { id: whole } }, ({ user, data }) => {
    const device = user.devices.find(({ id }) => id === data.id);
    if (!device) throw new Refusal('EntityNotFoundException');
    // Logins are ended while the device is still at hand, before it leaves the list.
    endLogins(state, user, device);
    user.devices = user.devices.filter((other) => other !== device);
    // Otherwise the user would still point to a phone that is no longer listed.
    if (user.deviceId === device.id) user.deviceId = undefined;
  });

  // Both calls build this text, so a code is bound to the user and to the new number. A code sent
  // for one number doesn't fit another.
  const purpose = (nationalId: string, newMobileNumber: string) => `change mobile ${nationalId} ${newMobileNumber}`;

  api.user(
    'POST /api/user/change-mobile-ticket',
    { fields: { newMobileNumber: mobileNumber } },
    ({ user, data: { newMobileNumber } }) => {
      if (newMobileNumber === user.mobile) throw new Refusal('InvalidMobileNumberException');
      const timeToLiveInSecond = tickets.send(purpose(user.nationalId, newMobileNumber), {
        to: newMobileNumber,
        isFor: 'sign-up',
        text: 'تغییر شماره همراه در Zef',
        length: 4,
      });
      return { timeToLiveInSecond };
    },
  );

  api.user(
    'POST /api/user/change-mobile',
    { fields: { newMobileNumber: mobileNumber, ticket: text } },
    ({ user, data: { newMobileNumber, ticket } }) => {
      // Comes before the check against other users, so the refusal for a number in use is reached
      // after the code has been accepted.
      tickets.use(purpose(user.nationalId, newMobileNumber), ticket);
      assureNotOfOthers(state, user.nationalId, newMobileNumber);
      changeMobile(state, user, newMobileNumber);
    },
  );

  api.user('POST /api/user/logout', {}, ({ login }) => {
    // Ends the login that made the call; the user's other logins stay, as does the phone in the
    // list.
    state.logins = state.logins.filter((other) => other !== login);
  });

  // Leaving the account removes its banks and its phone. To come back, the user signs up again.
  api.user('POST /api/user/logoff', {}, ({ user }) => {
    // Given no device, unlike when a single phone is removed. The user record itself stays in the
    // state, with its phones, banks and default deposit emptied.
    endLogins(state, user);
    user.deviceId = undefined;
    user.defaultDeposit = undefined;
    user.devices = [];
    user.connections = [];
  });
}
