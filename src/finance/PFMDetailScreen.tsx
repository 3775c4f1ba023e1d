/*
 * Shows the movements of one category at a time, with chips to switch between the categories of
 * the month. The chosen id lives in the state, and each id has its own load in `movements`.
 * Choosing a chip changes the id and asks for its movements, and rendering then reads the load of
 * that id.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n } from '@/foundation';
import { Chips } from '@/kit/lists/Chips';
import { DayList, DayListSkeleton } from '@/kit/lists/DayList';
import { LoadView } from '@/kit/lists/LoadView';
import type { PFMStatementRequest } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { MOVEMENT_HEIGHT, MovementRow, MovementRowSkeleton } from './MovementRow';
import type { PFMCategoryEntry } from './categories';
import { type Movement, createMovements } from './movements';

interface Props {
  /** The categories of the month. */
  statementCategory: PFMCategoryEntry[];
  /** The id of the category that is shown first. */
  selectedId: number;
  /**
   * Read once, when `movements` is created, so another month or direction needs a new screen.
   */
  requestParams: PFMStatementRequest;
}

/** The movements behind a category of a month, by day. */
export const PFMDetailScreen = observer(
  class PFMDetailScreen extends BaseScreen<Props, { id: number }> {
    override state = { id: this.props.selectedId };
    movements = createMovements(this.props.requestParams);
    /**
     * Puts the category that was opened first and leaves the others in their order, as sorting is
     * stable: 24, 20, 3 with 3 selected becomes 3, 24, 20. It goes by the prop and not by the
     * state, so the chips stay in place when another is chosen. `toSorted` makes a copy, which
     * leaves the caller's array alone.
     */
    categories = this.props.statementCategory.toSorted(
      (one, other) => Number(other.id === this.props.selectedId) - Number(one.id === this.props.selectedId),
    );

    override componentDidMount() {
      this.show(this.state.id);
    }

    /**
     * Returning to a category that was loaded before sends nothing, while one whose request failed
     * is tried again.
     */
    show(id: number) {
      this.setState({ id });
      this.movements.ask(id);
    }

    /**
     * The `!` holds as long as `selectedId` is among `statementCategory`, since later ids come
     * from the chips.
     */
    renderRow = (movement: Movement) => (
      <MovementRow
        movement={movement}
        category={this.categories.find(({ id }) => id === this.state.id)!}
        isIncome={this.props.requestParams.type === 'CREDIT'}
      />
    );

    override render() {
      const { id } = this.state;
      return (
        <ScreenView title={i18n.pfm.title} testId={TestIds.pfmScreen.detailScreen.id}>
          <Chips
            items={this.categories.map((category) => ({ key: category.id, title: category.name }))}
            activeKey={id}
            onTabChange={({ key }) => this.show(key)}
          />
          <View style={styles.movements}>
            <LoadView
              key={id}
              load={this.movements.of(id)}
              waiting={
                <DayListSkeleton>
                  <MovementRowSkeleton />
                </DayListSkeleton>
              }
              isEmpty={(movements) => !movements.length}
            >
              {(movements) => (
                <DayList
                  items={movements}
                  dateOf={({ date }) => date}
                  keyOf={({ key }) => key}
                  heightOf={() => MOVEMENT_HEIGHT}
                  renderItem={this.renderRow}
                />
              )}
            </LoadView>
          </View>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({
  movements: { flex: 1, minHeight: 0, paddingHorizontal: Const.screenPaddingHorizontal },
});
