import { observer } from 'mobx-react';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons, TestIds, i18n, showNotification } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import type { NewDestination } from './NewDestination';

const ids = TestIds.transferDestinationScreen.addNewDestinationModal.addNewDestination.addNewDeposit;

/** The fields for the parts of a deposit number, in the order in which the bank prints them. */
export const DepositInput = observer(function DepositInput({ destination }: { destination: NewDestination }) {
  const fields = useRef<(InstanceType<typeof QorTextInput> | null)[]>([]);
  const { depositNumberParts } = destination.depositFormat;
  const last = depositNumberParts.length - 1;
  const texts = i18n.transferScreen.number;

  const change = (index: number, text: string) => {
    const { maxLength } = depositNumberParts[index]!;
    const before = destination.parts[index] ?? '';
    const isTyped = text.length <= before.length + 1;
    // The part can hold more than this from another bank, whose parts are longer: then it must be possible to shorten it.
    const fits = text.length <= maxLength || text.length < before.length;
    if (/^\d*$/.test(text) && fits) {
      destination.changePart(index, text);
      if (!text) fields.current[index - 1]?.focus();
      if (text.length === maxLength) fields.current[index + 1]?.focus();
      if (index < last || destination.isDepositComplete) return;
    } else if (isTyped) {
      // A separator moves on to the next part, unless that has just happened because the last part was full.
      if (before && /[_. -]$/.test(text)) fields.current[index + 1]?.focus();
      return;
    } else if (destination.pasteDeposit(text)) return;
    showNotification('error', i18n.exceptions.enterDepositNumberProperly);
  };

  return (
    <View style={styles.parts}>
      {depositNumberParts.map(({ maxLength }, index) => (
        <View key={index} style={[styles.part, { flexGrow: maxLength }]}>
          <QorTextInput
            ref={(field) => void (fields.current[index] = field)}
            isNumber
            securityCheck={false}
            value={destination.parts[index] ?? ''}
            onChangeText={(text) => change(index, text)}
            testID={`${ids.input.id}_${index}`}
            {...(last
              ? { inputDirection: 'center', cleanable: false, accessibilityLabel: `${texts.DEPOSIT} ${index + 1}` }
              : { startIcon: Icons.deposit, placeholder: texts.DEPOSIT })}
          />
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  parts: { flexDirection: 'row-reverse', gap: 5 },
  // Of what the edges of the fields leave, each part gets as much as it has digits.
  part: { flexBasis: 22, minWidth: 30 },
});
