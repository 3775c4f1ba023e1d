import { svgUri } from './svg';

const codes =
  'BEGNIR SABCIR SABCIB SRMBIR BSIRIR BKBPIR BOIMIR QUVBIR BKMNIR BKMTIR MELIIR BKPAIR PBIRIR CIYBIR SINAIR BTEJIR TATBIR SEPBIR TOSMIR IVBBIR KBIDIR KESHIR KHMIIR REFAIR TTBIIR EDBIIR MEHRIR RESAIR IRZAIR'.split(
    ' ',
  );

const mark = (code: string) => {
  const hue = [...code].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7) % 360;
  return svgUri(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><circle cx="24" cy="24" r="20" fill="hsl(${hue} 60% 45%)"/></svg>`,
  );
};

type Logos = Partial<Record<string, string>>;

const marks: Logos = Object.fromEntries([...codes, 'default'].map((code) => [code, mark(code)]));

/** The banks' marks by SWIFT code, without and with the bank's name. */
export const banksLogo: { withoutText: { light: Logos; dark: Logos }; withText: Logos } = {
  withoutText: { light: marks, dark: marks },
  withText: Object.fromEntries(
    [...codes.filter((code) => code !== 'SABCIB'), 'peloz', 'irankhodro'].map((code) => [code, mark(code)]),
  ),
};
