export {
  SkeletonTransactionSectionItem,
  TRANSACTION_HEIGHT,
  TransactionSectionItem,
} from './report/TransactionSectionItem';
