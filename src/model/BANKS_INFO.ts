/** What the app itself knows of a bank, whether or not the server lists it. */
export interface BankInfoRow {
  /** Key of the bank's name in the text group `banks`. */
  readonly name: string;
  readonly swiftCode: string;
  /** The bank's id at the server; null in the default row. */
  readonly id: number | null;
  /** Stands between the parts of a deposit number. */
  readonly separator: string;
  readonly depositNumberParts: readonly { readonly maxLength: number }[];
  /** The three-digit codes that the bank's IBANs carry after their check digits. */
  readonly iban: readonly { readonly number: string }[];
  /** Card prefixes, compared whole with a card's first six digits. */
  readonly pan: readonly { readonly number: string }[];
  /** The internet payment gateway that the bank runs. */
  readonly paymentGateway?: string;
}

const bank = (
  name: string,
  swiftCode: string,
  id: number | null,
  separator: string,
  parts: number[],
  iban: string[],
  pan: string[],
  paymentGateway?: string,
): BankInfoRow =>
  Object.freeze({
    name,
    swiftCode,
    id,
    separator,
    depositNumberParts: parts.map((maxLength) => ({ maxLength })),
    iban: iban.map((number) => ({ number })),
    pan: pan.map((number) => ({ number })),
    paymentGateway,
  });

/** The banks the app knows. Lookups take the first row that matches; the last row stands for "no such bank". */
export const BANKS_INFO: readonly BankInfoRow[] = [
  bank('saman', 'SABCIR', 3, '-', [4, 3, 8, 3], ['056'], ['621986']),
  bank('blue', 'SABCIB', 3, '-', [4, 3, 8, 3], ['056'], ['62198619']),
  bank('eghtesadnovin', 'BEGNIR', 6, '-', [4, 3, 8, 3], ['055'], ['627412']),
  bank('quv', 'QUVBIR', 5, '', [16], ['066'], ['502938']),
  bank('shahr', 'CIYBIR', 1, '', [16], ['061'], ['502806', '504706']),
  bank('pasargad', 'BKBPIR', 13, '.', [4, 5, 9, 3], ['057'], ['502229', '639347']),
  bank('saderat', 'BSIRIR', 15, '', [16], ['019'], ['603769', '622016']),
  bank('sarmayeh', 'SRMBIR', 16, '', [4, 3, 8, 3], ['058'], ['639607']),
  bank('sanatvamadan', 'BOIMIR', 4, '', [16], ['011'], ['627961']),
  bank('maskan', 'BKMNIR', 9, '', [12], ['014'], ['628023']),
  bank('mellat', 'BKMTIR', 10, '', [16], ['012'], ['610433', '991975']),
  bank('melli', 'MELIIR', 11, '', [16], ['017'], ['603799']),
  bank('parsian', 'BKPAIR', 12, '-', [4, 8, 3], ['054'], ['622106', '627884'], 'PEC'),
  bank('post', 'PBIRIR', 2, '', [16], ['021'], ['627760']),
  bank('sina', 'SINAIR', 19, '-', [4, 3, 8, 3], ['059'], ['639346']),
  bank('tejarat', 'BTEJIR', 20, '', [20], ['018'], ['585983', '627353']),
  bank('ayandeh', 'TATBIR', 18, '-', [3, 10, 3], ['062'], ['636214']),
  bank(
    'sepah',
    'SEPBIR',
    17,
    '',
    [16],
    ['015', '063', '065', '052'],
    ['589210', '604932', '639370', '627381', '636949', '639370', '639591', '639599', '505801'],
  ),
  bank('gardeshgari', 'TOSMIR', 23, '', [16], ['064'], ['505416']),
  bank('iranvenezoela', 'IVBBIR', 24, '', [16], ['095'], ['581874']),
  bank('karafarin', 'KBIDIR', 25, '', [16], ['053'], ['627488']),
  bank('keshavarzi', 'KESHIR', 8, '', [16], ['016'], ['603770', '639217']),
  bank('khavarmiane', 'KHMIIR', 7, '-', [4, 2, 3, 9], ['078'], ['505809', '585947']),
  bank('refah', 'REFAIR', 14, '', [16], ['013'], ['589463']),
  bank('toseetaavon', 'TTBIIR', 22, '', [16], ['022'], ['502908']),
  bank('toseesaderat', 'EDBIIR', 21, '', [16], ['020'], ['627648']),
  bank('resalat', 'RESAIR', 28, '', [16], ['070'], ['504172']),
  bank('iranzamin', 'IRZAIR', 26, '', [16], ['069'], ['505785']),
  bank('mehriran', 'MEHRIR', 27, '', [18], ['060'], ['606373']),
  bank('', 'default', null, '', [16], [''], ['']),
];

/** The answer of every lookup that finds no bank: its `id` is null. */
export const DEFAULT_BANK = BANKS_INFO.at(-1)!;

/** The row of an IBAN, or of the three-digit bank code alone. */
export function rowByIban(iban: string | undefined) {
  const text = String(iban);
  const code = text.length > 3 ? text.replaceAll('IR', '').slice(2, 5) : text;
  return BANKS_INFO.find((row) => row.iban.some(({ number }) => number === code));
}

export const rowByPan = (pan: string) =>
  BANKS_INFO.find((row) => row.pan.some(({ number }) => number === pan.slice(0, 6)));
