import { readFile } from 'node:fs/promises';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';

const grouped = (number: string) => number.replace(/(.{4})(?=.)/g, '$1 ');

/** A card or a sheet with a number, as somebody holds it to a camera: on a patterned ground, a little turned. */
export const cardWith = (number: string) => `
  <body style="margin: 0; display: grid; place-items: center; height: 100vh; background: repeating-radial-gradient(#a86, #975 40px)">
    <div style="display: grid; place-items: center; width: 70vw; height: 44vw; border-radius: 3vw; transform: rotate(-3deg);
      background: repeating-linear-gradient(60deg, #bde, #cef 30px); font: 600 ${number.length > 16 ? 4 : 6}vw sans-serif">
      ${grouped(number)}
    </div>`;

/** Numbers one below the other, as on the screen of another app. */
export const listOf = (...numbers: string[]) => `
  <body style="margin: 60px 40px; font: 44px/150px sans-serif">
    ${numbers.map((number) => `<div>${grouped(number)}</div>`).join('')}`;

/** The barcode of a bill in the middle of a page. */
export async function billWith(number: string) {
  const wasmBinary = await readFile(
    new URL('../node_modules/zxing-wasm/dist/writer/zxing_writer.wasm', import.meta.url),
  );
  prepareZXingModule({ overrides: { wasmBinary: wasmBinary.buffer as ArrayBuffer } });
  const { svg } = await writeBarcode(number, { format: 'Code128' });
  const picture = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  return `
    <body style="margin: 0; display: grid; place-items: center; height: 100vh; background: #eee">
      <img src="${picture}" style="width: 65vw; height: 12vw; transform: rotate(2deg)">`;
}
