import { config } from '../config';

/** Sign-up, login and one-time codes. */
export const auth = {
  auth: {
    main: 'authMain',
    /** For groups that are kept on this phone alone. */
    email: 'authEmail',
    temp: 'authTemp',
    cryptoFormat: 'ed25519',
    ticketEndTime: 'ticketEndTime',
    systemUser: { username: 'ZefSysUser', password: config.SYSTEM_USER_PASSWORD },
  },
  alertModalType: {
    biometricNotActive: 'biometricNotActive',
    biometricDisabled: 'biometricDisabled',
    newDevice: 'newDevice',
    newMobileNumber: 'newMobileNumber',
    microphonePermissionModal: 'microphonePermission',
  },
  /** Seconds of a one-time password's countdown when the server names none. */
  ticketDefaultTimeout: 120,
  /** The words that introduce a one-time code in an SMS. */
  ticketPattern: {
    code: 'code:',
    onlyCode: 'code',
    password: 'رمز:',
    onlyPassword: 'رمز',
    secondCode: 'رمز پویا',
    ticket: 'بلیت امنیتی',
    omvix: 'رمز پویا:',
    devider: `@${config.PAYMENT_SERVICE_HOST} #`,
  },
  signatureType: { SIGNATURE: 'SIGNATURE', AUTHENTICATION: 'AUTHENTICATION' },
  TypeOfAuthBankMethod: { ticket: 'TICKET', digitalSignature: 'DIGITAL_SIGNATURE' },
} as const;
