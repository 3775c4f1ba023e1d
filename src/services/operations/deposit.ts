/*
 * Pairs the deposit addresses with the types of their requests and answers and so makes typed
 * calls of them. In `DepositApi`, `ask`, `send` and `stream` take an endpoint, then the names of
 * the request fields that belong in its address, then an object that outlines the lists in the
 * answer. `source` does the same work by hand with `filled`, `callApi` and `withLists`, because
 * its query depends on which options are set. Nothing is kept between calls.
 */
import { type ListsOf, withLists } from '../answers';
import { callApi } from '../client';
import { anyAnswer, get, patch, post } from '../endpoint';
import { ask, filled, send, stream } from '../operation';
import type { DepositCardDto } from './card';
import type { PageRequest } from './shared';

/**
 * The numbers in braces are positions: for bank 7, '/api/bank/{0}/deposit' becomes
 * '/api/bank/7/deposit'. The template of `source` has to keep exactly one '?', since
 * `DepositApi.source` splits it there and uses only the first two pieces.
 */
export const depositEndpoints = {
  all: get('/api/deposit'),
  allByBank: get('/api/bank/{0}/deposit/all'),
  add: post('/api/bank/{0}/deposit'),
  added: post('/api/deposit/added', anyAnswer),
  statement: {
    list: post('/api/bank/{0}/deposit/statement'),
    detail: post('/api/bank/{0}/deposit/statement/detail'),
  },
  update: patch('/api/deposit/{0}'),
  balance: get('/api/bank/{0}/deposit/balance'),
  source: get('/api/bank/{0}/deposit/source?operation={1}'),
  smartSource: post('/api/deposit/source/all', anyAnswer),
  getDefault: post('/api/deposit/get-default-deposit'),
  updateDefault: patch('/api/deposit/update-default-deposit'),
};

export interface BalancesAnswer {
  totalBalance: number;
  withdrawalBalance: number;
  blockedBalance: number;
  currency: string;
}

/**
 * `SourceDepositDto` is derived from this type, so a field that is added or renamed here changes
 * there too.
 */
export interface AddedDepositDto {
  id: number;
  depositNumber: string;
  iban?: string;
  nickname?: string;
  enabled?: boolean;
  status?: string;
  /** A name of `WithdrawTypeEnum`: whether the owner can withdraw alone. */
  withdrawType?: string;
  depositGroupType?: string;
  referenceCif?: string;
  referenceCustomerCif?: string;
  referenceCustomerName?: string;
  balances?: BalancesAnswer;
  cards: DepositCardDto[];
}

/** A deposit from which the user can pay. */
export interface SourceDepositDto extends Omit<AddedDepositDto, 'id'> {
  /**
   * Takes the place of `id`, which `Omit` removes. Code that handles both kinds of deposit has to
   * read the id from a different field for each.
   */
  depositId: number;
}

/** One part of the streamed answer with possible sources: those of a bank, or credit lines, wallets or gateways. */
export interface SmartSourceStreamEvent {
  /**
   * Optional like the other fields, so a reader has to look at which of them are set before it
   * knows what a part holds.
   */
  bankId?: number;
  exceptionOccurred?: boolean;
  exceptionParam?: { errorCode?: string };
  sourceDepositResponseDto?: {
    sourceDeposits: SourceDepositDto[];
    mavolinCredits?: { companyId: number; companyName?: string; availableCredit: number }[];
    wallets?: { walletType: string; balance: number }[];
    paymentGateways?: string[];
  };
}

/**
 * `offset` and `length` come from `PageRequest`. `bankId` has its place in the address, which for
 * bank 7 is '/api/bank/7/deposit/statement'.
 */
export interface StatementRequest extends PageRequest {
  bankId: number;
  depositNumber: string;
  /** Money that came in, or that went out. */
  action?: 'CREDIT' | 'DEBIT' | null;
  fromDate?: string;
  toDate?: string;
}

export interface DepositStatementItem {
  statementId: number | string;
  statementDate: string;
  /** Negative when money went out. */
  transferAmount: number;
  balance: number;
  /** A name of `StatementType`. */
  statementType?: string;
  description?: string;
  referenceNumber?: string;
  /** The other party. */
  statementDetailDto?: {
    statementType?: string;
    sourceOrDestinationType?: 'PAN' | 'IBAN';
    sourceOrDestinationValue?: string;
    referenceNumber?: string;
  };
}

/** One part of the streamed answer with balances: those of a bank, its failure, or the credit lines. */
export interface AddedBankStreamEvent {
  bankId?: number;
  bankDeposits?: { addedDepositDtoList: AddedDepositDto[]; balances?: BalancesAnswer };
  allBanksBalances?: BalancesAnswer;
  mavolinCredits?: { companyId: number; availableCredit: number }[];
  exceptionOccurred?: boolean;
  exceptionParam?: { errorCode?: string };
}

/**
 * Outlines the nested lists with one sample element: the deposits of a bank, and the cards of each
 * deposit. `mavolinCredits` is not part of the outline, so readers have to allow for its absence.
 */
export const balanceLists: ListsOf<AddedBankStreamEvent> = { bankDeposits: { addedDepositDtoList: [{ cards: [] }] } };

export const DepositApi = {
  all: ask(depositEndpoints.all)<void, { bankDepositDtoList: { bankId: number; depositDtoList: AddedDepositDto[] }[] }>(
    {
      bankDepositDtoList: [{ depositDtoList: [{ cards: [] }] }],
    },
  ),
  allByBank: ask(depositEndpoints.allByBank)<{ bankId: number }, { depositDtoList: AddedDepositDto[] }>('bankId', {
    depositDtoList: [{ cards: [] }],
  }),
  add: send(depositEndpoints.add)<{ bankId: number; depositInfoList: { depositNumber: string }[] }, void>('bankId'),
  added: stream(depositEndpoints.added)<{ bankIds?: number[]; isForceRefresh?: boolean }, AddedBankStreamEvent>(
    balanceLists,
  ),
  statement: {
    list: send(depositEndpoints.statement.list)<
      StatementRequest,
      { statementDtoList: DepositStatementItem[]; hasMoreItem?: boolean }
    >('bankId', { statementDtoList: [] }),
  },
  update: send(depositEndpoints.update)<{ depositId: number; enabled?: boolean; nickname?: string }, void>('depositId'),
  balance: ask(depositEndpoints.balance)<{ bankId: number }, void>('bankId'),

  /** Both options are sent in the address, and only if they are set. */
  async source({
    bankId,
    operation,
    isForceRefresh,
  }: {
    bankId: number;
    operation?: string;
    isForceRefresh?: boolean;
  }) {
    // Gives '/api/bank/{0}/deposit/source' and 'operation={1}'. The cast promises the compiler
    // that both pieces exist, which holds only as long as the template contains a '?'.
    const [path, query] = depositEndpoints.source.url.split('?') as [string, string];
    // With both options this gives 'operation={1}&isForceRefresh=true', with the refresh alone
    // 'isForceRefresh=true', and with neither an empty text. An empty `operation` counts as not
    // set, and a refresh of false is left out rather than sent.
    const options = [...(operation ? [query] : []), ...(isForceRefresh ? ['isForceRefresh=true'] : [])].join('&');
    // A copy, because `depositEndpoints.source` is shared by all calls and must keep its template
    // for the next one. Without options the '?' goes too.
    const endpoint = { ...depositEndpoints.source, url: options ? `${path}?${options}` : path };
    // The address still holds its placeholders here, so they are filled only after the query has
    // been put together. `bankId` belongs to {0} and `operation` to {1}, which is absent if no
    // operation was given.
    const { data } = await callApi(filled(endpoint, bankId, operation));
    return withLists(data, { sourceDeposits: [{ cards: [] }] }) as { sourceDeposits: SourceDepositDto[] };
  },
  smartSource: stream(depositEndpoints.smartSource)<
    {
      destinationBankId?: number | null;
      /**
       * Has to be passed, if only as null: a caller who forgets it gets a type error, unlike with
       * `destinationBankId`.
       */
      amount: number | null;
      operation: string;
      isForceRefresh: boolean;
    },
    SmartSourceStreamEvent
  >({
    sourceDepositResponseDto: { sourceDeposits: [{ cards: [] }] },
  }),
  /** Without an id the user has no default deposit any more. */
  updateDefault: send(depositEndpoints.updateDefault)<{ depositId?: number | null }, void>(),
  getDefault: send(depositEndpoints.getDefault)<
    { mobileNumber?: string },
    { depositNumber?: string; iban?: string; bankId?: number }
  >(),
};
