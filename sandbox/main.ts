import { fileURLToPath } from 'node:url';
import { dataFolder } from './dataFolder';
import { serve } from './server';

const { address } = await serve({
  dist: fileURLToPath(new URL('../dist', import.meta.url)),
  data: await dataFolder(),
  port: Number(process.env.PORT ?? 4300),
});
console.log(`Zef: ${address}`);
