import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { type ButtonSpec, Const, Icons, TestIds, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { forgetCode } from '@/kit/fields/otpTimer';
import { type ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { PreviewConfirmScreenTypes } from '@/model/Enumerations';
import { Favorites } from '@/model/Favorites';
import { Navigation } from '@/native';
import { seeStatement } from '@/payment/showOutcomeUnknown';
import { BaseScreen, type ScreenProps, ScreenView } from '@/shell';
import { type PayingDeposit, payingDeposit } from '../send/TransferOrder';
import { PreviewSharedState } from './PreviewSharedState';
import { SharedProvider } from './SharedContext';
import { SourceDestinationAmountView } from './SourceDestinationAmountView';
import { TransferPreviewSpecificView } from './TransferPreviewSpecificView';
import { sendOrder } from './sendOrder';
import { showPaymentModal } from './showPaymentModal';

export interface PreviewProps {
  type: typeof PreviewConfirmScreenTypes.TRANSFER;
  amount: Amount;
  /** The support assistant may not name one. Then nothing can be sent. */
  source?: MyselfContactInfo;
  destination: ContactInfo;
  favoriteId?: number;
  /** Called before each try, with the deposit that will pay. The payment isn't sent if this fails. */
  beforePayment?: (from: PayingDeposit) => Promise<unknown>;
  /** Called after each try that has certainly moved no money. */
  onNotPaid?: () => void;
  /** Called with the amount that was sent: the person may have changed it. */
  updateSorvanikPayment?: (amount: Amount) => void;
  /** The screen to return to from the receipt. */
  rootComponentId?: string;
  hasEmptyNote?: boolean;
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
        props.beforePayment,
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
    _onContinuePress = () => {
      const { preview } = this;
      if (preview.savedOrder) void sendOrder(preview, preview.savedOrder, this.props);
      else showPaymentModal(preview, this.props);
    };

    override onBackPress() {
      const { rootComponentId } = this.props;
      if (!this.preview.payment.isSettled) super.onBackPress();
      // The screens below still show the balance of before, or are ready to pay once more: go past them.
      else if (rootComponentId) Navigation.popTo(rootComponentId).catch(() => this.navigatePop(true));
      else this.navigatePop(true);
    }

    get footerButton(): Omit<ButtonSpec, 'onPress'> & { onPress: () => void } {
      const testID = TestIds.transferConfirmScreen.continueBtn.id;
      const { isBusy, isStuck, payment, transferInfo } = this.preview;
      if (payment.state === 'unknown' && transferInfo) {
        return { ...seeStatement(payingDeposit({ transferInfo })), testID };
      }
      if (isStuck) {
        return { text: i18n.general.return, type: 'secondary', testID, onPress: () => this.onBackPress() };
      }
      return {
        text: isBusy ? i18n.status.IN_PROGRESS : i18n.transferScreen.confirmAndContinue,
        ...(!isBusy && { endIcon: Icons.continue }),
        disabled: isBusy,
        testID,
        onPress: this._onContinuePress,
      };
    }

    override render() {
      return (
        <ScreenView
          title={i18n.transferScreen.confirmData}
          // The payment sheet has a cover of its own.
          payment={this.preview.isSheetOpen ? undefined : this.payment}
          testId={TestIds.transferConfirmScreen.id}
          footerButtons={[this.footerButton]}
        >
          <ScrollView
            testID={TestIds.transferConfirmScreen.scrollView.id}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.content}
          >
            <SharedProvider value={this.preview}>
              <SourceDestinationAmountView />
              <TransferPreviewSpecificView hasEmptyNote={this.props.hasEmptyNote ?? true} />
            </SharedProvider>
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 } });
