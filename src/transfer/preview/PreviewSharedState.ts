import { makeAutoObservable, runInAction } from 'mobx';
import { Const } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { type TransferOrder, isFromCard, needsReason } from '../send/TransferOrder';
import { type TransferInfo, type TransferPartyInfo, detectDestination, detectSource } from '../send/parties';
import { type TransferTypeOption, transferPreview } from '../send/transferPreview';

type Progress = 'loading' | 'failed' | 'ready';

/** What the parts of one preview know together: both parties, the amount, and the ways in which it can go. */
export class PreviewSharedState {
  sourceProgress: Progress = 'loading';
  destinationProgress: Progress = 'loading';
  typesProgress: Progress = 'loading';
  transferTypeList: TransferTypeOption[] = [];
  selectedTransferType: TransferTypeOption | undefined;
  /** From the press on "continue" until the payment sheet is gone. */
  paymentLoading = false;
  /** The money may be under way: from here it must not be sent again. */
  isSettled = false;
  /** When the bank's ticket that was asked for last expires, in epoch milliseconds. */
  ticketExpires: number | undefined;
  description: string;
  private readonly firstAmount: Amount;

  private detectedSource: TransferPartyInfo | undefined;
  private detectedDestination: TransferPartyInfo | undefined;
  /** Tells the answer for the newest amount from those for older ones. */
  private typesAsked = 0;

  constructor(
    readonly source: MyselfContactInfo,
    readonly destination: ContactInfo,
    public amount: Amount,
    /** The saved transfer that is being run. */
    readonly favorite?: FavoriteTransfer,
  ) {
    this.firstAmount = amount;
    this.description = favorite?.favoriteData.description ?? '';
    makeAutoObservable(this, { source: false, destination: false, favorite: false }, { autoBind: true });
  }

  get transferInfo(): TransferInfo | undefined {
    const { detectedSource: source, detectedDestination: destination } = this;
    return source && destination && { source, destination };
  }

  get sourceTitle() {
    return this.detectedSource?.title;
  }

  get destinationTitle() {
    return this.detectedDestination?.title;
  }

  get hasOtherAmount() {
    return this.amount.value !== this.firstAmount.value;
  }

  get bank() {
    const bank = Banks.getInstance().getBankById(this.source.bank?.id);
    return bank instanceof Bank ? bank : undefined;
  }

  get isTicketBank() {
    return this.bank?.authorizationMethod === Const.TypeOfAuthBankMethod.ticket;
  }

  get isBusy() {
    return (
      this.paymentLoading || [this.sourceProgress, this.destinationProgress, this.typesProgress].includes('loading')
    );
  }

  /** From here there is only the way back. */
  get isStuck() {
    const parties = [this.sourceProgress, this.destinationProgress];
    if (this.isSettled || parties.includes('loading')) return this.isSettled;
    const hasNoWay = this.typesProgress !== 'loading' && !this.transferTypeList.length;
    return hasNoWay || parties.includes('failed');
  }

  /** What a saved transfer goes out with, where the phone's signature is enough and nothing is left to fill in. */
  get savedOrder(): TransferOrder | undefined {
    const { favorite, transferInfo, selectedTransferType } = this;
    if (!favorite || !transferInfo || !selectedTransferType || this.isTicketBank) return undefined;
    const { reasonCode, description } = favorite.favoriteData;
    const transferType = selectedTransferType.type;
    if (isFromCard({ transferType }) || (needsReason(transferType) && !reasonCode)) return undefined;
    const { source, destination, amount } = this;
    return {
      ...{ source, destination, amount, transferInfo, transferType, reasonCode, credentialNeeded: true },
      ...(description && { description }),
    };
  }

  load() {
    void this.detectSource();
    void this.inquiryDestination();
    void this.transferPreview();
  }

  async detectSource() {
    this.sourceProgress = 'loading';
    const source = await detectSource(this.source).catch(() => undefined);
    runInAction(() => {
      this.detectedSource = source;
      this.sourceProgress = source ? 'ready' : 'failed';
    });
  }

  async inquiryDestination() {
    this.destinationProgress = 'loading';
    const destination = await detectDestination(this.destination).catch(() => undefined);
    runInAction(() => {
      this.detectedDestination = destination;
      this.destinationProgress = destination ? 'ready' : 'failed';
    });
  }

  /** Asks how this amount can go. */
  async transferPreview() {
    const question = ++this.typesAsked;
    this.typesProgress = 'loading';
    const types = await transferPreview(this.source, this.destination, this.amount).catch(() => undefined);
    if (question !== this.typesAsked) return;
    runInAction(() => {
      this.transferTypeList = types ?? [];
      const saved = this.favorite?.favoriteData.transferType;
      this.selectTransferType(types?.find(({ type }) => type === saved) ?? types?.[0]);
      this.typesProgress = types ? 'ready' : 'failed';
    });
  }

  selectTransferType(option: TransferTypeOption | undefined) {
    this.selectedTransferType = option;
    this.ticketExpires = undefined;
  }

  changeAmount(amount: Amount) {
    this.amount = amount;
    void this.transferPreview();
  }
}
