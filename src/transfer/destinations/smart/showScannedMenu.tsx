/*
 * Opens a menu for one scanned number, from which it is either removed from the list or corrected
 * in a second sheet. The typed digits live in an observable box that the input and the confirm
 * button share, and the list is changed only once their length is right.
 */
import { observable } from 'mobx';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, ModalTypes, type Sheet, getTheme, i18n, showModal, showNotification } from '@/foundation';
import { CardInput } from '@/kit/fields/CardInput';
import { IbanInput } from '@/kit/fields/IbanInput';
import { digitsOf } from '@/kit/fields/typedNumber';
import type { ScannedDestination, ScannedDestinations } from './ScannedDestinations';

/** What can be done with a number that was found in a picture. */
export function showScannedMenu(item: ScannedDestination, list: ScannedDestinations) {
  const { text } = getTheme();
  showModal({
    title: item.contact.title || item.contact.value,
    showHeader: false,
    type: ModalTypes.List,
    listData: [
      {
        icon: Icons.deleteOutline,
        title: i18n.general.remove,
        color: text.error,
        onPress: () => list.remove(item),
      },
      { icon: Icons.linerEdit, title: i18n.general.edit, onPress: () => showCorrection(item, list) },
    ],
  });
}

function showCorrection(item: ScannedDestination, list: ScannedDestinations) {
  const { addSmartTypeTitle, invalidNewDestination } = i18n.transferScreen;
  const isCard = item.type === 'CARD';
  // The box holds the number without its IR prefix, which is put back for an IBAN on confirming.
  const digits = observable.box(digitsOf(item.contact.value ?? ''));

  const confirm = (sheet: Sheet) => {
    const number = digits.get();
    // Returning before the sheet is closed leaves the typed digits there to be completed.
    if (number.length !== (isCard ? Const.maxCardLength : Const.maxIbanLength)) {
      showNotification('error', invalidNewDestination);
      return;
    }
    sheet.close();
    // A number that another item already has removes this item instead. Confirming an unchanged
    // number still makes a new item, so its owner is looked up again.
    list.correct(item, isCard ? number : `IR${number}`);
  };

  const Input = isCard ? CardInput : IbanInput;
  // Created once per sheet and outside innerView, since a component made during rendering would be
  // a new type each time and the input would be mounted afresh.
  const Field = observer(() => <Input digits={digits.get()} onChange={(changed) => digits.set(changed)} />);

  showModal({
    title: `${i18n.general.edit} ${isCard ? addSmartTypeTitle.cardList : addSmartTypeTitle.ibanList}`,
    innerView: () => (
      <View style={styles.body}>
        <Field />
      </View>
    ),
    buttons: [
      { text: i18n.general.confirm, onPress: confirm },
      { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal } });
