// The identifiers by which automated tests find controls, a group for each screen and a file for each feature.
export * from './auth';
export * from './banks';
export * from './bills';
export * from './credit';
export * from './finance';
export * from './home';
export * from './profile';
export * from './receipt';
export * from './shell';
export * from './sorvanik';
export * from './statements';
export * from './transfer';
