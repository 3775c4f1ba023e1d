import { type ButtonSpec, Icons, type Sheet, i18n, onlyHere, showModal } from '@/foundation';
import { OtpGeneratorEmpty } from './OtpGeneratorEmpty';
import { OtpGeneratorListUi } from './OtpGeneratorListUi';
import { OtpGeneratorSingleUi } from './OtpGeneratorSingleUi';
import type { PurchaseCode } from './PurchaseCode';
import { copyCode } from './copyCode';
import { getOtpTransactions } from './getOtpTransactions';

/** Opens the sheet with the codes of all purchases that wait for one. */
export async function onGenerateOtpPress(onClose: () => void) {
  const open = onlyHere(showModal);
  const codes = await getOtpTransactions();
  if (!codes) return;
  open({
    title: i18n.credit.otpGenerate.otpCredit,
    showHeader: false,
    innerView: (sheet) => viewOf(codes, sheet),
    buttons: buttonsOf(codes),
    onClose,
  });
}

/** Shows the purchases that wait now. If they can't be had, the sheet stays as it was. */
async function retry(sheet: Sheet) {
  sheet.toggleLoading(true);
  const codes = await getOtpTransactions();
  if (codes) {
    sheet.setInnerView(() => viewOf(codes, sheet));
    sheet.setButtons(buttonsOf(codes));
  }
  sheet.toggleLoading(false);
}

function viewOf(codes: PurchaseCode[], sheet: Sheet) {
  const [first, ...others] = codes;
  if (!first) return <OtpGeneratorEmpty onRetry={() => void retry(sheet)} />;
  if (others.length) return <OtpGeneratorListUi data={codes} />;
  return <OtpGeneratorSingleUi code={first} onExpiredChange={() => sheet.setButtons(buttonsOf(codes))} />;
}

/** Several codes have buttons of their own, beside each. */
function buttonsOf(codes: PurchaseCode[]): ButtonSpec[] {
  const [code] = codes;
  if (!code || codes.length > 1) return [];
  const { copy, tryAgainCode } = i18n.credit.otpGenerate;
  return code.isExpired
    ? [{ text: tryAgainCode, startIcon: Icons.refresh, type: 'secondary', onPress: retry }]
    : [{ text: copy, startIcon: Icons.copy, onPress: () => copyCode(code) }];
}
