import { Const } from '@/foundation';

const { password, onlyPassword, code, onlyCode, secondCode, ticket } = Const.ticketPattern;
const markers = [password, onlyPassword, code, onlyCode, secondCode, ticket].map((marker) =>
  marker.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'),
);
const codeAfterMarker = new RegExp(`(?:${markers.join('|')})[ \\t]+(\\S+)`, 'i');

/** The one-time code in an SMS: the digits of the word behind the first marker. */
export function extractCode(text: string | null | undefined) {
  const word = text && codeAfterMarker.exec(text)?.[1];
  return word ? word.replace(/\D/g, '') : null;
}
