import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { type ButtonSpec, Const, Icons, TestIds, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { type ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import { Favorites } from '@/model/Favorites';
import { NothingTaken } from '@/payment/NothingTaken';
import { OutcomeUnknownCard } from '@/payment/OutcomeUnknownCard';
import { Navigation } from '@/native';
import { forgetCode } from '@/payment/paymentCode';
import { BaseScreen, type ScreenProps, ScreenView } from '@/shell';
import { FavoriteDetails } from './FavoriteDetails';
import { PreviewSharedState } from './PreviewSharedState';
import { SourceDestinationAmountView } from './SourceDestinationAmountView';
import { TransferTypePicker } from './TransferTypePicker';
import { sendOrder, tellOutcome } from './sendOrder';
import { showPaymentModal } from './showPaymentModal';

export interface PreviewProps {
  type: 'TRANSFER';
  amount: Amount;
  /** The support assistant may not name one. Then nothing can be sent. */
  source?: MyselfContactInfo;
  destination: ContactInfo;
  favoriteId?: number;
  /** Called with the amount that was sent: the person may have changed it. */
  updateSorvanikPayment?: (amount: Amount) => void;
  /** The screen to return to from the receipt. */
  rootComponentId?: string;
}

/** Shows a transfer before it is sent: both parties, the amount, and the ways in which the money can go. */
export const PreviewConfirmScreen = observer(
  class PreviewConfirmScreen extends BaseScreen<PreviewProps> {
    preview: PreviewSharedState;

    constructor(props: PreviewProps & ScreenProps) {
      super(props);
      this.preview = new PreviewSharedState(
        props.source ?? new MyselfContactInfo(),
        props.destination,
        props.amount,
        Favorites.getItemById(props.favoriteId),
      );
      this.payment = this.preview.payment;
    }

    override componentDidMount() {
      this.preview.load();
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      // The countdown of a ticket ends with the payment that it was for.
      void forgetCode();
    }

    /** A saved transfer with nothing left to fill in is sent without the payment sheet. */
    async _onContinuePress() {
      const { preview } = this;
      const order = preview.savedOrder;
      if (!order) {
        showPaymentModal(preview, this.props);
        return;
      }
      const outcome = await sendOrder(preview, order);
      if (outcome) tellOutcome(preview, order, this.props, outcome);
    }

    override onBackPress() {
      const { rootComponentId } = this.props;
      if (!this.preview.payment.isSettled) super.onBackPress();
      // The screens below still show the balance of before, or are ready to pay once more: go past them.
      else if (rootComponentId) Navigation.popTo(rootComponentId).catch(() => this.navigatePop(true));
      else this.navigatePop(true);
    }

    get footerButton(): Omit<ButtonSpec, 'onPress'> & { onPress: () => void } {
      const testID = TestIds.transferConfirmScreen.continueBtn.id;
      if (this.preview.isStuck) {
        return { text: i18n.general.return, type: 'secondary', testID, onPress: () => this.onBackPress() };
      }
      const { isBusy } = this.preview;
      return {
        text: isBusy ? i18n.status.IN_PROGRESS : i18n.transferScreen.confirmAndContinue,
        ...(!isBusy && { endIcon: Icons.continue }),
        disabled: isBusy,
        testID,
        onPress: () => void this._onContinuePress(),
      };
    }

    override render() {
      return (
        <ScreenView
          title={i18n.transferScreen.confirmData}
          payment={this.payment}
          testId={TestIds.transferConfirmScreen.id}
          footerButtons={[this.footerButton]}
        >
          <ScrollView
            testID={TestIds.transferConfirmScreen.scrollView.id}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.content}
          >
            <SourceDestinationAmountView preview={this.preview} />
            {this.renderOutcome()}
            <FavoriteDetails preview={this.preview} />
            {!this.preview.payment.isSettled && <TransferTypePicker preview={this.preview} />}
          </ScrollView>
        </ScreenView>
      );
    }

    /** What has become of the last try, once its sheet is closed. */
    renderOutcome() {
      const { payment, paymentLoading, problem, sourceInWords, savedOrder } = this.preview;
      if (payment.state === 'unknown') return <OutcomeUnknownCard account={sourceInWords} />;
      // What is wrong with a field is told in the payment sheet, if there is one.
      const isRefused = problem?.isRefusal && (!problem.field || savedOrder) && !paymentLoading;
      return isRefused && <NothingTaken reason={problem.text} />;
    }
  },
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 } });
