import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, type Sheet, i18n, showModal, showNotification } from '@/foundation';
import { QorText } from '../QorText';
import { QorTextInput } from '../fields/QorTextInput';

interface Question {
  title: string;
  hint?: string;
  /** The name so far. */
  name?: string;
  placeholder: string;
  maxLength: number;
  /** Said if the field is empty. Without it, no name is also an answer. */
  missing?: string;
  button?: string;
  /** Shown below the field: what gets the name. */
  children?: ReactNode;
  testIds?: { sheet?: string; field?: string; button?: string; missing?: string };
  /** Gets the name without outer blanks. */
  onName: (name: string, sheet: Sheet) => unknown;
}

/** Opens a sheet in which the person types a name for something. */
export function askForName({
  title,
  hint,
  name = '',
  placeholder,
  maxLength,
  missing,
  button = i18n.general.save,
  children,
  testIds = {},
  onName,
}: Question) {
  const confirm = (sheet: Sheet) => {
    if (missing && !name.trim()) showNotification('error', missing, testIds.missing);
    else void onName(name.trim(), sheet);
  };
  showModal({
    title,
    isForTyping: true,
    testId: testIds.sheet,
    innerView: (sheet) => (
      <View style={styles.body}>
        {hint && (
          <QorText isSecondary numberOfLines={3} style={styles.hint}>
            {hint}
          </QorText>
        )}
        <QorTextInput
          value={name}
          maxLength={maxLength}
          placeholder={placeholder}
          onChangeText={(typed) => {
            name = typed;
            sheet.forceUpdate();
          }}
          testID={testIds.field}
        />
        {children}
      </View>
    ),
    buttons: [{ text: button, onPress: confirm, ...(testIds.button && { testID: testIds.button }) }],
  });
}

const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal, gap: 15 },
  hint: { textAlign: 'center' },
});
