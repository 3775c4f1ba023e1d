/*
 * Checks the wording of both languages as data. Each nested table is flattened once into pairs of
 * path and text, and the tests filter those pairs and expect nothing, or a known few, to remain. A
 * failure therefore lists the offending keys with their texts.
 */
import { expect, test } from 'vitest';
import { EnglishTexts } from './EnglishTexts';
import { PersianTexts } from './PersianTexts';

type Table = { [key: string]: string | string[] | Table };

/**
 * Walks the table depth first and joins keys with dots: `{ a: { b: 'x' } }` becomes `[['a.b',
 * 'x']]`.
 */
const texts = (table: Table, path = ''): [string, string][] =>
  Object.entries(table).flatMap(([key, value]) => {
    // Lists of strings are left out, so none of the tests below looks at their wording.
    if (Array.isArray(value)) return [];
    return typeof value === 'string' ? [[path + key, value] as [string, string]] : texts(value, `${path}${key}.`);
  });

const persian = texts(PersianTexts);
/**
 * A map, because English may lack keys that Persian has: only paths found in both are compared.
 */
const english = new Map(texts(EnglishTexts as unknown as Table));
/**
 * The set and the sorting make repeats and word order irrelevant: '{1} of {0}, {1}' gives '{0}'
 * and '{1}'. A text without places gives an empty list, since a set built from null is empty.
 */
const places = (text: string): string[] => [...new Set(text.match(/\{\d\}/g))].sort();

test('what callers fill in has its place in both languages', () => {
  const differing = persian.filter(
    ([key, text]) => english.has(key) && `${places(text)}` !== `${places(english.get(key)!)}`,
  );
  // One waits without counting the seconds in Persian, the other names a fixed rate in English.
  expect(differing.map(([key]) => key)).toEqual(['payment.waitXSecond', 'credit.hint.commission.hint']);
});

test('marks of emphasis come in pairs', () => {
  // Splitting at n marks gives n + 1 parts, so an even number of parts means an unpaired mark: 'a
  // ~~b~~ c' has 3 parts and passes, 'a ~~b' has 2 and is listed.
  expect([...persian, ...english].filter(([, text]) => text.split('~~').length % 2 === 0)).toEqual([]);
});

test('Persian is written with its own letters, and its prefixes and endings hang on with a zero-width non-joiner', () => {
  const wrong = /[يك]|(?<![آ-ی])ن?می( [آ-ی]|باش|توان|خواه|ده|شو|کن)|[آ-ی] (ها|های|هایی|تر|ترین)(?![آ-ی])/;
  expect(persian.filter(([, text]) => wrong.test(text))).toEqual([]);
});

test('no text has two blanks in a row, or one before a comma or full stop', () => {
  // The lookahead lets an ellipsis follow a blank: in ' ...' the first stop is followed by another
  // one.
  expect(persian.filter(([, text]) => / {2}| [،؛؟.](?!\.)/.test(text))).toEqual([]);
});
