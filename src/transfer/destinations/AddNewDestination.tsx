/*
 * Shows the entry for a card, deposit number or IBAN, with the result of the inquiry and the
 * switch for saving below it. The parts share one NewDestination and hold no values themselves:
 * the chips call its show method, and its kind decides which entry is drawn. A change of kind also
 * moves the focus and reads the clipboard again.
 */
import { observer } from 'mobx-react';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n } from '@/foundation';
import { Chips } from '@/kit/lists/Chips';
import { QorSwitch } from '@/kit/fields/QorSwitch';
import { QorText } from '@/kit/QorText';
import type { DestinationTypeNames } from '@/model/Enumerations';
import { AppState } from '@/native';
import { EdgeToEdge } from '@/kit/EdgeToEdge';
import { AddNewCard } from './AddNewCard';
import { AddNewDeposit } from './AddNewDeposit';
import { AddNewIban } from './AddNewIban';
import { InquiryResult } from './InquiryResult';
import type { NewDestination } from './NewDestination';

/**
 * Each component takes just the destination, so they can be swapped by kind; a new kind needs an
 * entry here and a tab below.
 */
const entries = { CARD: AddNewCard, DEPOSIT: AddNewDeposit, IBAN: AddNewIban };
const ids = TestIds.transferDestinationScreen.addNewDestinationModal.addNewDestination;

/** A card, deposit number or IBAN to enter, and whether to keep it. */
export const AddNewDestination = observer(function AddNewDestination({ destination }: { destination: NewDestination }) {
  const { card, deposit, iban } = i18n.general;
  const tabs: { key: DestinationTypeNames; title: string }[] = [
    { key: 'CARD', title: card },
    { key: 'DEPOSIT', title: deposit },
    { key: 'IBAN', title: iban },
  ];
  const { kind } = destination;
  const Entry = entries[kind];
  // Points to the wrapper, as the field inside changes with the kind. The first input found there
  // gets the focus, and if there is none, nothing happens.
  const entry = useRef<HTMLElement>(null);

  // One field is all there is, so the keyboard stays open. Phones allow that only during the tap.
  useLayoutEffect(() => entry.current?.querySelector('input')?.focus({ preventScroll: true }), [kind]);

  // Reads the clipboard at the start, after a change of kind and whenever the app becomes active
  // again, since a number may have been copied in another app. The cleanup keeps old listeners
  // from adding up.
  useEffect(() => {
    void destination.readClipboard();
    const returns = AppState.addListener((state) => state === 'active' && void destination.readClipboard());
    return () => returns.remove();
  }, [destination, kind]);

  return (
    <View testID={ids.chips.id} style={styles.body}>
      <EdgeToEdge>
        <Chips items={tabs} activeKey={kind} onTabChange={({ key }) => destination.show(key)} />
      </EdgeToEdge>
      <View ref={entry as never}>
        <Entry destination={destination} />
      </View>
      <InquiryResult destination={destination} />
      <SaveToList destination={destination} />
    </View>
  );
});

/**
 * The whole row is one switch. The inner one is readonly and hidden from screen readers, which
 * would otherwise meet two.
 */
const SaveToList = observer(function SaveToList({ destination }: { destination: NewDestination }) {
  const { saveAsContact, state } = destination;
  // Saving can be switched only while the state is 'found'; in other states the row still shows
  // the current choice.
  const disabled = state !== 'found';
  return (
    <Pressable
      role="switch"
      aria-checked={saveAsContact}
      disabled={disabled}
      onPress={() => (destination.saveAsContact = !saveAsContact)}
      testID={ids.addNewCard.saveOnContact.id}
      style={styles.save}
    >
      <QorText>{i18n.transferScreen.saveAsContact}</QorText>
      <View aria-hidden>
        <QorSwitch readonly isOn={saveAsContact} disabled={disabled} />
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal },
  save: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 50,
  },
});
