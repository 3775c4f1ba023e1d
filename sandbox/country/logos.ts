import { readFileSync } from 'node:fs';

/** A picture as it travels in an answer. */
export const logo = (name: string) => readFileSync(new URL(`./logos/${name}.png`, import.meta.url)).toString('base64');
