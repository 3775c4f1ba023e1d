/** For each place of a number how likely each of the ten digits is there, as logarithms. */
export type Digits = number[][];

/** Which numbers can be right. */
interface Kind {
  length: number;
  /** What a digit adds to the sum at its place; the sum has to leave `rest` when divided by `divisor`. */
  worth: (place: number, digit: number) => number;
  divisor: number;
  rest: number;
  /** The six digits that it can begin with. Without them it can begin with any. */
  prefixes?: readonly string[];
}

export const cardNumber = (prefixes: readonly string[]): Kind => ({
  length: 16,
  worth: (place, digit) => (place % 2 ? digit : digit * 2 - (digit > 4 ? 9 : 0)),
  divisor: 10,
  rest: 0,
  prefixes,
});

/** What 1, 10, 100 … leave when divided by 97. */
const tens = [1];
while (tens.length < 28) tens.push((tens.at(-1)! * 10) % 97);

/** The digits after "IR". For the sum the first two come last, behind the letters as numbers: 18 and 27. */
export const iban: Kind = {
  length: 24,
  worth: (place, digit) => digit * tens[place < 2 ? 1 - place : 29 - place]!,
  divisor: 97,
  rest: (1 + 97 * 2000 - 182_700) % 97,
};

interface Choice {
  text: string;
  /** What the picture has against it: 0 if each digit is the likeliest at its place. */
  doubt: number;
}

const hopeless = 20;

/** The numbers with right check digits that fit the picture best. */
function passing(digits: Digits, { worth, divisor, rest, prefixes }: Kind): Choice[] {
  // The best beginnings for each rest that they leave.
  let choices = new Map<number, Choice[]>([[0, [{ text: '', doubt: 0 }]]]);
  digits.forEach((chances, place) => {
    const next = new Map<number, Choice[]>();
    const best = Math.max(...chances);
    const isInPrefix = prefixes && place < 6;
    for (const [sum, beginnings] of choices) {
      for (const beginning of beginnings) {
        for (let digit = 0; digit < 10; digit++) {
          const text = beginning.text + digit;
          const doubt = beginning.doubt + best - chances[digit]!;
          if (doubt > hopeless || (isInPrefix && !prefixes.some((prefix) => prefix.startsWith(text)))) continue;
          const left = (sum + worth(place, digit)) % divisor;
          const rivals = [...(next.get(left) ?? []), { text, doubt }].sort((a, b) => a.doubt - b.doubt);
          // All banks stay in the race until the prefix is complete.
          next.set(left, isInPrefix ? rivals : rivals.slice(0, 2));
        }
      }
    }
    choices = next;
  });
  return choices.get(rest) ?? [];
}

/**
 * The likeliest right number, if several readings of a line are taken together. `lead` is how much more there is to be
 * said against the second one.
 */
export function likeliest(readings: Digits[], kind: Kind) {
  const { length } = kind;
  const parts = readings.flatMap((reading) => {
    // What stands beside the number may have been taken for a digit or two.
    const starts = Array.from({ length: Math.min(3, Math.max(0, reading.length - length + 1)) }, (_, start) => start);
    return starts
      .map((start) => reading.slice(start, start + length))
      .map((part) => ({ part, doubt: passing(part, kind)[0]?.doubt ?? hopeless }))
      .filter(({ doubt }) => doubt < hopeless)
      .sort((a, b) => a.doubt - b.doubt)
      .slice(0, 1);
  });
  // One reading alone can take a speck for a digit, or two digits for one, and still find a number that is somebody's.
  if (parts.length < 2) return undefined;
  const mean = (place: number, digit: number) =>
    parts.reduce((sum, { part }) => sum + part[place]![digit]!, 0) / parts.length;
  const together = Array.from({ length }, (_, place) => Array.from({ length: 10 }, (__, digit) => mean(place, digit)));
  const [first, second] = passing(together, kind);
  return first && { ...first, lead: (second?.doubt ?? hopeless) - first.doubt };
}

/** What most of the readings say, whether the check digits are right or not. */
export function asWritten(readings: Digits[], { length, prefixes }: Kind) {
  const texts = readings
    .filter((reading) => reading.length === length)
    .map((reading) => reading.map((chances) => chances.indexOf(Math.max(...chances))).join(''));
  const text = texts.find((each, index) => texts.indexOf(each) !== index);
  return text && (!prefixes || prefixes.includes(text.slice(0, 6))) ? text : undefined;
}
