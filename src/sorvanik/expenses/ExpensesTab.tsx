/*
 * Lists a group's expenses plainly, each as a title with its amount in rials, once the group's
 * load has them.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, i18n } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { rials, Row } from '@/kit/Row';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import type { Group } from '../Group';

/** What a group has spent. `componentId` is the screen to which the later ones return. */
export const ExpensesTab = observer(function ExpensesTab({ group }: { group: Group; componentId: string }) {
  // The rows keep the order in which the group holds the expenses; nothing is sorted or filtered
  // here. An empty array gets the message instead of rows, and the ids serve as keys.
  return (
    <View style={styles.page}>
      <LoadView
        load={group.expenses}
        waiting={<Loading visible />}
        isEmpty={({ length }) => !length}
        empty={<EmptyListView message={i18n.sorvanik.expenseManager.emptyExpense} />}
      >
        {(expenses) =>
          expenses.map(({ id, title, totalAmount }) => (
            <Row key={id} label={title}>
              {rials(totalAmount)}
            </Row>
          ))
        }
      </LoadView>
    </View>
  );
});

/**
 * Only the sides are padded; the rows start at the top edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, minHeight: 0, paddingHorizontal: Const.screenPaddingHorizontal },
});
