/*
 * Shows the number field of a new bill, with a choice between two types for gas and a second field
 * where a payment id is needed. It holds no state: input goes to the setters of `newBill`, and the
 * values and problems shown are read back from it.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, getTheme, i18n } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { SingleSelect } from '@/kit/fields/SingleSelect';
import type { BillType } from '@/services';
import type { NewBill } from './NewBill';
import { numberText } from '../names';

const ids = TestIds.bills.savedBillScreens.addNewBill;

/** The fields that name a new bill. */
export const GetNewBillId = observer(function GetNewBillId({
  newBill,
  onSubmit,
  onBarCodeClick,
}: {
  /**
   * Its setters are handed over as bare functions, so they have to work without being called on
   * the object.
   */
  newBill: NewBill;
  onSubmit: () => void;
  /** Reads a barcode, and gives its number to the field whose icon was pressed. */
  onBarCodeClick: (fill: (number: string) => void) => void;
}) {
  const { kind, billType, hasPayId } = newBill;
  const isGas = kind.name === 'gas';
  // Builds the icon button for one field. `fill` is that field's own setter, so a scanned payment
  // id cannot land in the number field.
  const scanner = (fill: (number: string) => void) => ({
    innerButtonWidth: 44,
    innerButton: {
      type: 'link' as const,
      startIcon: Icons.scanner,
      iconStartColor: getTheme().general.primary,
      accessibilityLabel: i18n.camera.barCode.scan,
      // `fill` takes a text only, so it must not be called when the scanner closes without a
      // number.
      onPress: () => onBarCodeClick(fill),
    },
  });
  // A number not yet entered is undefined and shown as an empty text, while `newBill` itself keeps
  // the difference, on which its messages depend.
  return (
    <View testID={ids.id} style={styles.form}>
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
        value={newBill.number ?? ''}
        onChangeText={newBill.setNumber}
        staticSubText={newBill.numberProblem}
        staticSubTextId={ids.notification.id}
        onSubmitEditing={onSubmit}
        testID={ids.input.id}
        {...scanner(newBill.setNumber)}
      />
      {hasPayId && (
        <QorTextInput
          isNumber
          placeholder={i18n.bill.payId}
          value={newBill.payId ?? ''}
          onChangeText={newBill.setPayId}
          staticSubText={newBill.payIdProblem}
          onSubmitEditing={onSubmit}
          {...scanner(newBill.setPayId)}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  form: { paddingHorizontal: Const.screenPaddingHorizontal, paddingTop: 6 },
  types: { alignItems: 'center', marginBottom: 12 },
});
