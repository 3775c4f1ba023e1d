import { makeAutoObservable } from 'mobx';
import { onlyHere, showNotification } from '@/foundation';
import { Load } from '@/model/Load';
import type { UserDefinitionValues } from '@/model/UserDefinitionValues';
import { Services, textOfFailure } from '@/services';
import { loadCommissions } from '../commissions';
import { fetchOndiraUserInfo } from '../ondira';
import { ListChoice, ListType } from './ListChoice';
import { wholeList } from './PersonalInfo';
import { DefineCustomerUtils } from '../DefineCustomerUtils';
import { saveChoices } from './savedChoices';

const { general } = Services.defineCustomer;

/** The options that cost extra. Each is on or off, or undefined until the person has seen its price. */
export type Option = 'smsActivation' | 'cardIssue';

/** The deposit that is to be opened, and what comes with it. */
export class DepositInfo {
  readonly depositType = new ListChoice(
    ListType.DEPOSIT_TYPE,
    () => general.depositTypes(),
    (type) => type.depositType,
  );
  readonly branch = new ListChoice(
    ListType.BRANCH,
    () => general.branches(wholeList),
    ({ code }) => code,
  );
  /** Where the card is sent to. */
  readonly home = new Load(fetchOndiraUserInfo);
  /** What the options cost. */
  readonly commissions = new Load(() =>
    loadCommissions({ ...this.choices, smsActivation: true, cardIssue: this.canSendCard }),
  );
  smsActivation: boolean | undefined = undefined;
  cardIssue: boolean | undefined = undefined;

  constructor() {
    makeAutoObservable(
      this,
      { depositType: false, branch: false, home: false, commissions: false },
      { autoBind: true },
    );
  }

  get isComplete() {
    return this.depositType.isReady && this.branch.isReady;
  }

  /** Not every face check brings an address with it. */
  get canSendCard() {
    return Boolean(this.home.value?.address && this.home.value.postalCode);
  }

  /** The first money on the deposit, in rials. */
  get amount() {
    return this.depositType.chosen?.minimumApplicableAmount;
  }

  private get choices(): UserDefinitionValues {
    const { depositType, branch, amount } = this;
    return {
      depositType: depositType.selection || undefined,
      branch: branch.selection || undefined,
      amount: amount !== undefined ? String(amount) : undefined,
    };
  }

  async restore() {
    await this.home.refresh();
    const saved = await DefineCustomerUtils.getSavedData();
    this.smsActivation ??= saved.smsActivation;
    this.cardIssue ??= saved.cardIssue;
    await Promise.all([this.depositType.restore(saved.depositType), this.branch.restore(saved.branch)]);
    await this.askPrices();
  }

  toggle(option: Option) {
    this[option] = !this[option];
  }

  /** At the first visit both options are offered as chosen, as soon as the person can see what they cost. */
  async askPrices() {
    if (!this.isComplete) return;
    const tell = onlyHere(showNotification);
    if (await this.commissions.start()) {
      this.smsActivation ??= true;
      this.cardIssue ??= true;
    } else if (this.commissions.hasFailed) tell('error', textOfFailure(this.commissions.failure));
  }

  save() {
    const { smsActivation = false, cardIssue = false, canSendCard } = this;
    return saveChoices({ ...this.choices, smsActivation, cardIssue: cardIssue && canSendCard });
  }
}
