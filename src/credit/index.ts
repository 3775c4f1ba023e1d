export { type CreditPreviewProps, CreditPreviewSpecificView } from './cashOut/CreditPreviewSpecificView';
