export { DefineCustomerUtils } from './DefineCustomerUtils';
export { getEnrolledStatus, logOutOndira } from './ondira';
