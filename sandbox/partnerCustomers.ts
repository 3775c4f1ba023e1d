import type { CustomerState } from '@/services/operations/defineCustomer';
import { partnerBankId } from './country/banks';
import { isSignedBy } from './signatures';
import type { User } from './State';
import type { Api, Sandbox } from './wire/Api';
import { record, textIfGiven, type Values } from './wire/fields';
import { Refusal } from './wire/Refusal';

/** How long the bank looks at an order. */
const reviewTime = 5000;

const identityFields = { digitalSignature: textIfGiven, rawData: textIfGiven };
export const authenticationInfo = record(identityFields);

/** What the partner bank knows of its customers, and of those who are becoming one. */
export function partnerCustomers({ state, ledger }: Pick<Sandbox, 'state' | 'ledger'>) {
  const orderOf = ({ nationalId }: User) => state.accountOrders.find((order) => order.nationalId === nationalId);

  /** Their name in the bank's own services. Older customers of the bank have one already. */
  const usernameOf = (user: User) => {
    const { nationalId } = user;
    const isOldCustomer = !orderOf(user) && ledger.depositsOf(nationalId, partnerBankId).length > 0;
    return state.bankLogins[nationalId]?.username ?? (isOldCustomer ? `user${nationalId.slice(-5)}` : undefined);
  };

  return {
    orderOf,
    usernameOf,

    stateOf(user: User): CustomerState {
      if (usernameOf(user)) return 'RESET_PASSWORD';
      const order = orderOf(user);
      if (!order) return 'CREATE_CUSTOMER';
      return order.at > Date.now() - reviewTime ? 'INAUGURATE_DEPOSIT_IN_PROCESS' : 'SIGN_UP';
    },

    /** The face-verification kit of a phone signs for the person whose face it has seen, and for nobody else. */
    assureIdentity({ nationalId }: User, { digitalSignature, rawData }: Values<typeof identityFields>) {
      const face = state.faceKeys[nationalId];
      if (!face || !digitalSignature || !isSignedBy(face.publicKey, `${rawData}+${nationalId}`, digitalSignature)) {
        throw new Refusal('InvalidDigitalSignatureException');
      }
      return face;
    },
  };
}

/** Asks the bank in the path, which has to be the partner bank: the others open no accounts from home. */
export const askPartnerBank = async (api: Api, { request }: { request: { params: unknown } }) => {
  const { bankId } = request.params as { bankId: string };
  if (Number(bankId) !== partnerBankId) throw new Refusal('InvalidBankIdException');
  return api.askBank(partnerBankId);
};
