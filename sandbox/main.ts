import { fileURLToPath } from 'node:url';
import { serve } from './server';

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const { address } = await serve({
  dist: folder('../dist'),
  data: folder('./data'),
  port: Number(process.env.PORT ?? 4300),
});
console.log(`Zef: ${address}`);
