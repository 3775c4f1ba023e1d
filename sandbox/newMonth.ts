/*
 * Lets a month pass for the saved bills: `newMonth` has them issued anew, then pays those with
 * automatic payment, and saves the state once at the end. Both steps run through `unlessRefused`,
 * so a refusal for one bill doesn't stop the others. A payment waits for its turn at the issuers'
 * desk, gets its account from `sourceOf`, and is then reported to the user's phone.
 */
import type { BillTermType } from '@/services/operations/bill';
import { bankById } from './country/banks';
import { issuers } from './country/bills';
import { notifyPhone } from './notifications';
import { ownSide } from './operations/reports';
import { issuedBill } from './operations/savedBills';
import { type SourceKind, sourceOf } from './operations/sources';
import type { BillSource, SavedBill } from './State';
import type { Api, Sandbox } from './wire/Api';
import { Refusal } from './wire/Refusal';

const terms: BillTermType[] = ['END_TERM', 'MID_TERM'];

/**
 * A deposit goes before a company. A source with neither, such as the empty default, means the
 * wallet.
 */
const kindOf = ({ depositId, companyId }: BillSource): SourceKind =>
  depositId ? 'DEPOSIT' : companyId ? 'CREDIT' : 'WALLET';

/** A month goes by: all saved bills are issued anew, and those that pay themselves are paid. */
export async function newMonth(api: Api, sandbox: Sandbox) {
  // The loops wait for other work between bills, so they go through a copy that changes to the
  // saved list can't disturb.
  const savedBills = [...sandbox.state.savedBills];
  // Several people can have saved the same bill. It is issued once, and paid once.
  for (const saved of savedBills) await unlessRefused(() => sandbox.issuers.issueAnew(issuedBill(saved)));
  // Paying starts only when the issuing is done, so that the new debts are the ones that get paid.
  for (const saved of savedBills) {
    if (saved.autoPaymentEnabled) await unlessRefused(() => payAutomatically(saved, api, sandbox));
  }
  await sandbox.save();
}

/** If the issuer or the bank is away, or there is too little money, the other bills can still be paid. */
async function unlessRefused(work: () => unknown) {
  try {
    await work();
  } catch (error) {
    // Any other error is a fault of the program. It ends the run before the state is saved.
    if (!(error instanceof Refusal)) throw error;
  }
}

function payAutomatically(saved: SavedBill, api: Api, sandbox: Sandbox) {
  const { state, issuers: desk } = sandbox;
  const { source = {}, autoPaymentMaxAmount } = saved;
  const user = state.users.find(({ nationalId }) => nationalId === saved.nationalId)!;
  const bill = issuedBill(saved);
  // The debts are read inside the turn and not before it, so the second person with the same bill
  // sees what the first payment left.
  return desk.inTurn(bill, async () => {
    const debts = desk.debtsOf(bill);
    // The whole term is tried first. If its debt is 0 and the middle term has one, the middle term
    // is paid; with neither, nothing happens.
    const term = terms.find((each) => (debts[each]?.amount ?? 0) > 0);
    if (!term) return;
    const { amount, commission } = debts[term]!;
    // The limit includes the commission: 95 plus 10 is too much for a limit of 100. A limit of 0,
    // or none, lets any amount through.
    if (amount + commission > (autoPaymentMaxAmount || Infinity)) return;
    const { account } = await sourceOf(kindOf(source), api, sandbox, {
      user,
      data: { depositId: undefined, companyId: undefined, walletType: undefined, ...source },
    });
    const { traceNumber, paymentDate } = desk.pay(bill, term, account, user.nationalId);
    const { type, value, bankId } = ownSide(account);
    // A refused payment has thrown before this point, so the phone hears only of bills that were
    // paid.
    notifyPhone(state, user, {
      title: 'پرداخت خودکار قبض',
      body: `${issuers[bill.issuer].title} «${saved.nickname}» پرداخت شد.`,
      data: {
        action: 'AUTO_BILL_PAYMENT',
        params: {
          amount,
          date: paymentDate,
          source: {
            transferSourceType: type,
            transferSource: value,
            bank: bankId ? { swiftCode: bankById(bankId)!.swiftCode } : undefined,
          },
          destination: {
            transferDestination: bill.given,
            transferDestinationType: bill.issuer,
            destinationOwnerName: saved.nickname,
            transferType: 'BILL_PAYMENT',
          },
          trackingNumber: traceNumber,
        },
      },
    });
  });
}
