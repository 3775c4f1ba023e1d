// The preview of cash from a credit line. The company answers at once.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import type { CreditPreviewProps } from '@/credit';
import { Amount } from '@/kit/fields/Amount';
import { Company } from '@/model/Company';
import { Credits } from '@/model/Credits';
import { User } from '@/model/User';
import { Navigation, NavigationHost } from '@/native';
import { Services } from '@/services';
import { Screens } from '@/shell';
import { SCREENS_ROOT } from '@/shell/ids';
import { registerSystemAppearanceListener } from '@/shell/navigationTheme';
import { registerOverlays } from '@/shell/start';

/**
 * Used for the answer below and for the company in the props, so both go by the same fee.
 */
const factor = 190_000;
// One fee for each started ten million: 5,000,000 costs 190,000, and the maximum of 20,000,000
// costs 380,000.
Services.credit.withdrawPreview = async ({ amount }) => ({ commission: Math.ceil(Number(amount) / 1e7) * factor });
// The code repeats the amount after a 9, so 5,000,000 gives 95000000 and the receipt reveals which
// amount was sent.
Services.credit.withDraw = async ({ amount }) => ({ trackingCode: `9${amount}` });
// The id is the same as that of `sharedCompany` below.
Credits.getInstance().componies = [new Company(101, 'رودخانه')];
Object.assign(User.getInstance(), { name: 'امیر جعفری' });

const props: CreditPreviewProps = {
  type: 'CREDIT',
  amount: new Amount(5_000_000),
  maximumAmount: 20_000_000,
  sharedCompany: { id: 101, name: 'رودخانه', withdrawCommissionFactor: factor },
  destination: { value: { bankId: 5, depositNumber: '1877164141882' } },
};

registerOverlays();
// Only these two screens are registered here, and it has to happen before `setRoot` names one of
// them.
for (const { name, ref } of [Screens.preview, Screens.receipt]) Navigation.registerScreen(name, ref);
registerSystemAppearanceListener();
createRoot(document.getElementById('root')!).render(<NavigationHost />);
void Navigation.setRoot({
  stack: { id: SCREENS_ROOT, screen: { name: Screens.preview.name, id: 'preview', props: { ...props } } },
});
