/*
 * Connects the IBAN field to the shared NewDestination: the digits come from it, and typing and
 * scanning both report to destination.type, so a scanned IBAN is treated just like a typed one.
 */
import { observer } from 'mobx-react';
import { TestIds } from '@/foundation';
import { IbanInput } from '@/kit/fields/IbanInput';
import { scanButton } from '@/kit/scanner/scanButton';
import type { NewDestination } from './NewDestination';

const ids = TestIds.transferDestinationScreen.addNewDestinationModal.addNewDestination.addNewIban;

export const AddNewIban = observer(function AddNewIban({ destination }: { destination: NewDestination }) {
  return (
    <IbanInput
      digits={destination.digits}
      onChange={destination.type}
      testID={ids.input.id}
      {...scanButton('IBAN', destination.type)}
    />
  );
});
