export { getStateAndNavigate } from './DefineCustomerUtils';
export { getEnrolledStatus } from './ondira';
