import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import { StyleSheet, View } from 'react-native';
import { requestDate } from '@/foundation';
import { type Expense, Services } from '@/services';
import { EXPENSE_CATEGORY } from '@/sorvanik/categories';
import { ExpensesManager } from '@/sorvanik/expenses/ExpensesManager';
import { Group } from '@/sorvanik/Group';

// Four expenses a day.
const expenses = Array.from({ length: 1000 }, (_, index): Expense => ({
  id: index,
  title: `هزینه ${index + 1}`,
  category: EXPENSE_CATEGORY[index % EXPENSE_CATEGORY.length]!.name,
  creditorMemberId: 1,
  transactionDate: requestDate(new Date(Date.UTC(2026, 0, 1) - index * 6 * 60 * 60 * 1000)),
  debtors: [{ debtorMemberId: 1, amount: 1000 }],
  totalAmount: (index + 1) * 1000,
  currentMemberExpenseShareAmount: 1000,
}));
Services.sorvanik.loadExpenses = async () => ({ expenses });

const group = new Group({
  id: 1,
  title: 'سفر',
  logoCode: 'e95f',
  creatorMemberId: 1,
  balancedDebt: 0,
  totalAmountOfExpenses: 0,
  currentMemberTotalExpensesAmount: 0,
  members: [
    {
      id: 1,
      nickname: 'سارا',
      mobileNumber: '09120000001',
    },
  ],
});
void group.expenses.refresh();

const styles = StyleSheet.create({ page: { flex: 1 } });

createRoot(document.getElementById('root')!).render(
  <View dir="rtl" style={styles.page}>
    <ExpensesManager group={group} componentId="" />
  </View>,
);
