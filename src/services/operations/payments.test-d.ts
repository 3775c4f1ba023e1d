/**
 * This file is only type-checked (`npm run types`), never run. It makes sure that requests for payments have no optional
 * fields, so that a misspelt field is always an error. If a body is put together from several objects, the type check
 * accepts an unknown field such as "amuont" and only notices that "amount" is missing.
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

/** The names of all optional fields of a type, also in the objects and lists inside it. */
type OptionalFields<Value> = Value extends readonly (infer Item)[]
  ? OptionalFields<Item>
  : Value extends object
    ? { [Name in keyof Value]-?: object extends Pick<Value, Name> ? Name : OptionalFields<Value[Name]> }[keyof Value]
    : never;

type None<Fields extends never> = Fields;

export type InPayments = None<OptionalFields<NonNullable<Parameters<Payments>[0]>>>;
// @ts-expect-error: the check works, for `amount` is optional here.
export type InExample = None<OptionalFields<{ bills: { id: number; amount?: number }[] }>>;
