export { TransactionList, noTransactions } from './report/TransactionList';
