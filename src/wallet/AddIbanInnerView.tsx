import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, type Sheet, i18n, showModal, showNotification } from '@/foundation';
import { IbanInput } from '@/kit/fields/IbanInput';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { WithdrawDestination } from '@/services';
import type { WithdrawDestinations } from './WithdrawDestinations';

const titleLength = 30;

/** The fields of a new IBAN. */
class AddIbanInnerView extends Component<object, { title: string; digits: string }> {
  override state = { title: '', digits: '' };

  /** Undefined as long as the IBAN isn't complete. */
  getDestination(): WithdrawDestination | undefined {
    const { title, digits } = this.state;
    return digits.length === Const.maxIbanLength ? { iban: `IR${digits}`, title: title.trim() } : undefined;
  }

  override render() {
    const { title, digits } = this.state;
    return (
      <View style={styles.body}>
        <QorTextInput
          value={title}
          maxLength={titleLength}
          placeholder={i18n.wallet.ibanScreen.titleAddNewIban}
          onChangeText={(text) => this.setState({ title: text })}
        />
        <IbanInput digits={digits} onChange={(changed) => this.setState({ digits: changed })} />
      </View>
    );
  }
}

/** The sheet in which a new IBAN is entered. Once it is saved, it is also chosen. */
export function showAddIban(destinations: WithdrawDestinations, onAdded: (destination: WithdrawDestination) => void) {
  const form = createRef<AddIbanInnerView>();
  const add = (sheet: Sheet) => {
    const destination = form.current!.getDestination();
    // If the sheet has been closed meanwhile, nothing follows: the person may be leaving the screen too.
    const goOn = () => form.current && onAdded(destination!);
    if (destination) void runInSheet(sheet, () => destinations.add(destination).then(goOn));
    else showNotification('error', i18n.exceptions.InvalidIbanException);
  };
  showModal({
    title: i18n.wallet.ibanScreen.addIban,
    isForTyping: true,
    innerView: () => <AddIbanInnerView ref={form} />,
    buttons: [{ text: i18n.general.confirm, onPress: add }],
  });
}

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal } });
