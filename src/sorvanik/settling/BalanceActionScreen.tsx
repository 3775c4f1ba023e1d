/*
 * Settles one balance of a group: either the person pays by transfer, or they share a text that
 * asks for the money. One Settlement holds the direction, the chosen accounts with their problems,
 * and the note; the handlers and the render methods all read from it. The button starts goOn,
 * which checks the accounts, asks whether the debt still stands, and then leads to pay or ask.
 * Paying moves no money on this screen but opens the preview with the transfer filled in.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, getTheme, i18n, Icons, Metrics, onlyHere, showNotification, StringUtils, TestIds } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { NumberText } from '@/kit/NumberText';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { Row } from '@/kit/Row';
import { Amount } from '@/kit/fields/Amount';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { shareText } from '@/kit/share/shareText';
import { Sending, textOfOutcome } from '@/model/Sending';
import { SourcePicker } from '@/accounts/sources/SourcePicker';
import { OutcomeUnknownCard } from '@/payment/OutcomeUnknownCard';
import type { BalancedTransaction } from '@/services';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { requireBank } from '@/accounts/requireBank';
import { DestinationPicker } from '@/transfer';
import { AmountRow } from '../Figure';
import type { Group } from '../Group';
import { colorOfIcon } from '../groupIcons';
import { requestText } from './requestText';
import { Settlement } from './Settlement';

const ids = TestIds.sorvanik.payment;

interface Props {
  item: Group;
  balance: BalancedTransaction;
  /** The group's screen: the payment's receipt leads back to it. */
  rootComponentId: string;
}

/** Pays what the person owes in a group, or asks somebody for what they owe. */
export const BalanceActionScreen = observer(
  class BalanceActionScreen extends BaseScreen<Props> {
    /**
     * Made once from the props, so the chosen accounts and the note outlast each redraw. The field
     * below reads it through an arrow function, that is, when the confirmation is started.
     */
    settlement = new Settlement(this.props.item, this.props.balance);
    /** Asks whether the debt is still there. */
    confirming = new Sending(() => this.settlement.confirm(), { mayRepeat: true });

    override componentDidMount() {
      // Not awaited, so the screen can be used meanwhile and the destination may still be empty
      // when the button is pressed. That is why goOn checks the accounts at each press.
      if (this.settlement.isPayment) void this.settlement.findDestination();
    }

    goOn = async () => {
      // A payment without a source stops when requireBank returns false. It is handed this method
      // as a callback, so that the whole sequence can start over from its first check.
      const { settlement, confirming } = this;
      // Their default deposit may be among what couldn't be loaded.
      if (settlement.isPayment && !settlement.source && !requireBank(() => void this.goOn())) return;
      if (!settlement.checkAccounts()) return;
      // Inside this method the local goOn now hides the method of the same name and stands for pay
      // or ask. Both callbacks are wrapped before the wait, as people may have moved to another
      // screen by the time the answer comes.
      const goOn = onlyHere(settlement.isPayment ? this.pay : this.ask);
      const tell = onlyHere(showNotification);
      // A confirmation that went through leads on. Any other outcome shows its text and leaves the
      // accounts as they are; the person can press again, because confirming may be repeated and
      // nothing has been paid at this point. Without an outcome nothing happens.
      const outcome = await confirming.start();
      if (outcome?.state === 'sent') goOn();
      else if (outcome) tell('error', textOfOutcome(outcome));
    };

    pay = () => {
      // The source and destination are used below as if they were surely there, which holds
      // because goOn has called checkAccounts first. Another caller would have to do the same.
      const { source, destination, balance, follow } = this.settlement;
      const { item, rootComponentId } = this.props;
      // Money would move and count for nothing.
      if (!item.findMySelfMember()) {
        showNotification('error', i18n.sorvanik.accountManager.notMember);
        return;
      }
      // What follow returns is spread last, so a field of the same name would replace one given
      // above it.
      this.navigateTo({
        screen: Screens.preview,
        props: {
          type: 'TRANSFER',
          amount: new Amount(balance.amount),
          source: source!,
          destination: destination!,
          rootComponentId,
          ...follow(),
        },
      });
    };

    /**
     * Relies on goOn for the destination, as pay does, but needs no source. The sharing isn't
     * awaited, so this screen doesn't learn whether the text was really sent.
     */
    ask = () => {
      const { destination, balance, note } = this.settlement;
      const { title: groupTitle } = this.props.item;
      void shareText(requestText({ groupTitle, amount: balance.amount, destination: destination!, note }));
    };

    override render() {
      // The direction decides the title, the button and the lower half, while the card with the
      // debt is common to both. The card about an unrecorded payment shows up just when the person
      // pays, above the debt, so that they see it before they pay again.
      const { isPayment, unrecorded } = this.settlement;
      const { isSending } = this.confirming;
      const { payment, settelmentRequest } = i18n.sorvanik.accountManager;
      return (
        <ScreenView
          title={isPayment ? payment : settelmentRequest}
          testId={ids.id}
          footerButtons={[
            {
              text: isPayment ? payment : i18n.general.send,
              testID: ids.sendButton.id,
              disabled: isSending,
              onPress: this.goOn,
            },
          ]}
        >
          <ScrollView
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.content}
          >
            {isPayment && unrecorded && (
              <OutcomeUnknownCard
                account={`${i18n.general.deposit} ${StringUtils.leftToRight(unrecorded.depositNumber)}`}
              />
            )}
            {this.renderDebt()}
            {isPayment ? this.renderPayment() : this.renderRequest()}
          </ScrollView>
          {isSending && <Loading visible type="cover" />}
        </ScreenView>
      );
    }

    renderDebt() {
      const { title, logoCode } = this.props.item;
      // The other member may be missing, in which case the name and number stay blank and the rest
      // of the card is still drawn.
      const { isPayment, isOwnClaim, other, balance } = this.settlement;
      const { creditor, debtor, yourAmount, debt, credit } = i18n.sorvanik.accountManager;
      // Three cases come out of this. Somebody who pays sees the creditor and their own amount as
      // a debt; somebody with a claim of their own sees the debtor and their own amount as a
      // credit; for a claim that isn't theirs the label is the plain word for debt.
      const isOwn = isPayment || isOwnClaim;
      const { text } = getTheme();
      return (
        <CardView borderColor="level5" bgColor="transparent">
          <Row label={i18n.sorvanik.group}>
            <View style={styles.value}>
              <QorText fontWeight="semiBold" numberOfLines={2} style={styles.name}>
                {title}
              </QorText>
              <QorIcon icon={logoCode} size={24} color={colorOfIcon(logoCode)} />
            </View>
          </Row>
          <Row label={isPayment ? creditor : debtor}>
            <View style={styles.value}>
              <View style={styles.person}>
                <QorText fontWeight="semiBold" numberOfLines={2}>
                  {other?.nickname}
                </QorText>
                <NumberText isSecondary fontWeight="regular" style={styles.number}>
                  {other?.mobileNumber}
                </NumberText>
              </View>
              <QorIcon icon={Icons.user} size={24} color={text.secondary} />
            </View>
          </Row>
          <AmountRow
            label={isOwn ? StringUtils.replacePlaceholders(yourAmount, isPayment ? debt : credit) : debt}
            amount={balance.amount}
            color="green"
          />
        </CardView>
      );
    }

    renderPayment() {
      // The setters are taken off the settlement and called by the pickers on their own, so they
      // have to stay bound to it.
      const { source, setSource, sourceProblem, destination, setDestination, destinationProblem } = this.settlement;
      const { sourcePaymentType, destinationPaymentType } = i18n.sorvanik.accountManager;
      // The source picker gets requireBank itself and with it the result. For the destination the
      // result is dropped, so it can't hold the chooser back.
      return (
        <>
          <QorText style={styles.label}>{sourcePaymentType}</QorText>
          <SourcePicker
            placeholder={i18n.favorite.sourcePlaceholder}
            operation="TRANSFER"
            screenTitle={i18n.transferScreen.chooseSource}
            selectedContact={source}
            onSetSelectedContact={setSource}
            error={sourceProblem}
            onPress={requireBank}
            shouldCheckHasBanks
            bgColor="transparent"
            borderRadius={Metrics.radius.input}
            imageSize={38}
          />
          <QorText style={styles.label}>{destinationPaymentType}</QorText>
          <DestinationPicker
            placeholder={i18n.transferScreen.destination}
            selectedContact={destination}
            onSetSelectedContact={setDestination}
            error={destinationProblem}
            // The chooser opens in any case, below what is said about the banks.
            onPress={() => void requireBank()}
          />
        </>
      );
    }

    renderRequest() {
      // No source is read here, since no money leaves the person's account. The note goes into the
      // text that ask shares.
      const { destination, setDestination, destinationProblem, note, setNote } = this.settlement;
      const { destinationSettelmetnType, enterMessage, placeHolderEnterMessage } = i18n.sorvanik.accountManager;
      // Unlike the destination of a payment, this picker gets requireBank directly, so the result
      // reaches it.
      return (
        <>
          <QorText style={styles.label}>{destinationSettelmetnType}</QorText>
          <DestinationPicker
            parentScreen={Screens.sorvanik.balanceAction.name}
            placeholder={i18n.transferScreen.destination}
            selectedContact={destination}
            onSetSelectedContact={setDestination}
            error={destinationProblem}
            onPress={requireBank}
            shouldCheckHasBanks
          />
          <QorText style={styles.label}>{enterMessage}</QorText>
          <QorTextInput value={note} onChangeText={setNote} placeholder={placeHolderEnterMessage} />
        </>
      );
    }
  },
);

/**
 * Names may shrink, down to a width of 0, so a long one gives way and leaves room for the icon
 * beside it.
 */
const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal },
  value: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flexShrink: 1, minWidth: 0 },
  person: { flexShrink: 1, minWidth: 0, alignItems: 'flex-end' },
  number: { fontSize: Metrics.fontSize.S },
  label: { marginTop: 20, marginBottom: 10 },
});
