export { DefineCustomerUtils } from './DefineCustomerUtils';
export { getEnrolledStatus } from './ondira';
