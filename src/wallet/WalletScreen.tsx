/*
 * Shows the cash wallet as one scrolling column: balance, round buttons to charge and withdraw,
 * and the last transactions. A single Wallet object holds the loads that these parts read, and
 * loadFigures starts it; the observers redraw as the states change. When access has failed, an
 * error with a retry stands in place of all three parts. The buttons depend on the balance too,
 * because it decides whether a withdrawal can begin and how large it may be.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, getTheme, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { QorCircleIconView, QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonCircle, QorSkeletonLine } from '@/kit/Skeleton';
import { TryAgain } from '@/kit/TryAgain';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import { Navigation } from '@/native';
import { BaseScreen, ScreenView } from '@/shell';
import { LastTransactionsView } from './LastTransactionsView';
import { Wallet } from './Wallet';
import { WalletTransferModal, WalletTransferType } from './WalletTransferModal';

/** The cash wallet: what is in it, the ways to fill and empty it, and what went through it last. */
export const WalletScreen = observer(
  class WalletScreen extends BaseScreen {
    /**
     * Lives as long as this screen instance. Loading, retrying and drawing must go through this
     * same object, or the observers would watch loads that nobody starts.
     */
    wallet = new Wallet();
    /**
     * The disposer that reaction returns; undefined until the screen has mounted.
     */
    stopWatching: (() => void) | undefined;

    override componentDidMount() {
      super.componentDidMount();
      // The page of a gateway can still be open, and be paid, when the person has come back here.
      this.stopWatching = reaction(
        () => Banks.getInstance().staleMarks,
        () => {
          // Runs when staleMarks changes, not at mounting. The screen loads again here only while
          // it is the one shown, so a wallet lying under another screen doesn't ask the server at
          // every mark.
          if (Navigation.shownScreen() === this.props.componentId) this.loadFigures();
        },
      );
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      // Banks is shared and outlives the screen. Without this call the reaction would keep the
      // unmounted screen in memory and go on answering new marks.
      this.stopWatching?.();
    }

    override loadFigures() {
      // Nobody waits for the promise: render learns the outcome from the states of the wallet's
      // loads.
      void this.wallet.load();
    }

    override render() {
      const { access, lastStatements } = this.wallet;
      const { title, errorWalletList } = i18n.wallet;
      return (
        <ScreenView title={title}>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <QorCircleIconView icon={Icons.wallet} size={48} color={getTheme().general.primary} bgColor="surface" />
            {access.hasFailed ? (
              <ErrorView size="small" message={errorWalletList} onTryAgain={() => void this.wallet.load()} />
            ) : (
              <>
                <Balance load={this.wallet.balance} />
                {this.renderButtons()}
                <LastTransactionsView load={lastStatements} />
              </>
            )}
          </ScrollView>
        </ScreenView>
      );
    }

    renderButtons() {
      const { componentId } = this.props;
      const { state, value } = this.wallet.balance;
      const { deposit, withdraw } = i18n.wallet;
      // Without this permission the withdrawal is missing from the placeholders as well, so the
      // row doesn't change its number of buttons once the balance arrives.
      const canWithdraw = BankUtils.checkPermissions(Const.permissions.wallet.showWithdrawButton);
      // A load that hasn't begun looks like one that is running. A failed one goes on to the real
      // buttons, since charging needs no balance.
      if (state === 'new' || state === 'loading') {
        return (
          <View style={styles.buttons}>
            {[deposit, ...(canWithdraw ? [withdraw] : [])].map((name) => (
              <View key={name} style={styles.button}>
                <QorSkeletonCircle diameter={56} bgColor="surface" />
                <QorSkeletonLine width={44} bgColor="surface" style={styles.name} />
              </View>
            ))}
          </View>
        );
      }
      // Only a balance of exactly 0 disables the withdrawal. If value is undefined, the button
      // works and WalletTransferModal falls back to Infinity as the maximum; with a balance of
      // 500, an amount of 501 is refused there.
      return (
        <View style={styles.buttons}>
          <RoundButton
            icon={Icons.arrowDown}
            title={deposit}
            onPress={() => WalletTransferModal(WalletTransferType.Charge, componentId)}
          />
          {canWithdraw && (
            <RoundButton
              icon={Icons.arrowUp}
              title={withdraw}
              disabled={value === 0}
              onPress={() => WalletTransferModal(WalletTransferType.Withdraw, componentId, value)}
            />
          )}
        </View>
      );
    }
  },
);

/**
 * Failed gives a retry, loaded gives the amount, and every other state a placeholder. The default
 * of 0 is therefore never shown as a balance that is still on its way. The retry refreshes the
 * balance alone and leaves the statements as they are.
 */
const Balance = observer(function Balance({ load: { state, value = 0, refresh } }: { load: Wallet['balance'] }) {
  const { balanceWallet, balanceLoading, balanceWalletErrorMessage } = i18n.wallet;
  const hasFailed = state === 'failed';
  return (
    <View style={styles.balance}>
      <View style={styles.figures}>
        {hasFailed ? (
          <TryAgain onPress={() => void refresh()} />
        ) : state === 'loaded' ? (
          <AmountView amount={value} currencyActive size={Metrics.fontSize['5XL']} />
        ) : (
          <QorSkeletonLine width={180} height={28} bgColor="surface" />
        )}
      </View>
      <QorText isSecondary>
        {hasFailed ? balanceWalletErrorMessage : state === 'loaded' ? balanceWallet : balanceLoading}
      </QorText>
    </View>
  );
});

/**
 * Takes its measures from the same styles as the placeholders: the circle is 56 wide, like the
 * skeleton's diameter, so nothing jumps when the real buttons replace them.
 */
const RoundButton = observer(function RoundButton({
  icon,
  title,
  disabled = false,
  onPress,
}: {
  icon: string;
  title: string;
  disabled?: boolean;
  onPress: () => void;
}) {
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, disabled && styles.disabled, pressed && styles.pressed]}
    >
      <QorView bgColor="surface" style={styles.circle}>
        <QorIcon icon={icon} size={22} color={getTheme().general.primary} />
      </QorView>
      <QorText fontWeight="semiBold">{title}</QorText>
    </Pressable>
  );
});

/**
 * The box for the figures stays 48 high whether it holds the amount, the retry or the 28 high
 * placeholder, which keeps the text below in its place. The circle's radius of 28 is half its
 * width.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingTop: 12, paddingBottom: 24 },
  balance: { alignItems: 'center', gap: 2 },
  figures: { height: 48, justifyContent: 'center' },
  buttons: { flexDirection: 'row', gap: 36, marginVertical: 24 },
  button: { alignItems: 'center', gap: 8, minWidth: 64 },
  /** As high as the name that comes. */
  name: { marginVertical: 4 },
  circle: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  pressed: { opacity: 0.6 },
});
