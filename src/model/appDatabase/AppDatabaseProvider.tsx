import { createContext, type ReactNode } from 'react';
import { database } from './database';

export const AppDatabase = createContext<typeof database | undefined>(undefined);

/** Gives the database on this phone to everything that is drawn inside. Nothing is opened by that. */
export const AppDatabaseProvider = ({ children }: { children: ReactNode }) => (
  <AppDatabase value={database}>{children}</AppDatabase>
);
