/*
 * Turns two identified parties, a kind of transfer and an amount into one `generateTicket` call,
 * and returns its promise, so a failure reaches the caller.
 */
import type { Amount } from '@/kit/fields/Amount';
import { type TransferTypeNames, ticketTypeNames } from '@/model/Enumerations';
import { Services } from '@/services';
import type { TransferInfo } from './parties';

/** Asks the bank to send the code that confirms exactly this transfer. */
export function requestTicket({ source, destination }: TransferInfo, transferType: TransferTypeNames, amount: Amount) {
  const ticketServiceType = ticketTypeNames[transferType as keyof typeof ticketTypeNames];
  const { depositNumber, iban } = destination.value;
  // The ticket kind also picks the receiver's number: a deposit number inside a bank, otherwise an
  // IBAN.
  return Services.transfer.generateTicket({
    bankId: source.bankId,
    amount: amount.value,
    sourceDepositNumber: source.value.depositNumber,
    ticketServiceType,
    destination: ticketServiceType === ticketTypeNames.DEPOSIT_TO_DEPOSIT_TRANSFER ? depositNumber : iban,
  });
}
