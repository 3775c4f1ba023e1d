/**
 * Keeps each server address as scheme, host and optional port, and joins them into one without a
 * closing slash.
 */
interface Environment {
  scheme: 'http' | 'https';
  host: string;
  port?: string;
}

/** The server environments. */
export const baseURL: Record<'development' | 'staging' | 'testing' | 'production', Environment> = {
  development: { scheme: 'http', host: 'localhost', port: '10501' },
  staging: { scheme: 'https', host: 'staging.zef.example' },
  testing: { scheme: 'http', host: 'localhost', port: '10504' },
  production: { scheme: 'https', host: 'api.zef.example' },
};

/**
 * Port 10501 is written as ":10501"; an absent or empty port drops its colon too.
 */
export const addressOf = ({ scheme, host, port }: Environment) => `${scheme}://${host}${port ? `:${port}` : ''}`;
