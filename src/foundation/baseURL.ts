interface Environment {
  scheme: 'http' | 'https';
  host: string;
  port?: string;
}

const environments: Record<'development' | 'staging' | 'testing' | 'production', Environment> = {
  development: { scheme: 'http', host: 'localhost', port: '10501' },
  staging: { scheme: 'https', host: 'staging.zef.example' },
  testing: { scheme: 'http', host: 'localhost', port: '10504' },
  production: { scheme: 'https', host: 'api.zef.example' },
};

const joined = ({ scheme, host, port }: Environment) => `${scheme}://${host}${port ? `:${port}` : ''}`;

/** The address of each server environment. */
export const baseURL = {
  development: joined(environments.development),
  staging: joined(environments.staging),
  testing: joined(environments.testing),
  production: joined(environments.production),
};
