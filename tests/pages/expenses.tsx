/*
 * Shows a group's list of expenses with a thousand entries, enough to try long scrolling. The
 * service is replaced first, then the group loads from it, and the list is rendered without
 * waiting for that. The entries go back from the start of 2026 in steps of six hours, so they
 * cover 250 days.
 */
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
import { groupRecord, membersNamed } from '@/sorvanik/testing/records';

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
// Whatever is asked for, the whole thousand comes back at once. It must be set before the refresh
// below.
Services.sorvanik.loadExpenses = async () => ({ expenses });

const group = new Group(groupRecord({ members: membersNamed('سارا') }));
// Not awaited, so the first render can come before the expenses do.
void group.expenses.refresh();

const styles = StyleSheet.create({ page: { flex: 1 } });

createRoot(document.getElementById('root')!).render(
  <View dir="rtl" style={styles.page}>
    <ExpensesManager group={group} componentId="" />
  </View>,
);
