// The screen of all assets, for somebody with accounts at twelve banks.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { BanksScreen } from '@/banks/all/BanksScreen';
import { BANKS_INFO } from '@/model/BANKS_INFO';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';

/**
 * Rows 2 to 13 of the list, which makes twelve banks.
 */
const banks = BANKS_INFO.slice(2, 14).map(({ id, swiftCode, name }, index) => {
  const bank = new Bank(id!, swiftCode, name);
  // Only the fields this page needs are given, and `as never` gets them past the full type. The
  // balances rise evenly, from 12,345,000 for the first bank to 148,140,000 for the twelfth.
  bank.takeAnswer({
    bankId: id!,
    bankDeposits: {
      addedDepositDtoList: [{ enabled: true }],
      balances: { withdrawalBalance: (index + 1) * 12_345_000 },
    },
  } as never);
  return bank;
});
Banks.getInstance().setBanks(banks);

createRoot(document.getElementById('root')!).render(
  <View dir="rtl" style={{ flex: 1 }}>
    <BanksScreen componentId="assets" />
  </View>,
);
