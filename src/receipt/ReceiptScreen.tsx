/*
 * Shows a receipt with buttons to share it and, where the caller gives a function for it, to
 * repeat the transfer. The props supply everything that is drawn; the only state is whether a
 * repeat is running. Sharing builds the receipt anew from the same props instead of capturing the
 * screen. Closing goes back to the screen that the caller named, or else one step through
 * `navigatePop`.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { Const, Icons, Metrics, TestIds, getTheme, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { showShare } from '@/kit/share/QorShare';
import { downloadLine } from '@/kit/share/shareText';
import { Navigation } from '@/native';
import type { ReceiptProps } from '@/payment/openReceipt';
import { BaseScreen, ScreenView } from '@/shell';
import { AddToFavorite } from '@/transfer';
import { Receipt } from './Receipt';
import { textShare } from './textShare';

/** The one receipt of the app: every payment ends on it, and every report opens it. */
export const ReceiptScreen = observer(
  class ReceiptScreen extends BaseScreen<ReceiptProps, { isRepeating: boolean }> {
    override state = { isRepeating: false };
    /**
     * An object and not a plain boolean, since `repeat` hands it on: whoever holds it still sees
     * the change when the screen goes away during the wait.
     */
    isMountedRef = { current: false };

    override componentDidMount() {
      this.isMountedRef.current = true;
      // Sent at each mount, whichever way the receipt was opened.
      Const.eventEmitter.emit(Const.eventEmitterListeners.clearTransferScreenInputs);
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.isMountedRef.current = false;
    }

    /**
     * If the named screen can't be reached, the rejected `popTo` falls back to
     * `navigatePop(true)`. The close button of the top bar comes here too.
     */
    override onBackPress() {
      const { rootComponentId, isNavigatePop } = this.props;
      if (rootComponentId) Navigation.popTo(rootComponentId).catch(() => this.navigatePop(true));
      else this.navigatePop(isNavigatePop);
    }

    /**
     * The `!` holds because the button is there only when the function is given. The state is set
     * before the wait, so the disabled button keeps a second press from starting another transfer.
     * Afterwards the screen may be gone, hence the check before `setState`.
     */
    repeat = async () => {
      this.setState({ isRepeating: true });
      await this.props.repeatTransferTransaction!(this.isMountedRef);
      if (this.isMountedRef.current) this.setState({ isRepeating: false });
    };

    share() {
      showShare({
        // `balance` is among these props as well, but `Receipt` doesn't draw it. Anything added
        // there would also show up in shared images.
        imageContent: () => <Receipt {...this.props} isSharing />,
        imageTextContent: downloadLine,
        // A PDF is asked for only with a batch of at least one part; a missing or empty list gives
        // false.
        textContent: () => textShare(this.props),
        pdf: Boolean(this.props.bunchyReceipts?.length),
      });
    }

    override render() {
      const { isRepeating } = this.state;
      const { balance, repeatTransferTransaction, favoriteModel, favoriteId } = this.props;
      const share = {
        startIcon: Icons.share,
        text: i18n.share.share,
        type: 'secondary' as const,
        onPress: () => this.share(),
      };
      const repeat = {
        startIcon: Icons.refresh,
        text: isRepeating ? i18n.status.IN_PROGRESS : i18n.transaction.transferRepeat,
        disabled: isRepeating,
        type: 'secondary' as const,
        onPress: () => void this.repeat(),
      };
      return (
        <ScreenView
          hasPadding
          testId={TestIds.ReceiptScreen.id}
          testIdCollection={TestIds.ReceiptScreen}
          topBarNavigationType="close"
          topBarOnNavigationPress={() => this.onBackPress()}
          footerButtons={repeatTransferTransaction ? [share, repeat] : [share]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <Receipt {...this.props} />
            {/* What stands from here on is only on the screen, never in what is shared. */}
            {balance !== undefined && balance !== null && <Balance balance={balance} />}
            {favoriteModel && <AddToFavorite favoriteModel={favoriteModel} itemId={favoriteId} />}
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

/**
 * The two digits added to the theme's colour act as its opacity, 0x11 of 0xFF or about 7%. That
 * works only while the colour is written as six hex digits.
 */
const Balance = observer(function Balance({ balance }: { balance: number }) {
  return (
    <QorView customBgColor={`${getTheme().general.primary}11`} style={styles.balance}>
      <QorText>{i18n.depositStatementScreen.balanceAfterTransaction}</QorText>
      <AmountView currencyActive size={15} fontWeight="semiBold" amount={balance} />
    </QorView>
  );
});

const styles = StyleSheet.create({
  content: { paddingBottom: 20 },
  balance: {
    marginTop: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Const.screenPaddingHorizontal,
    borderRadius: Metrics.radius.M,
  },
});
