/*
 * Opens the sheets in which a filter is picked: two date fields, a text field, or a list of
 * choices for options and banks. The days and the text are kept in local variables of the call
 * while the sheet is open, and a press on its button passes them to `onChoose`. The lists leave
 * this to `showChoices`. None of these functions returns the result, so a caller gets it through
 * its callback.
 */
import { StyleSheet, View } from 'react-native';
import { Metrics, type Sheet, i18n, showModal, showNotification } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { Bank } from '@/model/Bank';
import { BankPicture } from '../BankPicture';
import { QorText } from '../QorText';
import { QorDatePicker } from '../fields/QorDatePicker';
import { QorTextInput } from '../fields/QorTextInput';
import { showChoices } from '../fields/showChoices';
import type { DayRange, FilterOption } from './ActiveFilters';

// What is picked in a sheet counts only once it closes by its button or by a choice. It is then handed over.

/** Chooses a first and a last day. `problemWith` says why a range is refused, and the sheet stays. */
export function chooseDays(
  title: string,
  range: DayRange,
  problemWith: (range: DayRange) => string | undefined,
  onChoose: (range: DayRange) => void,
) {
  // The check waits for the button, so a range may be reversed for a while, as when the first day
  // is moved past the last before the last is changed too. A refused range keeps what was picked,
  // ready to be corrected.
  const apply = (sheet: Sheet) => {
    const problem = problemWith(range);
    if (problem) showNotification('error', problem);
    else sheet.close(() => onChoose(range));
  };
  showModal({
    title,
    innerView(sheet) {
      const change = (changes: Partial<DayRange>) => {
        // A new object is made for each pick, so the range that the caller passed in isn't
        // altered. `range` is a plain variable that React doesn't watch, hence the forced update.
        range = { ...range, ...changes };
        sheet.forceUpdate();
      };
      return (
        <View style={styles.body}>
          <QorDatePicker
            value={range.from}
            placeholder={i18n.general.fromDate}
            yearsCount={4}
            onChangeText={(from) => change({ from })}
          />
          <QorDatePicker
            value={range.to}
            placeholder={i18n.general.toDate}
            yearsCount={4}
            onChangeText={(to) => change({ to })}
          />
        </View>
      );
    },
    buttons: [{ text: i18n.general.filterButton, onPress: apply }],
  });
}

/**
 * Asks for a text, starting with the present one. The key that submits on the keyboard does the
 * same as the button.
 */
export function typeText(
  title: string,
  { text, placeholder, isNumber }: { text: string; placeholder: string; isNumber?: boolean },
  onChoose: (text: string) => void,
) {
  let typed = text;
  // Spaces at the ends are dropped here and not while typing, where a space between two words must
  // be possible. A text of spaces alone is handed over as an empty one.
  const apply = (sheet: Sheet) => void sheet.close(() => onChoose(typed.trim()));
  showModal({
    title,
    isForTyping: true,
    innerView: (sheet) => (
      <View style={styles.body}>
        <QorTextInput
          value={typed}
          placeholder={placeholder}
          isNumber={isNumber ?? false}
          inputDirection="right"
          onChangeText={(next) => {
            // The field shows `typed`, so it has to be stored before the update draws the field
            // again.
            typed = next;
            sheet.forceUpdate();
          }}
          onSubmitEditing={() => apply(sheet)}
        />
      </View>
    ),
    buttons: [{ text: i18n.general.filterButton, onPress: apply }],
  });
}

export const chooseOption = (
  title: string,
  options: FilterOption[],
  chosen: FilterOption | undefined,
  onChoose: (option: FilterOption) => void,
) =>
  showChoices({
    title,
    items: options,
    // Options are told apart by `label`, while the person reads `value`. Two options with the same
    // label would share a key.
    keyOf: ({ label }) => label,
    chosen,
    renderItem: ({ value }) => <QorText>{value}</QorText>,
    onChoose,
  });

/** The person's own banks come first. Payments can also have been made from one that was removed since. */
export const chooseBank = (title: string, chosen: Bank | undefined, onChoose: (bank: Bank) => void) =>
  showChoices({
    title,
    items: [...Banks.getBanks({ active: true, added: true }), ...Banks.getBanks({ active: true, added: false })],
    // Banks are compared by id, so the chosen one needn't be the same object as the one in the
    // list.
    keyOf: ({ id }) => id,
    chosen,
    renderItem: ({ swiftCode, name }) => (
      <View style={styles.bank}>
        <BankPicture swiftCode={swiftCode} style={styles.logo} />
        <QorText>{name}</QorText>
      </View>
    ),
    onChoose,
  });

const styles = StyleSheet.create({
  body: { marginHorizontal: Metrics.padding.screen.horizontal },
  bank: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  logo: { width: 30, height: 30 },
});
