export * from './expenses';
export * from './groups';
