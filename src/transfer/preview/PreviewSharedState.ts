import { makeAutoObservable } from 'mobx';
import { Const, StringUtils, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { TransferTypeNames } from '@/model/Enumerations';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { Load } from '@/model/Load';
import { Sending } from '@/model/Sending';
import { TransferUtils } from '../TransferUtils';
import { type PayingDeposit, type TransferOrder, isFromCard, isInstant } from '../send/TransferOrder';
import { type OrderProblem, missingFrom } from '../send/orderProblems';
import type { TransferInfo } from '../send/parties';
import { loadReasons } from '../send/reasons';
import type { TransferTypeOption } from '../send/transferPreview';

/** What the payment sheet or a saved transfer adds to an order. */
export type OrderDetails = Pick<TransferOrder, 'ticket' | 'cvv2' | 'expireDate' | 'reasonCode' | 'description'>;

const isAwaited = ({ state }: Pick<Load<unknown>, 'state'>) => state === 'new' || state === 'loading';

/** Saved transfers keep the code of their reason as a text. */
const asNumber = (code: OrderDetails['reasonCode']) => (/^\d+$/.test(String(code)) ? Number(code) : code);

/** What the parts of one preview know together: both parties, the amount, and the ways in which it can go. */
export class PreviewSharedState {
  /** Both sides as the server identifies them. */
  readonly sourceParty = new Load(() => TransferUtils.detectTransfer(this.source, 'source'));
  readonly destinationParty = new Load(() => TransferUtils.detectTransfer(this.destination, 'destination'));
  /** The kinds of transfer that are possible for the amount. */
  readonly types = new Load(() => TransferUtils.transferPreview(this.source, this.destination, this.amount));
  /** What a transfer between banks can be for. */
  readonly reasons = new Load(loadReasons);
  private chosenType: TransferTypeNames | undefined;
  readonly payment = new Sending((order: TransferOrder) => TransferUtils.doTransfer(order, this.beforePayment));
  isSheetOpen = false;
  /** Why the last try sent nothing, until what it concerns is changed. */
  problem: OrderProblem | undefined;
  description: string;
  private readonly firstAmount: Amount;

  constructor(
    readonly source: MyselfContactInfo,
    readonly destination: ContactInfo,
    public amount: Amount,
    /** The saved transfer that is being run. */
    readonly favorite?: FavoriteTransfer,
    /** Fails if the payment must not be sent any more. */
    private readonly beforePayment?: (from: PayingDeposit) => Promise<unknown>,
  ) {
    this.firstAmount = amount;
    this.chosenType = favorite?.favoriteData.transferType;
    this.description = favorite?.favoriteData.description ?? '';
    makeAutoObservable(
      this,
      { source: false, destination: false, favorite: false, payment: false },
      { autoBind: true },
    );
  }

  get transferInfo(): TransferInfo | undefined {
    const [source, destination] = [this.sourceParty.value, this.destinationParty.value];
    return source && destination && { source, destination };
  }

  /** What the person or the saved transfer wants while that is possible, else the first kind. */
  get selectedTransferType() {
    const types = this.types.value ?? [];
    return types.find(({ type }) => type === this.chosenType) ?? types[0];
  }

  get hasOtherAmount() {
    return this.amount.value !== this.firstAmount.value;
  }

  get bank() {
    const bank = Banks.getInstance().getBankById(this.source.bank?.id);
    return bank instanceof Bank ? bank : undefined;
  }

  /** The paying account, as a sentence names it. */
  get sourceInWords() {
    return `${i18n.general.deposit} ${StringUtils.leftToRight(this.sourceParty.value?.value.depositNumber)}`;
  }

  /** From the press on "continue" until the payment sheet is gone. */
  get paymentLoading() {
    return this.isSheetOpen || this.payment.isSending;
  }

  get isTicketBank() {
    return this.bank?.authorizationMethod === Const.TypeOfAuthBankMethod.ticket;
  }

  get isBusy() {
    return this.paymentLoading || [this.sourceParty, this.destinationParty, this.types].some(isAwaited);
  }

  /** Nothing can be sent from here. */
  get isStuck() {
    const parties = [this.sourceParty, this.destinationParty];
    const { isSettled } = this.payment;
    if (isSettled || parties.some(isAwaited)) return isSettled;
    return parties.some(({ hasFailed }) => hasFailed) || (!isAwaited(this.types) && !this.types.value?.length);
  }

  /** The order as it stands, with these details. Both parties and a kind have to be there. */
  orderWith(details: OrderDetails): TransferOrder {
    const { source, destination, amount } = this;
    const { type: transferType, estimatedSettlementDate } = this.selectedTransferType!;
    return {
      source,
      destination,
      amount,
      transferInfo: this.transferInfo!,
      transferType,
      settlementDate: isInstant(transferType) ? undefined : estimatedSettlementDate,
      credentialNeeded: !isFromCard({ transferType }) && !this.isTicketBank,
      ...details,
    };
  }

  /** The order of a saved transfer that needs no payment sheet, because nothing is left to fill in. */
  get savedOrder(): TransferOrder | undefined {
    const { favorite, transferInfo, selectedTransferType } = this;
    if (!favorite || !transferInfo || !selectedTransferType) return undefined;
    const { reasonCode, description } = favorite.favoriteData;
    const order = this.orderWith({ reasonCode: asNumber(reasonCode), description });
    return missingFrom(order) ? undefined : order;
  }

  load() {
    void this.sourceParty.refresh();
    void this.destinationParty.refresh();
    if (this.source.value) void this.types.refresh();
  }

  selectTransferType({ type }: TransferTypeOption) {
    this.chosenType = type;
    this.problem = undefined;
  }

  changeAmount(amount: Amount) {
    this.amount = amount;
    this.chosenType = this.favorite?.favoriteData.transferType;
    this.problem = undefined;
    void this.types.start();
  }

  /** The person has changed a field: a problem with its old value no longer counts. */
  changeField(field: OrderProblem['field']) {
    if (this.problem?.field === field) this.problem = undefined;
  }
}
