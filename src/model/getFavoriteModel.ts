import type { ContactInfo } from './Contacts';
import type { FavoriteDestination, FavoriteSource } from './FavoriteTransfer';

const numbersOf = ({ type, value, bank }: ContactInfo) => ({
  pan: type === 'CARD' ? value : null,
  depositNumber: type === 'DEPOSIT' ? value : null,
  bankId: bank?.id ?? undefined,
});

/** What is saved of a transfer to send it again. */
export const getFavoriteModel = ({
  source,
  destination,
  amount,
}: {
  source: ContactInfo;
  destination: ContactInfo;
  amount: number;
}) => ({
  source: { type: source.type as FavoriteSource['type'], ...numbersOf(source) },
  destination: {
    type: destination.type as FavoriteDestination['type'],
    ...numbersOf(destination),
    iban: destination.type === 'IBAN' ? destination.value : null,
  },
  amount,
});
