/*
 * Shows the groups as a list, with a footer button that leads to the form for a new one. The
 * screen keeps no data of its own: it reads the list of the shared `Sorvanik` store while it
 * renders as an observer. `loadFigures` asks that list to refresh, and `LoadView` picks between
 * placeholder rows, the failure view and the rows themselves.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import type { Group } from '../Group';
import { LoadFailed } from '../LoadFailed';
import { Sorvanik } from '../Sorvanik';
import { GroupRow, GroupRowSkeleton } from './GroupRow';

const ids = TestIds.sorvanik;

interface Props {
  /** Set where this is all that the app offers: there is no screen before it. */
  isEnglish?: boolean;
}

/** The groups in which the person shares costs. */
export const SorvanikMainScreen = observer(
  class SorvanikMainScreen extends BaseScreen<Props> {
    store = Sorvanik.getInstance();

    /**
     * The refresh isn't awaited. Its outcome reaches the screen through `list.value` and
     * `list.hasFailed`.
     */
    override loadFigures() {
      void this.store.list.refresh();
    }

    openNewGroup = () =>
      this.navigateTo({
        screen: Screens.sorvanik.groupProfile,
        props: { action: Const.sorvanik.newGroupAction, rootComponentId: this.props.componentId },
      });

    override render() {
      // A new group can be started once there is a value or the load has failed, so a failure
      // doesn't block the button. With a value, a second `LoadFailed` stands below the list.
      const { list } = this.store;
      return (
        <ScreenView
          title={i18n.sorvanik.sorvanik}
          testId={ids.id}
          hasPadding
          hasBottomTabBackground={this.props.isEnglish ?? false}
          footerButtons={[
            {
              text: i18n.sorvanik.newGroup,
              startIcon: Icons.add,
              disabled: !list.value && !list.hasFailed,
              testID: ids.footerButton.id,
              onPress: this.openNewGroup,
            },
          ]}
        >
          <LoadView load={list} waiting={waiting} failed={<LoadFailed load={list} />}>
            {({ items }) => (
              <QorFlatList
                data={items}
                pages={list}
                renderItem={renderGroup}
                keyExtractor={keyOf}
                ListEmptyComponent={<NoGroups />}
              />
            )}
          </LoadView>
          {list.value && <LoadFailed load={list} isBelow />}
        </ScreenView>
      );
    }
  },
);

/**
 * Declared after the class that uses it, which works because `render` runs only after the whole
 * module has been evaluated.
 */
const waiting = Array.from({ length: 6 }, (_, row) => <GroupRowSkeleton key={row} />);

/**
 * Kept outside the class, so the list gets the same function on each render.
 */
const renderGroup = ({ item, index }: { item: Group; index: number }) => <GroupRow group={item} index={index} />;
const keyOf = ({ id }: Group) => String(id);

const NoGroups = observer(function NoGroups() {
  const { emptyListTitle, emptyListMsg } = i18n.sorvanik;
  return (
    <View testID={ids.emptyGroups.id} style={styles.empty}>
      <EmptyListView size="Large" message={emptyListTitle} icon={Icons.group} />
      <QorText color="gray400" numberOfLines={5} style={styles.message}>
        {emptyListMsg}
      </QorText>
    </View>
  );
});

const styles = StyleSheet.create({
  empty: { flex: 1, minHeight: '60dvh', justifyContent: 'center' },
  message: { textAlign: 'center' },
});
