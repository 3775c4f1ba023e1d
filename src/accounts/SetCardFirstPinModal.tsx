/*
 * Leads through two steps in one sheet: the CVV2 first, then the PIN and its repetition. `isAtPin`
 * selects the step, and `go` changes it together with the title. The typed values live in the
 * inner component above both steps, so they are still there after going back. The first step
 * checks only the length of the CVV2; it goes to the bank together with the PIN when `submit`
 * calls `setFirstPin`.
 */
import { observer } from 'mobx-react';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, type Sheet, StringUtils, i18n, showModal, showNotification } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { NumberText } from '@/kit/NumberText';
import { QorButton } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { Bank, Card } from '@/model/Bank';
import { ExceptionKeys } from '@/services';
import { setFirstPin, textOfRefusal } from './firstPin';

/**
 * The fewest digits that let the person continue. The field has its upper limit from
 * `Const.maxCVV2Length`.
 */
const minCVV2Length = 3;
/**
 * Both the most that the PIN fields take and the least that the confirm button asks for, so a PIN
 * that is sent has exactly this length.
 */
const pinLength = 4;

/** Lets the holder choose the first PIN of a new card. `update` is called once it has one. */
export const SetCardFirstPinModal = (bank: Bank, card: Card, update?: () => void) =>
  showModal({
    title: i18n.bankDetailScreen.enableCard,
    // The inner view needs the sheet to change its title between the steps and to run the request
    // in it.
    innerView: (sheet) => <SetCardFirstPinInnerView bank={bank} card={card} sheet={sheet} update={update} />,
  });

/** First what is printed on the card proves that the person holds it, then they choose the PIN. */
const SetCardFirstPinInnerView = observer(function SetCardFirstPinInnerView({
  bank,
  card,
  sheet,
  update,
}: {
  bank: Bank;
  card: Card;
  sheet: Sheet;
  update: (() => void) | undefined;
}) {
  const [isAtPin, setAtPin] = useState(false);
  const [cvv2, setCvv2] = useState('');
  const [pin, setPin] = useState('');
  const [repeated, setRepeated] = useState('');
  const firstField = useRef<InstanceType<typeof QorTextInput>>(null);
  const repetition = useRef<InstanceType<typeof QorTextInput>>(null);
  const texts = i18n.bankDetailScreen;
  // The PIN field is mounted only by the render that follows `setAtPin(true)`. In `go` the ref
  // would still be empty, so the focus has to wait for this effect.
  useEffect(() => {
    if (isAtPin) firstField.current?.focus();
  }, [isAtPin]);
  const go = (toPin: boolean) => {
    setAtPin(toPin);
    sheet.setTitle(toPin ? texts.setFirstPinTitle : texts.enableCard);
  };

  // The button looks at the shorter of the two texts: four and three digits give 3, which is below
  // `pinLength` and keeps it disabled. So both are complete when this runs.
  const submit = () => {
    // A mismatch such as 1234 and 1243 ends here before any request, and both texts stay in their
    // fields.
    if (pin !== repeated) {
      showNotification('warning', texts.pinNotMatch);
      return;
    }
    // `update` runs only after `setFirstPin` has succeeded, as a failure skips the `then` and
    // reaches `textOf`.
    void runInSheet(sheet, () => setFirstPin(bank, card, { pin, cvv2 }).then(update), {
      success: texts.setFirstCardSuccess,
      // The card is passed along because the same refusal gets another text if an earlier try for
      // this card was left without an answer.
      textOf: (failure) => textOfRefusal(card, failure),
      finalCode: ExceptionKeys.InvalidCardStatusException,
    });
  };

  // Both steps have a text field at the same place in the same `View`. Their different keys make
  // React mount a new one, where it would otherwise reuse the CVV2 field for the PIN.
  if (!isAtPin) {
    return (
      <View style={styles.body}>
        <CardView radius={Metrics.radius.M} marginBottom={0} style={styles.card}>
          <BankLogo swiftCode={bank.swiftCode} />
          <View style={styles.number}>
            <QorText>{`${i18n.general.bank} ${bank.name}`}</QorText>
            <NumberText>{StringUtils.formatValue(StringUtils.cardMaskNumber(card.pan), Const.panFormat)}</NumberText>
          </View>
        </CardView>
        <QorTextInput
          key="cvv2"
          isNumber
          isSecure
          value={cvv2}
          maxLength={Const.maxCVV2Length}
          startIcon={Icons.card}
          placeholder={texts.cvv2}
          onChangeText={setCvv2}
        />
        <QorButton text={i18n.general.continue} disabled={cvv2.length < minCVV2Length} onPress={() => go(true)} />
      </View>
    );
  }
  const field = { isNumber: true, isSecure: true, maxLength: pinLength, startIcon: Icons.password };
  return (
    <View style={styles.body}>
      <QorText style={styles.centred}>{texts.enterFirstPin}</QorText>
      <QorTextInput
        {...field}
        key="pin"
        ref={firstField}
        value={pin}
        placeholder={texts.enterFirstPinCard}
        onChangeText={(text) => {
          setPin(text);
          // The focus moves on with the fourth digit: it stays after 123 and jumps to the
          // repetition at 1234.
          if (text.length === pinLength) repetition.current?.focus();
        }}
      />
      <QorTextInput
        {...field}
        ref={repetition}
        value={repeated}
        placeholder={texts.repeatFirstPinCard}
        onChangeText={setRepeated}
      />
      <View style={styles.buttons}>
        <View style={styles.button}>
          <QorButton
            text={i18n.general.confirm}
            disabled={Math.min(pin.length, repeated.length) < pinLength}
            onPress={submit}
          />
        </View>
        <View style={styles.button}>
          <QorButton type="secondary" text={i18n.general.return} onPress={() => go(false)} />
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal, paddingBottom: 10, gap: 15 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  number: { flex: 1, gap: 4 },
  centred: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
});
