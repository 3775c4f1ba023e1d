import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { SingleSelect } from '@/kit/fields/SingleSelect';
import type { BillType } from '@/services';
import type { NewBill } from './NewBill';
import { numberText } from '../names';

/** The fields that name a new bill. */
export const GetNewBillId = observer(function GetNewBillId({
  newBill,
  onSubmit,
}: {
  newBill: NewBill;
  onSubmit: () => void;
}) {
  const { kind, billType, hasPayId } = newBill;
  const isGas = kind.name === 'gas';
  return (
    <View style={styles.form}>
      {isGas && (
        <View style={styles.types}>
          <SingleSelect
            itemsPerRow={2}
            items={(kind.type as BillType[]).map((type) => ({
              type,
              title: numberText(type),
              selected: type === billType,
            }))}
            onSelectedChange={({ type }) => newBill.chooseType(type)}
          />
        </View>
      )}
      <QorTextInput
        isNumber
        placeholder={isGas ? numberText(billType) : i18n.bill[kind.inputRequiredName]}
        value={newBill.number}
        onChangeText={newBill.setNumber}
        staticSubText={newBill.numberProblem}
        onSubmitEditing={onSubmit}
        testID={TestIds.bills.savedBillScreens.addNewBill.input.id}
      />
      {hasPayId && (
        <QorTextInput
          isNumber
          placeholder={i18n.bill.payId}
          value={newBill.payId}
          onChangeText={newBill.setPayId}
          staticSubText={newBill.payIdProblem}
          onSubmitEditing={onSubmit}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  form: { paddingHorizontal: Const.screenPaddingHorizontal, paddingTop: 6 },
  types: { alignItems: 'center', marginBottom: 12 },
});
