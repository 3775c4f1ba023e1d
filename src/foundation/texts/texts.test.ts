import { expect, test } from 'vitest';
import { EnglishTexts } from './EnglishTexts';
import { PersianTexts } from './PersianTexts';

type Table = { [key: string]: string | string[] | Table };

const texts = (table: Table, path = ''): [string, string][] =>
  Object.entries(table).flatMap(([key, value]) => {
    if (Array.isArray(value)) return [];
    return typeof value === 'string' ? [[path + key, value] as [string, string]] : texts(value, `${path}${key}.`);
  });

const persian = texts(PersianTexts);
const english = new Map(texts(EnglishTexts as unknown as Table));
const placeholders = (text: string): string[] => text.match(/\{\d\}/g) ?? [];

test('no English text has a place that its Persian one, which callers fill, lacks', () => {
  const unfilled = persian.filter(([key, text]) =>
    placeholders(english.get(key) ?? '').some((place) => !text.includes(place)),
  );
  expect(unfilled).toEqual([]);
});

test('marks of emphasis come in pairs', () => {
  expect([...persian, ...english].filter(([, text]) => text.split('~~').length % 2 === 0)).toEqual([]);
});

test('Persian is written with its own letters, and its prefixes and endings are joined without a blank', () => {
  const wrong = /[يك]|(^| )ن?می [آ-ی]|[آ-ی] (ها|های|هایی|ترین)(?![آ-ی])/;
  expect(persian.filter(([, text]) => wrong.test(text))).toEqual([]);
});
