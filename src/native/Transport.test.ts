// @vitest-environment node
import { type ServerResponse, createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Transport } from './Transport';

/**
 * The open answers by path. The server never replies by itself: a test writes to, ends or destroys
 * an answer when it needs to.
 */
const answers = new Map<string, ServerResponse>();
const server = createServer((request, answer) => answers.set(request.url!, answer));
let address = '';

beforeAll(async () => {
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  address = `http://localhost:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

const options = { method: 'GET', headers: {}, timeoutInterval: 0 };
/**
 * Tries again until the request has reached the server, as a rejection makes `waitFor` repeat the
 * call.
 */
const answerTo = (path: string) => vi.waitFor(() => answers.get(path) ?? Promise.reject(new Error(`No ${path}`)));

/**
 * Starts a stream and returns once the server holds its request. Lines, failures and the end go
 * into one list, so a test sees their order and whether anything came after the end.
 */
async function stream(path: string, timeoutInterval = 0, signal?: AbortSignal) {
  const heard: unknown[] = [];
  const on = {
    next: (line: string) => heard.push(line),
    error: (failure: unknown) => heard.push(failure),
    complete: () => heard.push('end'),
  };
  Transport.fetchReactive(address + path, { ...options, timeoutInterval }, on, signal);
  return { heard, answer: await answerTo(path) };
}

test('two streams at once keep their lines apart, and one goes on when the other has ended', async () => {
  const first = await stream('/first');
  const second = await stream('/second');
  first.answer.write('{"bank": "مل');
  // A line that isn't valid JSON comes through unchanged, and the empty line at the end is
  // dropped.
  second.answer.write('broken\n{"bank": 2}\n\n');
  await vi.waitFor(() => expect(second.heard).toEqual(['broken', '{"bank": 2}']));
  second.answer.end();
  await vi.waitFor(() => expect(second.heard.at(-1)).toBe('end'));

  // A two-byte letter, cut in the middle.
  const rest = Buffer.from('ی"}\n{"bank": 3}');
  first.answer.write(rest.subarray(0, 1));
  expect(first.heard).toEqual([]);
  // The last line has no line break, so it is told only because the answer ends.
  first.answer.end(rest.subarray(1));
  await vi.waitFor(() => expect(first.heard).toEqual(['{"bank": "ملی"}', '{"bank": 3}', 'end']));
});

test('a stream that is refused or breaks off fails once, and never completes', async () => {
  const refused = await stream('/refused');
  refused.answer.writeHead(401).end('{"errorCode": "UnauthorizedException"}');
  const broken = await stream('/broken');
  broken.answer.write('{"bank": 1}\n');
  // The line has to arrive before the connection is cut, or it might be lost with it.
  await vi.waitFor(() => expect(broken.heard).toHaveLength(1));
  broken.answer.destroy();

  await vi.waitFor(() => expect(broken.heard).toEqual(['{"bank": 1}', expect.any(Error)]));
  expect(refused.heard).toEqual([{ status: 401, bodyString: '{"errorCode": "UnauthorizedException"}' }]);
});

test('a stream is given up when it has been silent for too long, or is no longer wanted', async () => {
  const unwanted = new AbortController();
  const silent = await stream('/silent', 200);
  const patient = await stream('/patient');
  const left = await stream('/left', 0, unwanted.signal);
  // For `/silent` this line starts the 200 ms anew.
  for (const { answer } of [silent, patient, left]) answer.write('{"bank": 1}\n');
  // The abort may overtake the line just written, so only the last entry is checked below.
  unwanted.abort();
  for (const { heard } of [silent, left])
    await vi.waitFor(() => expect(heard.at(-1)).toHaveProperty('name', 'AbortError'));
  // By now `/silent` has run into its limit, while this stream with the limit 0 is still open.
  patient.answer.end();
  await vi.waitFor(() => expect(patient.heard).toEqual(['{"bank": 1}', 'end']));
});

test('a plain request resolves with the answer, rejects with it if the server refused, and with an error if there was none', async () => {
  const ask = (path: string, timeoutInterval = 0) =>
    Transport.fetch(address + path, { ...options, method: 'POST', body: 'سلام', timeoutInterval });
  const good = ask('/good');
  (await answerTo('/good')).writeHead(201).end('{}');
  await expect(good).resolves.toEqual({ status: 201, bodyString: '{}' });

  const bad = ask('/bad');
  (await answerTo('/bad')).writeHead(400).end('no');
  await expect(bad).rejects.toEqual({ status: 400, bodyString: 'no' });

  // Nobody answers this request, so the 50 ms run out. The error has a `message`, which a refusing
  // answer lacks.
  await expect(ask('/never', 50)).rejects.toHaveProperty('message');
});
