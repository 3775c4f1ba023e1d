/*
 * Asks for the bank before the deposit number. The number's fields are mounted only once
 * chosenBank is set, because DepositInput lays them out by the depositFormat of the destination.
 */
import { observer } from 'mobx-react';
import { View } from 'react-native';
import { BankListModal } from '@/banks';
import { i18n } from '@/foundation';
import { DepositInput } from './DepositInput';
import type { NewDestination } from './NewDestination';

export const AddNewDeposit = observer(function AddNewDeposit({ destination }: { destination: NewDestination }) {
  return (
    <View>
      <BankListModal
        showComboBox
        mode="all"
        title={i18n.transferScreen.chooseBank}
        chosen={destination.chosenBank}
        onItemPress={destination.chooseBank}
      />
      {destination.chosenBank && <DepositInput destination={destination} />}
    </View>
  );
});
