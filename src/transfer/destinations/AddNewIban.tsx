import { observer } from 'mobx-react';
import { Const, StringUtils, TestIds, i18n } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import type { NewDestination } from './NewDestination';

const ids = TestIds.transferDestinationScreen.addNewDestinationModal.addNewDestination.addNewIban;

export const AddNewIban = observer(function AddNewIban({ destination }: { destination: NewDestination }) {
  return (
    <QorTextInput
      isNumber
      forceLTR
      postFix="IR"
      placeholder={i18n.transferScreen.number.IBAN}
      value={StringUtils.formatValue(destination.digits, Const.ibanIRFormatTextInput)}
      onChangeText={destination.type}
      testID={ids.input.id}
    />
  );
});
