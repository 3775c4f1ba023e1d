/*
 * Serves the built app on port 4300, or on the one that `PORT` names, and ends with a hint and
 * exit code 1 if that port is taken.
 */
import { fileURLToPath } from 'node:url';
import { dataFolder } from './dataFolder';
import { serve } from './server';

const port = Number(process.env.PORT ?? 4300);
const dist = fileURLToPath(new URL('../dist', import.meta.url));
const data = await dataFolder();
try {
  const { address } = await serve({ dist, data, port });
  console.log(`Zef: ${address}`);
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Another program uses port ${port}. End that one first, or choose another: PORT=4400 npm start`);
  process.exit(1);
}
