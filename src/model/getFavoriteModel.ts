import type { FavoriteDestination } from '@/services';
import type { ContactInfo } from './Contacts';
import type { FavoriteTransferBase } from './FavoriteTransfer';

const numbersOf = ({ type, value, bank }: ContactInfo) => ({
  pan: type === 'CARD' ? value : null,
  depositNumber: type === 'DEPOSIT' ? value : null,
  bankId: bank?.id ?? undefined,
});

type Transfer = Pick<FavoriteTransferBase, 'transferType' | 'reasonCode' | 'description'> & {
  source: ContactInfo;
  destination: ContactInfo;
  amount: number;
};

/** What is saved of a transfer to send it again. A source that is neither a card nor a deposit is left open. */
export const getFavoriteModel = ({
  source,
  destination,
  amount,
  transferType,
  reasonCode,
  description,
}: Transfer): FavoriteTransferBase => ({
  amount,
  transferType,
  source: {
    type: source.type === 'CARD' || source.type === 'DEPOSIT' ? source.type : undefined,
    ...numbersOf(source),
  },
  destination: {
    type: destination.type as FavoriteDestination['type'],
    ...numbersOf(destination),
    iban: destination.type === 'IBAN' ? destination.value : null,
  },
  ...(reasonCode !== undefined && { reasonCode: String(reasonCode) }),
  ...(description && { description }),
});
