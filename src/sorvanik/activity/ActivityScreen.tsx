/*
 * Shows the activity log of a group as a list by days, with chips above it that choose one kind of
 * entry or all. The screen owns an ActivityLog, which holds the chosen kind and the loaded
 * entries. Mounting starts the first load; pressing a chip or trying again calls the same `show`,
 * and the observer draws whatever state the log is then in.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, i18n, TestIds } from '@/foundation';
import { Chips } from '@/kit/lists/Chips';
import { DayList, DayListSkeleton } from '@/kit/lists/DayList';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import type { ActivityEnum } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import type { Group } from '../Group';
import { ACTIVITY_HEIGHT, ActivityItem, ActivitySkeleton } from './ActivityItem';
import { type Activity, ActivityLog } from './ActivityLog';

/** What has happened in a group, day by day: all of it, or one kind. */
export const ActivityScreen = observer(
  class ActivityScreen extends BaseScreen<{ item: Group }> {
    /**
     * One log for each screen that is opened, so a kind chosen earlier is not remembered when the
     * screen opens again.
     */
    log = new ActivityLog(this.props.item);

    /**
     * Undefined stands for all kinds. Until this call nothing has been asked for, as creating the
     * log loads nothing.
     */
    override componentDidMount() {
      void this.log.show(undefined);
    }

    /**
     * A field rather than a function made in `render`, so the list gets the same one each time.
     */
    renderActivity = (activity: Activity) => <ActivityItem activity={activity} group={this.props.item} />;

    override render() {
      const { title, type } = i18n.sorvanik.activity;
      // `show` can be taken off the log because the store binds its methods. It sets `kind` before
      // it loads, so the pressed chip is marked at once, and a retry after a failed load of
      // PAYMENT asks for PAYMENT again.
      const { entries, kind, show } = this.log;
      return (
        <ScreenView title={title} subTitle={this.props.item.title} testId={TestIds.sorvanik.activity.id}>
          <View style={styles.page}>
            <Chips<{ key: ActivityEnum | undefined; title: string }>
              items={[
                { key: undefined, title: i18n.general.all },
                { key: 'PAYMENT', title: type.payment },
                { key: 'GROUP', title: type.group },
                { key: 'MEMBER', title: type.member },
                { key: 'EXPENSE', title: type.expense },
              ]}
              activeKey={kind}
              onTabChange={({ key }) => void show(key)}
            />
            <View style={styles.list}>
              <LoadView
                load={entries}
                waiting={
                  <DayListSkeleton>
                    <ActivitySkeleton />
                  </DayListSkeleton>
                }
                failed={<ErrorView onTryAgain={() => void show(kind)} />}
              >
                {(activities) => (
                  <DayList
                    items={activities}
                    dateOf={({ actionDate }) => actionDate}
                    keyOf={({ key }) => key}
                    heightOf={() => ACTIVITY_HEIGHT}
                    renderItem={this.renderActivity}
                    empty={<EmptyListView />}
                  />
                )}
              </LoadView>
            </View>
          </View>
        </ScreenView>
      );
    }
  },
);

/**
 * The zero minimum heights let the page and the list shrink to the room below the chips, so that
 * the list can scroll within it instead of growing past the screen.
 */
const styles = StyleSheet.create({
  page: { flex: 1, minHeight: 0, paddingTop: Const.screenPaddingHorizontal },
  list: { flex: 1, minHeight: 0, paddingHorizontal: Const.screenPaddingHorizontal },
});
