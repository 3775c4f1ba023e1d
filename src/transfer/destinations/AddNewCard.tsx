/*
 * Connects the card field to the shared NewDestination. Typed and scanned digits take the same
 * path through destination.type, while onOther goes to pasteIban; the component keeps no state of
 * its own.
 */
import { observer } from 'mobx-react';
import { TestIds } from '@/foundation';
import { CardInput } from '@/kit/fields/CardInput';
import { scanButton } from '@/kit/scanner/scanButton';
import type { NewDestination } from './NewDestination';

const ids = TestIds.transferDestinationScreen.addNewDestinationModal.addNewDestination.addNewCard;

export const AddNewCard = observer(function AddNewCard({ destination }: { destination: NewDestination }) {
  return (
    <CardInput
      digits={destination.digits}
      onChange={destination.type}
      onOther={destination.pasteIban}
      testID={ids.input.id}
      {...scanButton('CARD', destination.type)}
    />
  );
});
