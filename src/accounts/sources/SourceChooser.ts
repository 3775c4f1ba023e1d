import { makeAutoObservable } from 'mobx';
import { StringUtils, i18n } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import type { MyselfContactInfo } from '@/model/Contacts';
import { Load } from '@/model/Load';
import { searchable } from '@/model/searchable';
import { Services } from '@/services';
import { RecommendedSources } from './RecommendedSources';
import { ownRecords } from './ownRecords';
import { setSelfDepositAndCard } from './setSelfDepositAndCard';
import { type SourceRequest, offeredBanks, sourcesOf } from './sourceRules';

/** The key of the chip with the recommended sources; the others have the ids of their banks. */
export const SMART = -1;

/** The own sources that one opened source screen offers, bank by bank. */
export class SourceChooser {
  chips: { key: number; title: string }[] = [];
  /** The key of the chip that is shown; absent where the wanted one isn't offered. */
  current: number | undefined;
  search = '';
  /** The accounts of each offered bank. */
  private banks = new Map<number, Load<MyselfContactInfo[]>>();
  readonly smart: RecommendedSources | undefined;

  constructor(
    private readonly request: SourceRequest,
    { hasSmartSource = false } = {},
  ) {
    this.smart = hasSmartSource ? new RecommendedSources(request) : undefined;
    makeAutoObservable<this, 'request'>(this, { request: false, smart: false }, { autoBind: true });
    this.offer(request.selectedBank);
  }

  /** Builds the chips and shows the wanted one, or where none is wanted the first. */
  private offer(wanted?: number) {
    const banks = offeredBanks(this.request);
    const chips = banks.map(({ id, name }) => ({ key: id, title: name }));
    const all = this.smart ? [{ key: SMART, title: i18n.transferScreen.smartSource }, ...chips] : chips;
    const first = wanted === undefined || this.smart ? all[0] : undefined;
    this.current = (all.find(({ key }) => key === wanted) ?? first)?.key;
    this.chips = all;
    this.banks = new Map(banks.map(({ id }) => [id, this.banks.get(id) ?? this.loadOf(id)]));
  }

  private loadOf(bankId: number) {
    return new Load(() => this.sourcesAt(bankId));
  }

  show(key: number) {
    this.current = key;
    this.load();
  }

  tryAgain() {
    this.offer(this.current);
    if (this.request.isAccountsView) Banks.getInstance().addBanksNeedToUpdate(this.current);
    this.load();
  }

  /** Shows a bank that was added or updated just now, with its new accounts. */
  showNewAccounts(bankId: number) {
    this.banks.delete(bankId);
    this.offer(bankId);
    this.load();
  }

  /** Loads what the current chip shows, unless it is there or on its way. */
  load() {
    if (this.current === SMART) this.smart?.load();
    const { bankLoad } = this;
    const canStart = bankLoad?.state === 'new' || bankLoad?.state === 'failed';
    if (canStart && !this.request.isAccountsView) void bankLoad.refresh();
  }

  private async sourcesAt(bankId: number) {
    const { operation } = this.request;
    const options = { isForceRefresh: true, ...(operation && { operation }) };
    const { sourceDeposits } = await Services.deposit.source({ bankId, ...options }).catch((failure: unknown) => {
      Banks.find(bankId)?.noteFailure(failure);
      throw failure;
    });
    // The bank may have been deleted meanwhile: then its accounts must not come back.
    return this.banks.has(bankId) ? setSelfDepositAndCard(sourceDeposits, bankId) : [];
  }

  /** The bank of the current chip, if its authorisation was revoked. It has no accounts to show then. */
  get revokedBank() {
    const bank = Banks.find(this.current);
    return bank?.refreshTokenIsValid ? undefined : bank;
  }

  private get bankLoad() {
    return this.current === undefined ? undefined : this.banks.get(this.current);
  }

  /** What the current chip shows of its bank. */
  get shown(): Pick<Load<MyselfContactInfo[]>, 'state' | 'value'> | undefined {
    const { bankLoad } = this;
    return bankLoad && this.request.isAccountsView ? accountsAt(Banks.find(this.current)!) : bankLoad;
  }

  /** Why nothing at all is offered, if an amount is to be paid. */
  get missingMoney() {
    const { amount } = this.request;
    if (!amount?.value || this.search) return undefined;
    return StringUtils.replacePlaceholders(
      i18n.transferScreen.noAccountHasAmount,
      StringUtils.formatAmount(amount.value),
    );
  }

  setSearch(text: string) {
    this.search = searchable(text);
  }

  /** The records that can be chosen, by kind. */
  sourcesOf(records: MyselfContactInfo[]) {
    return sourcesOf(records, this.search, this.request);
  }
}

/** What is known of all accounts at a bank. The home tab keeps it up to date. */
function accountsAt({ id, deposits, hasError }: Bank): Pick<Load<MyselfContactInfo[]>, 'state' | 'value'> {
  if (!deposits.length && Banks.getInstance().reload) return { state: 'loading', value: undefined };
  if (!deposits.length && hasError) return { state: 'failed', value: undefined };
  const records = deposits.map((deposit) => ownRecords(id, deposit));
  return { state: 'loaded', value: records.flatMap(({ deposit, cards }) => [deposit, ...cards]) };
}
