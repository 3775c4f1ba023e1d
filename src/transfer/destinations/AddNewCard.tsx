import { observer } from 'mobx-react';
import { Const, Icons, StringUtils, TestIds, i18n } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import type { NewDestination } from './NewDestination';

const ids = TestIds.transferDestinationScreen.addNewDestinationModal.addNewDestination.addNewCard;

export const AddNewCard = observer(function AddNewCard({ destination }: { destination: NewDestination }) {
  return (
    <QorTextInput
      isNumber
      forceLTR
      startIcon={Icons.card}
      placeholder={i18n.transferScreen.number.CARD}
      value={StringUtils.formatValue(destination.digits, Const.panFormat)}
      onChangeText={destination.type}
      testID={ids.input.id}
    />
  );
});
