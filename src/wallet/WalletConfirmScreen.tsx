/*
 * Lets the person check a wallet transfer, starts it and tells how it ended. A destination means
 * that money leaves the wallet; without one it comes in, either from a deposit through transfer or
 * from a payment page through gateway. The amount is kept in the state because it can be edited
 * here, and each edit resets transfer and asks for the commission again. A known success opens the
 * receipt, and an unclear ending opens a dialog that leads to the wallet.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { Const, Icons, StringUtils, getTheme, i18n, rials, onlyHere, showNotification } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import type { Amount } from '@/kit/fields/Amount';
import { Loading } from '@/kit/Loading';
import { QorCircleIconView } from '@/kit/QorIcon';
import { QorView } from '@/kit/QorView';
import { Row } from '@/kit/Row';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { TryAgain } from '@/kit/TryAgain';
import { BankUtils } from '@/model/BankUtils';
import { Sending } from '@/model/Sending';
import { Navigation } from '@/native';
import { AmountRow } from '@/payment/AmountRow';
import { NothingTaken } from '@/payment/NothingTaken';
import { PartyRow } from '@/payment/PartyRow';
import { showEditAmount } from '@/payment/showEditAmount';
import { showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { textOfFailure } from '@/services';
import { BaseScreen, ScreenView, Screens, navigateTo } from '@/shell';
import { Gateway, type GatewayOutcome } from './Gateway';
import { type WalletTransfer, isFromGateway, openWalletReceipt } from './WalletTransfer';
import { chargeFromDeposit, createCommission, withdraw } from './sending';

/** Shows a transfer into the wallet or out of it before it is made: both sides, the amount and the commission. */
export const WalletConfirmScreen = observer(
  class WalletConfirmScreen extends BaseScreen<WalletTransfer & { amount: Amount }, { amount: Amount }> {
    /**
     * The amount in the props is only where it starts. The button and the sending go by the state.
     */
    override state = { amount: this.props.amount };
    commission = createCommission();
    gateway = new Gateway((outcome, trackingCode) => this.tellGatewayOutcome(outcome, trackingCode));
    /**
     * Takes no order: send reads the amount when the transfer starts, so an edit made before that
     * counts.
     */
    transfer = new Sending(() => this.send());
    /**
     * Has to stay below gateway and transfer, as class fields are set in order and both would
     * still be undefined further up.
     */
    override payment = isFromGateway(this.props) ? this.gateway : this.transfer;

    override componentDidMount() {
      void this.askCommission();
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      // Ends listening for links and silences outcomes that are still being looked up, so that no
      // receipt opens from a screen that is gone.
      this.gateway.stop();
    }

    /** Only money that leaves the wallet costs something. */
    askCommission = async (amount = this.state.amount) => {
      // A charge never asks, so its commission has no value and counts as 0 wherever it is read.
      if (!this.props.destination) return;
      const tell = onlyHere(showNotification);
      await this.commission.start(amount);
      if (this.commission.hasFailed) tell('error', textOfFailure(this.commission.failure));
    };

    changeAmount = (amount: Amount) => {
      // The state may not have changed yet when the next lines run, which is why the new amount is
      // passed to askCommission directly. Without an argument, as on mounting or trying again, it
      // takes the state's.
      this.setState({ amount });
      // Whatever the transfer still holds belongs to the old amount, and render reads both its
      // failure and its state.
      this.transfer.reset();
      void this.askCommission(amount);
    };

    confirm = async () => {
      const { source } = this.props;
      if (isFromGateway(this.props)) {
        // Returns without an outcome, since the person pays in another window. What came of it
        // arrives later through tellGatewayOutcome.
        await this.gateway.open(this.state.amount, source?.name ?? '');
        return;
      }
      // Only deposits can fill the wallet. Cards do it at a gateway.
      if (source && source.depositId === undefined) {
        // Records that ownRecords makes for cards carry no depositId. The call in send relies on
        // this check when it asserts that the id is there.
        showNotification('error', i18n.exceptions.DepositNotFoundException);
        return;
      }
      // Only two endings need a step here. After a failure, render shows the reason below the
      // card.
      const outcome = await this.transfer.start();
      if (outcome?.state === 'unknown') this.tellUnknown();
      else if (outcome?.state === 'sent') {
        const { value: commission = 0 } = this.commission;
        openWalletReceipt(this.props, { amount: this.state.amount.value, commission, trackingCode: outcome.proof });
      }
    };

    send() {
      const { amount } = this.state;
      const { source, destination } = this.props;
      // The destination alone decides the direction, just as it does in render.
      return destination
        ? withdraw(amount, destination)
        : chargeFromDeposit(amount, source!.depositId!, source!.bank?.id);
    }

    /**
     * The four words are dealt with first, so the last branch can only hold a statement. The code
     * comes along separately because "reported" has no statement to take it from.
     */
    tellGatewayOutcome(outcome: GatewayOutcome, reportedCode?: string) {
      if (outcome === 'canceled') showNotification('error', i18n.wallet.confirm.exceptions.cancel);
      else if (outcome === 'failed') showNotification('error', i18n.exceptions.UnknownException);
      else if (outcome === 'unknown') this.tellUnknown();
      else if (outcome === 'reported') {
        const { reportedTitle: title, reported } = i18n.wallet.confirm;
        // Without a code this line is left out of the text, and no empty line remains.
        const code = reportedCode && `${i18n.payment.trackingNumber}: ${StringUtils.leftToRight(reportedCode)}`;
        this.tellUnknown({ title, text: [reported, code].filter(Boolean).join('\n') });
      } else {
        // The receipt takes the amount and date from the wallet's statement, not from the state or
        // the link.
        const { amount, transactionDate: date, trackingCode } = outcome;
        openWalletReceipt(this.props, { amount, date, trackingCode: String(trackingCode) });
      }
    }

    /** The wallet tells what has become of the money. */
    tellUnknown(words: { title?: string; text: string } = { text: i18n.wallet.confirm.outcomeUnknown }) {
      showOutcomeUnknown({ ...words, button: { text: i18n.wallet.confirm.seeWallet, onPress: this.seeWallet } });
    }

    seeWallet = async () => {
      const { rootComponentId, componentId } = this.props;
      // When the wallet's screen is known, going back to it is enough. Otherwise everything is
      // closed down to the root first, and the wallet is opened only after that, so the two steps
      // must not swap.
      if (rootComponentId) {
        await Navigation.popTo(rootComponentId);
        return;
      }
      await Navigation.popToRoot(componentId);
      navigateTo({ screen: Screens.wallet.main });
    };

    override render() {
      const { amount } = this.state;
      const { destination } = this.props;
      // The commission counts as 0 until it is known, and the button is disabled while it loads.
      // An amount of 300,000 with a commission of 5,000 then reads 305,000.
      const { isLoading, value: commission = 0 } = this.commission;
      const { failure, state } = this.transfer;
      const isOpening = this.gateway.opening.isSending;
      // Covers the request for the gateway's page, a payment under way and a transfer that isn't
      // ready for a new start. It locks the amount as well as the button, so the amount can't
      // change under a running payment.
      const isBusy = isOpening || this.payment.isSending || state !== 'ready';
      const word = destination ? i18n.wallet.withdraw : i18n.wallet.deposit;
      return (
        <ScreenView
          title={i18n.wallet.confirm.title}
          payment={this.payment}
          footerButtons={[
            {
              text: `${word} ${rials(amount.value + commission)}`,
              disabled: isBusy || isLoading,
              onPress: () => void this.confirm(),
            },
          ]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <CardView>
              {destination ? <WalletRow label={i18n.transferScreen.source} /> : this.renderSource()}
              <Line />
              {destination ? this.renderDestination() : <WalletRow label={i18n.transferScreen.destination} />}
              <Line />
              <AmountRow
                amount={amount}
                isFixed={isBusy}
                onEdit={() =>
                  showEditAmount({ title: i18n.wallet.confirm.editAmount, amount, onChange: this.changeAmount })
                }
              />
              {destination && this.renderCommission()}
            </CardView>
            {Boolean(failure) && <NothingTaken reason={textOfFailure(failure)} />}
          </ScrollView>
          {/* Nobody has to wait for a gateway that doesn't open: the way back stays free. */}
          {isOpening && <Loading visible type="cover" />}
        </ScreenView>
      );
    }

    renderSource() {
      // Called only without a destination, and then a source has to be there, or this line throws.
      const { bank, value, type = '', referenceCustomerName } = this.props.source!;
      // A gateway shows its value as the title and has no number. A deposit shows its owner's
      // name, with its kind and number.
      const isGateway = isFromGateway(this.props);
      return (
        <PartyRow
          label={i18n.transferScreen.source}
          logo={<BankLogo swiftCode={bank?.swiftCode} />}
          title={isGateway ? value : referenceCustomerName}
          {...(!isGateway && { kind: (i18n.transferScreen.number as Record<string, string>)[type], number: value })}
        />
      );
    }

    renderDestination() {
      const { iban, title } = this.props.destination!;
      return (
        <PartyRow
          label={i18n.transferScreen.destination}
          logo={<BankLogo swiftCode={BankUtils.getByIban(iban).swiftCode} />}
          title={title}
          number={StringUtils.formatValue(iban, Const.ibanIRFormat)}
        />
      );
    }

    renderCommission() {
      // The order of the checks matters: a failure offers another try, undefined means still
      // waiting, and a commission of 0 is a real value that is shown.
      const { hasFailed, value } = this.commission;
      return (
        <Row label={i18n.general.commission}>
          {hasFailed ? (
            <TryAgain onPress={() => void this.askCommission()} />
          ) : value === undefined ? (
            <QorSkeletonLine width={90} />
          ) : (
            rials(value)
          )}
        </Row>
      );
    }
  },
);

const Line = () => <QorView bgColor="level4" style={styles.line} />;

/**
 * Stands for the wallet on either side: as the source of a withdrawal and as the destination of a
 * charge.
 */
const WalletRow = observer(function WalletRow({ label }: { label: string }) {
  const logo = (
    <QorCircleIconView
      icon={Icons.wallet}
      size={26}
      diameter={50}
      color={getTheme().general.primary}
      bgColor="level3"
      style={styles.wallet}
    />
  );
  return <PartyRow label={label} logo={logo} title={i18n.wallet.title} />;
});

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 },
  line: { height: 1 },
  wallet: { marginBottom: 0, elevation: 2 },
});
