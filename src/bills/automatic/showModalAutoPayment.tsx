/*
 * Collects the day, limit and source of a bill's automatic payment in a sheet and saves them. One
 * `AutoPayment` is the draft that the inner view reads and changes, and the bill stays untouched
 * until `save` hands the draft to `Bills`. Choosing a source leaves the sheet, and the way back
 * opens a new one on the same draft.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, type Sheet, TestIds, getTheme, i18n, showModal, showNotification } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { AmountInput } from '@/kit/fields/AmountInput';
import { IconButton } from '@/kit/IconButton';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { FIELD_HEIGHT } from '@/kit/sizes';
import { SourcePicker } from '@/accounts/sources/SourcePicker';
import { leaveSheet } from '@/shell';
import { BillHeader } from '../BillHeader';
import type { SavedBill } from '../SavedBill';
import { AutoPayment } from './AutoPayment';
import { showDatePickerModal } from './DatePickerModal';

const { notifSuccess, modalActive: ids } = TestIds.bills.savedBillScreens.list.switchButton;

/** The sheet in which a person lets a bill be paid automatically, or changes how. */
export const showModalAutoPayment = (bill: SavedBill) => showSettings(new AutoPayment(bill));

/**
 * Takes the draft and not the bill, so the sheet can be opened again with what was already
 * entered. A new `AutoPayment` would start from the saved values and lose it.
 */
function showSettings(payment: AutoPayment) {
  // Read once on opening, so title, buttons and success text still agree after saving has switched
  // the bill on.
  const { autoPaymentEnabled: isOn } = payment.bill;
  const save = (sheet: Sheet) => {
    // `AutoPayment.save` takes for granted that there is a source, so this check has to come
    // first. The sheet stays open for choosing one.
    if (!payment.source) return showNotification('error', i18n.bill.depositIsRequired);
    // `save` can be passed without its object because `AutoPayment` binds its methods. A limit of
    // 0 becomes undefined there and null in the request, meaning none, while 500,000 is sent as it
    // is.
    void runInSheet(sheet, payment.save, {
      success: isOn ? i18n.bill.editSuccessfully : i18n.bill.autoPaymentActivationSuccess,
      successId: notifSuccess.id,
    });
  };
  const saveButton = { text: isOn ? i18n.general.edit : i18n.general.activate, testID: ids.button.id, onPress: save };
  const leaveButton = {
    text: i18n.general.return,
    type: 'secondary' as const,
    // Closing is enough to cancel, since the changes are only in the draft.
    onPress: (sheet: Sheet) => sheet.close(),
  };
  showModal({
    title: isOn ? i18n.bill.editAutoPayment : i18n.bill.activeAutoPayment,
    innerView: (sheet) => (
      <AutoPaymentInnerViewModal
        payment={payment}
        onChooseSource={() => leaveSheet(sheet, () => showSettings(payment))}
      />
    ),
    buttons: isOn ? [saveButton, leaveButton] : [saveButton],
  });
}

/**
 * Has to be an observer: the day is changed in the draft by another sheet while the props stay the
 * same, and the row would otherwise go on showing the old one.
 */
const AutoPaymentInnerViewModal = observer(function AutoPaymentInnerViewModal({
  payment,
  onChooseSource,
}: {
  payment: AutoPayment;
  onChooseSource: () => void;
}) {
  // `day` can be tested for truth below, as `SavedBill` has turned 0 and -1 into undefined. So 5
  // is shown as "5" with `everyMonth` after it, and undefined as `evenBillIssued`.
  const { bill, day, maxAmount, source } = payment;
  const { autoPayDay, evenBillIssued, everyMonth, choosDestination } = i18n.bill;
  return (
    <View testID={ids.id} style={styles.body}>
      <BillHeader bill={bill} debt={undefined} />
      <QorView
        bgColor="surface"
        brColor="level5"
        aria-haspopup="dialog"
        activeOpacity={0.7}
        onPress={() => showDatePickerModal(payment)}
        style={styles.day}
      >
        <QorText isSecondary>{autoPayDay}</QorText>
        <QorText fontWeight="semiBold" style={styles.value}>
          {day ? `${day} ${everyMonth}` : evenBillIssued}
        </QorText>
        <QorIcon icon={Icons.calendar} size={24} color={getTheme().general.primary} />
      </QorView>
      <SourcePicker
        selectedContact={source}
        onSetSelectedContact={payment.chooseSource}
        onPress={onChooseSource}
        from="autoPayment"
        operation="BILL_PAYMENT"
        screenTitle={i18n.transferScreen.chooseSource}
        placeholder={choosDestination}
        testIds={ids.sourcePicker}
        bgColor="transparent"
      />
      <View style={styles.ceiling}>
        <View style={styles.amount}>
          <AmountInput
            initialValue={new Amount(maxAmount)}
            onChangeInput={payment.setMaxAmount}
            name={i18n.bill.maxAutoPaymentAmount}
          />
        </View>
        <IconButton
          icon={Icons.info}
          label={i18n.bill.maxAutoPaymentAmountHint}
          onPress={() => showNotification('info', i18n.bill.maxAutoPaymentAmountHint)}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal, gap: 14 },
  day: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: FIELD_HEIGHT,
    paddingHorizontal: Metrics.padding.input.horizontal,
    borderRadius: Metrics.radius.S,
  },
  value: { flex: 1 },
  ceiling: { flexDirection: 'row', alignItems: 'flex-start' },
  amount: { flex: 1 },
});
