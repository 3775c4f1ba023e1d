import { makeAutoObservable, reaction } from 'mobx';
import { i18n } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { MyselfContactInfo } from '@/model/Contacts';
import { Load } from '@/model/Load';
import { nextMoment } from '@/model/moment';
import { searchable } from '@/model/searchable';
import { Services } from '@/services';
import { updateBank } from '@/shell';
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
  /** The person adds a bank or renews one from here, and will want to see it. */
  awaitsBank = false;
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
  private offer(wanted?: number, banks = offeredBanks(this.request)) {
    const chips = banks.map(({ id, name }) => ({ key: id, title: name }));
    const all = this.smart ? [{ key: SMART, title: i18n.transferScreen.smartSource }, ...chips] : chips;
    const first = wanted === undefined || this.smart ? all[0] : undefined;
    this.current = (all.find(({ key }) => key === wanted) ?? first)?.key;
    this.chips = all;
    this.banks = new Map(banks.map(({ id }) => [id, this.banks.get(id) ?? this.loadOf(id)]));
  }

  /** Also offers the banks that can be used only now, for they have just answered or got money. The result ends that. */
  follow() {
    const stops = [
      reaction(() => offeredBanks(this.request).some(({ id }) => !this.banks.has(id)), this.offerMore),
      this.smart?.follow(),
    ];
    return () => stops.forEach((stop) => stop?.());
  }

  private offerMore(isMore: boolean) {
    if (!isMore) return;
    const offered = offeredBanks(this.request);
    const isFirst = this.current === undefined;
    // None of the others goes: the person may be looking at it.
    const banks = Banks.getBanks({ added: true }).filter((bank) => offered.includes(bank) || this.banks.has(bank.id));
    this.offer(this.current ?? this.request.selectedBank, banks);
    if (isFirst) this.load();
  }

  private loadOf(bankId: number) {
    return new Load(() => (this.request.hasDisabledDeposits ? askForAccounts(bankId) : this.sourcesAt(bankId)));
  }

  show(key: number) {
    this.current = key;
    this.load();
  }

  tryAgain() {
    this.offer(this.current);
    this.load();
  }

  awaitBank() {
    this.awaitsBank = true;
  }

  /** That bank has let the app in, and its accounts are being loaded. */
  get isBankComing() {
    return this.awaitsBank && Banks.hasBanks({ backFromDeepLinkSuccess: true });
  }

  /** A bank has been added or renewed. If that was begun elsewhere, the shown chip stays. */
  bankArrived(bankId: number) {
    if (!this.awaitsBank && bankId !== this.current) return;
    this.awaitsBank = false;
    this.banks.delete(bankId);
    this.offer(bankId);
    this.load();
  }

  /** Loads what the current chip shows, unless it is there or on its way. */
  load() {
    if (this.current === SMART) this.smart?.load();
    const { bankLoad, revokedBank } = this;
    const canStart = bankLoad?.state === 'new' || bankLoad?.state === 'failed';
    if (canStart && !revokedBank) void bankLoad.refresh();
  }

  private async sourcesAt(bankId: number) {
    const { operation } = this.request;
    const options = { isForceRefresh: true, ...(operation && { operation }) };
    const asked = nextMoment();
    const { sourceDeposits } = await Services.deposit.source({ bankId, ...options }).catch((failure: unknown) => {
      Banks.find(bankId)?.noteFailure(failure);
      throw failure;
    });
    // The bank may have been deleted meanwhile: then its accounts must not come back.
    return this.banks.has(bankId) ? setSelfDepositAndCard(sourceDeposits, bankId, asked) : [];
  }

  /** The bank of the current chip, if its authorisation was revoked. It has no accounts to show then. */
  get revokedBank() {
    const bank = Banks.find(this.current);
    return bank?.refreshTokenIsValid ? undefined : bank;
  }

  private get bankLoad() {
    return this.current === undefined ? undefined : this.banks.get(this.current);
  }

  /** What the current chip shows of its bank. Its accounts stay in sight while it is asked for them again. */
  get shown(): Pick<Load<MyselfContactInfo[]>, 'state' | 'value'> | undefined {
    const { bankLoad, current } = this;
    if (!bankLoad || !this.request.hasDisabledDeposits) return bankLoad;
    const known = accountsAt(current!);
    return { state: bankLoad.state, value: known.length ? known : bankLoad.value };
  }

  setSearch(text: string) {
    this.search = searchable(text);
  }

  /** The records that can be chosen, by kind. */
  sourcesOf(records: MyselfContactInfo[]) {
    return sourcesOf(records, this.search, this.request);
  }
}

/** What is known of all accounts at a bank. */
function accountsAt(bankId: number) {
  const records = (Banks.find(bankId)?.deposits ?? []).map((deposit) => ownRecords(bankId, deposit));
  return records.flatMap(({ deposit, cards }) => [deposit, ...cards]);
}

/** Asks a bank for all accounts there, with their balances. The chooser itself tells a failure. */
async function askForAccounts(bankId: number) {
  await updateBank(Banks.find(bankId)!, { isUnseen: true });
  return accountsAt(bankId);
}
