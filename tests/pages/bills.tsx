// A hundred saved bills, asked for at once. `answerBills()` lets the issuers answer within a second.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { Bills } from '@/bills/Bills';
import { InquiryAllBillsScreen } from '@/bills/together/InquiryAllBillsScreen';
import { type BatchBillInquiryEvent, type BillType, Services, type StreamObserver } from '@/services';

const types: BillType[] = ['GAS', 'ELECTRICITY', 'WATER', 'TELEPHONE', 'MOBILE'];
/**
 * The five types take turns, so there are twenty bills of each. The numbers run from 09121231000
 * to 09121231099 and keep eleven digits.
 */
const bills = Array.from({ length: 100 }, (_, index) => ({
  id: index + 1,
  billType: types[index % types.length]!,
  parameterValue: `0912123${1000 + index}`,
  nickname: `قبض ${index + 1}`,
}));
Bills.getInstance().setBills(bills);

/**
 * Bill 1 is answered after 10 ms and bill 100 after 1000 ms, so the end at 1010 ms comes after the
 * last answer. The amounts differ too: bill 7 owes 7000.
 */
const answer = ({ next, complete }: StreamObserver<BatchBillInquiryEvent>) => {
  for (const { id } of bills) {
    const debt = { billId: String(id), payId: '1', amount: id * 1000, commission: 0 };
    const part = { id, exceptionOccurred: false, billsInquiryResponseDto: { endTermBillInquiryDto: debt } };
    setTimeout(() => next?.(part), id * 10);
  }
  setTimeout(() => complete?.(), 1010);
};
// Subscribing answers nothing yet; it only puts `answerBills` on the page's global object, bound
// to the latest subscriber.
Services.bill.inquiry.batch = () => ({
  subscribe: (observer) => void Object.assign(globalThis, { answerBills: () => answer(observer) }),
});

createRoot(document.getElementById('root')!).render(
  <View dir="rtl" style={{ flex: 1 }}>
    <InquiryAllBillsScreen componentId="bills" />
  </View>,
);
