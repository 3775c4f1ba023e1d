/*
 * Collects what a transfer needs before it is sent: a code from the bank or the card's secrets, a
 * reason where the type asks for one, and a note. The type decides between the card fields and the
 * deposit fields, and `getDetails` reads whichever of them is mounted. The note and the current
 * problem live in the shared preview, while the chosen reason is the component's own state. Each
 * change of a field is reported through `preview.changeField`, and `errorOf` places the problem at
 * the field it belongs to.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, StringUtils, TestIds, onlyHere, showNotification } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import type { OTPInput } from '@/kit/fields/OTPInput';
import { textOfFailure } from '@/services';
import { NumberText } from '@/kit/NumberText';
import { Banks } from '@/model/Banks';
import { NothingTaken } from '@/payment/NothingTaken';
import { PaymentCodeInput } from '@/payment/PaymentCodeInput';
import { CardTransfer } from '@/payment/card/CardTransfer';
import { type TransferOrder, isFromCard, needsReason } from '../send/TransferOrder';
import { askForTicket } from '../send/requests';
import type { OrderProblem } from '../send/orderProblems';
import type { TransferPartyInfo } from '../send/parties';
import type { OrderDetails, PreviewSharedState } from './PreviewSharedState';
import { NoteInput } from './NoteInput';
import { TransferReasonCode } from './TransferReasonCode';

const ids = TestIds.paymentModal;

/** The sheet in which a person confirms a transfer: the bank's code or the card's secrets, a reason, and a note. */
export const PaymentModal = observer(
  class PaymentModal extends Component<{ preview: PreviewSharedState }, { reasonCode: TransferOrder['reasonCode'] }> {
    /**
     * Starts with the reason of the saved transfer, if the preview came from one. It is read once,
     * so a later change to that transfer doesn't reach an open sheet.
     */
    override state = { reasonCode: this.props.preview.favorite?.favoriteData.reasonCode };
    /**
     * At most one of these two refs is set, since either the card fields or the deposit fields are
     * rendered. Both are empty for a deposit whose bank asks for no ticket.
     */
    ticket = createRef<InstanceType<typeof OTPInput>>();
    card = createRef<InstanceType<typeof CardTransfer>>();

    /**
     * A transfer type must have been selected before this renders; there is no fallback.
     */
    get type() {
      return this.props.preview.selectedTransferType!.type;
    }

    get bank() {
      return this.props.preview.bank;
    }

    /**
     * The same condition decides in `renderDeposit` whether the reasons are shown, so they are
     * loaded only where they can be chosen.
     */
    override componentDidMount() {
      if (needsReason(this.type)) void this.loadReasons();
    }

    async loadReasons() {
      const { reasons } = this.props.preview;
      const tell = onlyHere(showNotification);
      // The failure is read from the load afterwards and not caught, which relies on `refresh`
      // resolving in that case too.
      await reasons.refresh();
      if (reasons.hasFailed) tell('error', textOfFailure(reasons.failure));
    }

    /** What the person has filled in. */
    getDetails(): OrderDetails {
      // A mounted card form decides the shape of the answer: it brings `cvv2` and `expireDate` but
      // no reason. For a deposit the ticket is undefined when no code field was rendered.
      const { description } = this.props.preview;
      const card = this.card.current;
      return card
        ? { ticket: card.getTicket(), cvv2: card.getCvv2(), expireDate: card.getExpireDate(), description }
        : { ticket: this.ticket.current?.getValue(), reasonCode: this.state.reasonCode, description };
    }

    /**
     * An arrow function, because the code field receives it as a callback and calls it without the
     * component. The amount and the parties are read at each call, so a new request uses the
     * current ones.
     */
    requestTicket = () => {
      const { amount, transferInfo } = this.props.preview;
      return askForTicket({ amount, transferInfo: transferInfo!, transferType: this.type });
    };

    /**
     * The default applies when the bank is unknown or names no lifetime of its own.
     */
    get ticketLifetime() {
      return this.bank?.ticketTtl ?? Const.ticketDefaultTimeout;
    }

    /**
     * There is one problem at a time, so one field at most shows its text. A refusal that belongs
     * to no field has its text shown by `NothingTaken` at the end of the form; with a field,
     * `NothingTaken` appears without a reason, to avoid saying the same twice.
     */
    errorOf(field: OrderProblem['field']) {
      const { problem } = this.props.preview;
      return problem?.field === field ? problem?.text : undefined;
    }

    override render() {
      const { preview } = this.props;
      const { problem } = preview;
      return (
        <View testID={ids.id} style={styles.form}>
          <RenderHeader source={preview.transferInfo!.source} />
          {isFromCard({ transferType: this.type }) ? this.renderCard() : this.renderDeposit()}
          <NoteInput
            value={preview.description}
            required={this.type === 'RTGS_TRANSFER'}
            testID={ids.noteTextInput.id}
            staticSubText={this.errorOf('note')}
            onChangeText={(text) => {
              // Stored in the preview and not in this component, so the note is still there after
              // the sheet has been unmounted.
              preview.description = text;
              preview.changeField('note');
            }}
          />
          {problem?.isRefusal && <NothingTaken reason={problem.field ? undefined : problem.text} />}
        </View>
      );
    }

    renderCard() {
      const { preview } = this.props;
      // Both sides must have a card number here, as the assertions below take `pan` for granted on
      // each.
      const { source, destination } = preview.transferInfo!;
      return (
        <CardTransfer
          ref={this.card}
          pan={source.value.pan!}
          transfer={{ bankId: source.bankId, destinationPan: destination.value.pan! }}
          amount={preview.amount}
          ticketTtl={this.ticketLifetime}
          expireDateCard={preview.source.expireDateCard}
          errors={{ ticket: this.errorOf('ticket'), card: this.errorOf('card') }}
          onChange={preview.changeField}
        />
      );
    }

    renderDeposit() {
      const { preview } = this.props;
      // Until the reasons have arrived, the picker gets an empty list together with the loading
      // flag.
      const { reasons } = preview;
      return (
        <>
          {preview.isTicketBank && (
            <PaymentCodeInput
              ref={this.ticket}
              maxLength={this.bank?.ticketLength}
              expirationTime={this.ticketLifetime}
              otpObjectStorage={{
                amount: preview.amount.value,
                source: preview.source.value,
                destination: preview.destination.value,
                transferType: this.type,
              }}
              request={this.requestTicket}
              onChange={() => preview.changeField('ticket')}
              error={this.errorOf('ticket')}
              testId={ids.fromDepositInputs.otpInput.id}
            />
          )}
          {needsReason(this.type) && (
            <TransferReasonCode
              data={reasons.value ?? []}
              selectedCode={this.state.reasonCode}
              loading={reasons.isLoading}
              onSelectReason={({ code }) => {
                // Kept in the component's state, so this choice ends with the sheet unless
                // `getDetails` has passed it on.
                this.setState({ reasonCode: code });
                preview.changeField('reason');
              }}
              error={this.errorOf('reason')}
              testId={ids.fromDepositInputs.reasons.id}
            />
          )}
        </>
      );
    }
  },
);

/** The account that pays. */
export const RenderHeader = observer(function RenderHeader({ source }: { source: TransferPartyInfo }) {
  // A card number goes before a deposit number and is grouped by the card format; a deposit number
  // is shown as it is.
  const { pan, depositNumber } = source.value;
  const { swiftCode } = Banks.getInstance().getBankById(source.bankId);
  return (
    <View style={styles.header}>
      <BankLogo noBackground width={32} swiftCode={swiftCode} style={styles.logo} />
      <NumberText>{pan ? StringUtils.formatValue(pan, Const.panFormat) : depositNumber}</NumberText>
    </View>
  );
});

const styles = StyleSheet.create({
  form: { paddingHorizontal: Const.screenPaddingHorizontal, paddingTop: 6 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, marginBottom: 18 },
  logo: { marginStart: 0 },
});
