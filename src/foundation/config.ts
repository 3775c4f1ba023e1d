/**
 * The settings that the build was given. Everybody who opens the app can read them, so none may be a secret. In Node there
 * is no `import.meta.env`, and the defaults hold.
 */
const built: Record<string, string | undefined> = import.meta.env ?? {};

const text = (key: string) => built[`VITE_${key}`] ?? '';
const on = (key: string, otherwise = false) => (text(key) ? text(key) === 'true' : otherwise);

export const config = {
  /** "mocked" in builds for tests against mocked services. */
  MY_APP_MODE: text('MY_APP_MODE'),
  API_URL: text('API_URL'),
  IS_API_MOCK_ENABLED: on('IS_API_MOCK_ENABLED'),
  IS_API_LOGGER_ENABLED: on('IS_API_LOGGER_ENABLED'),
  IS_SSL_ENABLED: on('IS_SSL_ENABLED', true),
  SSL_PUBLIC_KEYS: text('SSL_PUBLIC_KEYS'),
  IS_API_URL_CHANGEABLE: on('IS_API_URL_CHANGEABLE'),
  MAIN_BANK_SWIFT_CODE: text('MAIN_BANK_SWIFT_CODE'),
  SENTRY_DSN: text('SENTRY_DSN'),
  SENTRY_ORG: text('SENTRY_ORG'),
  SENTRY_PROJECT: text('SENTRY_PROJECT'),
  /** The public key of the server's push messages (VAPID). Most browsers take none without it. */
  PUSH_PUBLIC_KEY: text('PUSH_PUBLIC_KEY'),
  /** The address to which sign-ups and added banks are reported. */
  ADTRACE_APP_TOKEN: text('ADTRACE_APP_TOKEN'),
  ADTRACE_EVENT_SIGNUP: text('ADTRACE_EVENT_SIGNUP'),
  ADTRACE_EVENT_ADDBANK: text('ADTRACE_EVENT_ADDBANK'),
  /** The product's web site, with "/" at its end. Without it, the pages about Zef and its terms in the build are shown. */
  WEB_SITE_URL: text('WEB_SITE_URL'),
  /** The page to download the app from. Shared texts end with this link. */
  DOWNLOAD_LINK: text('DOWNLOAD_LINK') || 'https://zef.example/download',
  /** The service that verifies faces for the partner bank. */
  FACE_SERVICE_URL: text('FACE_SERVICE_URL') || '/face/enrolment',
  /** The host of the partner payment service. Its SMS messages end with this name. */
  PAYMENT_SERVICE_HOST: text('PAYMENT_SERVICE_HOST') || 'pay.zef.example',
  /** The password of the built-in user, who has only the group expenses. */
  SYSTEM_USER_PASSWORD: text('SYSTEM_USER_PASSWORD'),
  // Builds for phones have these settings too. Nothing in the browser reads them so far.
  Name: text('Name'),
  EC_CURVE: text('EC_CURVE'),
  IS_SCREEN_SECURE_FLAG_ENABLE: on('IS_SCREEN_SECURE_FLAG_ENABLE'),
  CHECK_VPN_ENABLE: on('CHECK_VPN_ENABLE'),
} as const;
