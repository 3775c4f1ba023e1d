import { makeAutoObservable, reaction } from 'mobx';
import { change, onlyHere, showNotification } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { MyselfContactInfo } from '@/model/Contacts';
import { nextMoment } from '@/model/moment';
import { Services, type SmartSourceStreamEvent, isBankAway, textOfFailure } from '@/services';
import { updateBank } from '@/shell';
import { setSelfDepositAndCard } from './setSelfDepositAndCard';
import type { SourceRequest } from './sourceRules';

type Parts = Required<NonNullable<SmartSourceStreamEvent['sourceDepositResponseDto']>>;

/** The sources that the server recommends, in parts as they arrive. */
export class RecommendedSources {
  /** What each bank offers, in the order of their answers. */
  banks: { bankId: number; records: MyselfContactInfo[] }[] = [];
  credits: Parts['mavolinCredits'] = [];
  wallets: Parts['wallets'] = [];
  gateways: Parts['paymentGateways'] = [];
  /** At least one part of the answer has arrived. */
  hasAnswered = false;
  state: 'new' | 'running' | 'complete' | 'failed' = 'new';

  /** A bank may have something to offer, but couldn't be reached. */
  private lacksBank = false;
  private asked = 0;
  private readonly leaving = new AbortController();

  constructor(private readonly request: SourceRequest) {
    const plain = { request: false, asked: false, leaving: false };
    makeAutoObservable<this, keyof typeof plain>(this, plain, { autoBind: true });
  }

  /**
   * A bank that has answered here can be reached, so if loading it has failed, or fails only now, it is loaded again: then
   * the rest of what the person has there can be offered too. The result ends that.
   */
  follow() {
    return reaction(
      () => this.banks.flatMap(({ bankId }) => Banks.getBanks({ id: bankId, hasError: true })),
      (failed, before = []) =>
        failed
          .filter((bank) => !before.includes(bank))
          .forEach((bank) => void updateBank(bank, { isUnseen: true }).catch(() => {})),
    );
  }

  /** Nobody looks at the list any more. While a bank is silent, it would keep a connection that a payment may need. */
  stop() {
    this.leaving.abort();
  }

  /** Asks for the list unless it is there or on its way. After a failure all of it is asked for again. */
  load() {
    if (this.state === 'running' || this.state === 'complete') return;
    const { operation = 'TRANSFER', amount, destination } = this.request;
    const tell = onlyHere(showNotification);
    change<RecommendedSources>(this, {
      banks: [],
      credits: [],
      wallets: [],
      gateways: [],
      hasAnswered: false,
      state: 'running',
    });
    this.lacksBank = false;
    this.asked = nextMoment();
    Services.deposit
      .smartSource({
        destinationBankId: destination?.bank?.id ?? null,
        amount: amount?.value ?? null,
        operation,
        isForceRefresh: true,
      })
      .subscribe({
        next: this.add,
        error: (failure) => {
          this.fail();
          tell('error', textOfFailure(failure));
        },
        complete: this.complete,
        signal: this.leaving.signal,
      });
  }

  private add({ bankId, exceptionOccurred, exceptionParam, sourceDepositResponseDto }: SmartSourceStreamEvent) {
    this.hasAnswered = true;
    if (exceptionOccurred) {
      this.lacksBank ||= isBankAway(exceptionParam?.errorCode);
      return;
    }
    const { sourceDeposits, mavolinCredits, wallets, paymentGateways } = sourceDepositResponseDto ?? {};
    if (sourceDeposits?.length && bankId !== undefined) {
      this.banks.push({ bankId, records: setSelfDepositAndCard(sourceDeposits, bankId, this.asked) });
    } else if (mavolinCredits?.length) this.credits = mavolinCredits;
    else if (wallets?.length) this.wallets = wallets;
    else if (paymentGateways?.length) this.gateways = paymentGateways;
  }

  private fail() {
    this.state = 'failed';
  }

  private complete() {
    const isEmpty = ![this.banks, this.credits, this.wallets, this.gateways].some(({ length }) => length);
    this.state = isEmpty && this.lacksBank ? 'failed' : 'complete';
  }
}
