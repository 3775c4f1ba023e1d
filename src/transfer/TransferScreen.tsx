/*
 * Collects a destination and an amount, checks them and leads on to the preview. The two fields
 * keep their own values, and the screen reaches them through refs: it reads them when the person
 * continues and clears them when the matching event arrives. After the checks, control passes to
 * chooseSource, whose callback opens the preview with everything chosen. The listeners live
 * exactly as long as the screen.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Const, Icons, Images, TestIds, i18n } from '@/foundation';
import { AmountInput } from '@/kit/fields/AmountInput';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { Keyboard, type Subscription } from '@/native';
import { BaseScreen, type ScreenProps, ScreenView, Screens, navigateTo } from '@/shell';
import { requireBank } from '@/accounts/requireBank';
import { chooseSource } from '@/accounts/sources/chooseSource';
import { DestinationPicker } from './destinations/DestinationPicker';
import type { PreviewProps } from './preview/PreviewConfirmScreen';
import { FavoriteTransactionsWidget } from './favorites/FavoriteTransactionsWidget';
import { amountProblem } from './amountProblem';

const ids = TestIds.transferScreen;

/** Where a transfer begins: who receives, and how much. */
export const TransferScreen = observer(
  class TransferScreen extends BaseScreen {
    /**
     * These refs are empty until the first render has mounted the fields, so code that can run at
     * another time uses ?. on them.
     */
    scroll = createRef<ScrollViewInstance>();
    destination = createRef<InstanceType<typeof DestinationPicker>>();
    amount = createRef<InstanceType<typeof AmountInput>>();
    /**
     * Holds what componentWillUnmount has to remove; a new listener belongs in this list.
     */
    events: Subscription[];

    constructor(props: ScreenProps) {
      super(props);
      // Class fields are set right after super(), so _clearInputs already exists when it is handed
      // over here.
      this.events = [
        Const.eventEmitter.addListener(Const.eventEmitterListeners.clearTransferScreenInputs, this._clearInputs),
        // The fields are at the bottom, and must stay visible above the keyboard.
        Keyboard.addListener('keyboardDidShow', () => this.scroll.current?.scrollToEnd()),
      ];
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      // Without this, the emitter and the keyboard would keep calling into a screen that is gone.
      for (const event of this.events) event.remove();
    }

    /**
     * An arrow function, because the emitter calls it without the screen as its this.
     */
    _clearInputs = () => {
      this.destination.current?.setSelectedDestination(null);
      this.amount.current?.clear();
    };

    /**
     * Reads both fields first, then checks, and shows both errors before it stops, so a person who
     * left everything empty sees what is missing in one go.
     */
    _next = () => {
      Keyboard.dismiss();
      const destination = this.destination.current!.getSelectedDestination();
      const amount = this.amount.current!.getAmount();
      // When requireBank returns false, nothing below runs and no field shows an error. It gets
      // _next itself as its callback, and a repeated call reads the fields afresh.
      if (!requireBank(this._next)) return;
      const problem = amountProblem(amount);
      const { emptyAmount, maxAmount } = ids.validation;
      // amountProblem has two reasons, and the value tells them apart for the test id: 0 or
      // nothing means emptyAmount, any other value was above the maximum.
      if (problem) this.amount.current!.showError(problem, (amount.value ? maxAmount : emptyAmount).id);
      if (!destination) this.destination.current!.showError(i18n.transferScreen.destinationRequired);
      if (!destination || problem) return;
      chooseSource({
        operation: 'TRANSFER',
        destination,
        amount,
        hasSmartSource: true,
        // destination and amount are the ones checked above, so the preview shows them even if the
        // fields are cleared meanwhile.
        onSelectSource(source) {
          const props: PreviewProps = { type: 'TRANSFER', amount, source, destination };
          navigateTo({ screen: Screens.preview, props });
        },
      });
    };

    override render() {
      return (
        <ScreenView
          title={i18n.bottomTabs.transfer}
          testId={ids.id}
          footerButtons={[
            {
              text: i18n.general.continue,
              endIcon: Icons.continue,
              onPress: this._next,
              testID: ids.scrollView.continueButton.id,
            },
          ]}
        >
          <ScrollView ref={this.scroll} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
            <View style={styles.top}>
              <QorImage svg={Images.transfer} style={styles.picture} />
            </View>
            <FavoriteTransactionsWidget />
            <View style={styles.form}>
              <QorText fontWeight="semiBold">{i18n.bottomTabs.transfer}</QorText>
              <QorText fontWeight="light" isSecondary style={styles.hint}>
                {i18n.transferScreen.destinationAndAmountHint}
              </QorText>
              <DestinationPicker
                ref={this.destination}
                placeholder={i18n.transferScreen.chooseDestination}
                onPress={requireBank}
                shouldCheckHasBanks
              />
              <View style={styles.amount}>
                <AmountInput ref={this.amount} testIdCollection={ids.scrollView.amountInput} />
              </View>
            </View>
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  // The picture leaves room for the fields on a small phone.
  top: { flexGrow: 1, flexBasis: 100, alignItems: 'center', justifyContent: 'center' },
  picture: { width: '50%', flexGrow: 1, flexBasis: 0, maxHeight: Const.screenWidth / 2 },
  form: { marginHorizontal: Const.screenPaddingHorizontal },
  hint: { marginBottom: 15 },
  amount: { marginTop: 15 },
});
