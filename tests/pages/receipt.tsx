// The receipt of thirty bills that were paid together. With "#3,2" it has three, the last of which has two more rows.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import { Images, StringUtils, i18n } from '@/foundation';
import { billImage } from '@/model/billImage';
import { Navigation, NavigationHost } from '@/native';
import type { ReceiptProps } from '@/payment/openReceipt';
import { Screens } from '@/shell';
import { SCREENS_ROOT } from '@/shell/ids';
import { registerSystemAppearanceListener } from '@/shell/navigationTheme';
import { registerOverlays } from '@/shell/start';

/**
 * Without a hash the list is empty, and both defaults apply. They stand in only for entries that
 * are absent: "#3" gives three bills and leaves `more` at 0.
 */
const [count = 30, more = 0] = location.hash ? location.hash.slice(1).split(',').map(Number) : [];
/**
 * The kinds repeat after four, so the fifth bill is for gas again. Amounts rise by 1000 from
 * 150,000: three bills come to 150,000 + 151,000 + 152,000 = 453,000, which is the total that
 * `props` adds up.
 */
const bills = Array.from({ length: count }, (_, index) => {
  const kind = (['gas', 'water', 'electricity', 'telephone'] as const)[index % 4]!;
  return { kind, name: `${i18n.bill[kind]} ${index + 1}`, amount: 150_000 + index * 1000 };
});

/**
 * The total and the single receipts come from the same `bills`, so they agree whatever the hash
 * asks for. The rows of `more` are added where `index === count - 1`, after the three usual ones.
 */
const props: ReceiptProps = {
  amount: bills.reduce((sum, { amount }) => sum + amount, 0),
  date: '2026-12-23T10:30:00+0330',
  receiptType: 'BILL_PAYMENT',
  infoItems: [
    { label: i18n.transferScreen.source, value: '0100123******1', logo: Images.banksLogo.withoutText.light.SABCIR },
    { label: i18n.bill.billType, value: 'پرداخت گروهی' },
  ],
  bunchyReceipts: bills.map(({ kind, name, amount }, index) => ({
    title: name,
    titleImage: billImage(kind),
    infoItems: [
      { label: i18n.bill.id, value: String(1_234_567_890_100 + index) },
      { label: i18n.general.amount, value: `${StringUtils.formatAmount(amount)} ${i18n.currencies.IRR}` },
      { label: i18n.payment.trackingNumber, value: String(140_510_020_000 + index) },
      ...Array.from({ length: index === count - 1 ? more : 0 }, (_, row) => ({ label: `${row}`, value: `${row}` })),
    ],
  })),
};

registerOverlays();
// `setRoot` refers to the screen by this name, so it has to be registered first.
Navigation.registerScreen(Screens.receipt.name, Screens.receipt.ref);
registerSystemAppearanceListener();
createRoot(document.getElementById('root')!).render(<NavigationHost />);
void Navigation.setRoot({
  stack: { id: SCREENS_ROOT, screen: { name: Screens.receipt.name, id: 'receipt', props: { ...props } } },
});
