export { getSwiftCode } from './report/sides';
export { TransactionList, noTransactions } from './report/TransactionList';
