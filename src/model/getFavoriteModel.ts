import type { FavoriteDestinationDto, FavoriteSourceDto } from '@/services';
import type { ContactInfo } from './Contacts';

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
  source: { type: source.type as FavoriteSourceDto['type'], ...numbersOf(source) },
  destination: {
    type: destination.type as FavoriteDestinationDto['type'],
    ...numbersOf(destination),
    iban: destination.type === 'IBAN' ? destination.value : null,
  },
  amount,
});
