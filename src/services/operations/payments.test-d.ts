/**
 * Nothing here runs: `npm run types` reads it. It refuses a request for a payment that has optional fields. Where a body
 * is put together from parts, the type check doesn't see that "amuont" is one field too many, only that "amount" is
 * missing, and an optional field may be missing.
 */
import type { Services } from '../Services';

type Pay = typeof Services.bill.pay;
type Payments =
  | (typeof Services.transfer.transfer)[keyof typeof Services.transfer.transfer]
  | (typeof Services.transfer)['generateTicket' | 'otpCard' | 'otpPayment' | 'transactionId' | 'transferPreview']
  | Pay[keyof Pay]
  | typeof Services.bill.creditPay.pay
  | (typeof Services.recharge.payment)[keyof typeof Services.recharge.payment]
  | (typeof Services.credit)['withDraw' | 'withdrawPreview' | 'info']
  | (typeof Services.wallet)['chargeIpg' | 'chargePaymentService' | 'withdraw' | 'getWithdrawCommission']
  | (typeof Services.kartabl)['action' | 'cancel' | 'execute']
  | typeof Services.defineCustomer.order;

/** The names of the fields that may be missing in a value, at whatever depth. */
type OptionalFields<Value> = Value extends readonly (infer Item)[]
  ? OptionalFields<Item>
  : Value extends object
    ? { [Name in keyof Value]-?: object extends Pick<Value, Name> ? Name : OptionalFields<Value[Name]> }[keyof Value]
    : never;

type None<Fields extends never> = Fields;

export type InPayments = None<OptionalFields<NonNullable<Parameters<Payments>[0]>>>;
// @ts-expect-error: this is how an optional field is found.
export type InExample = None<OptionalFields<{ bills: { id: number; amount?: number }[] }>>;
