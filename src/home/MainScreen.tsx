/*
 * Draws the home tab and ties its parts together: the row of banks, the chart with the total, the
 * menu, the banner and the services. The row of banks doesn't know the chart; its presses reach it
 * through the `assets` ref. The zones are handed both to the views and to the tours, which is how
 * a tour finds what it explains. `greet` runs whenever the screen is shown and decides whether the
 * chart may start a tour of its own, which it learns from the shared `canStartTour` box.
 */
import { observable } from 'mobx';
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, Images, TestIds, i18n } from '@/foundation';
import { getEnrolledStatus } from '@/accountOpening';
import { AddedBanksWidget } from '@/banks';
import { QorImage } from '@/kit/QorImage';
import { QorView } from '@/kit/QorView';
import { BankUtils } from '@/model/BankUtils';
import { onBankArrived } from '@/model/onBankArrived';
import { getBannerStatusFromStorage } from '@/model/openingLevel';
import { BaseScreen, ScreenView, Screens, TopBar, navigateTo } from '@/shell';
import { AssetsMenu } from './AssetsMenu';
import { HomeBanner } from './HomeBanner';
import { TotalAssetsWidget } from './TotalAssetsWidget';
import { FirebaseMessagingUtils } from './notifications/FirebaseMessagingUtils';
import { NotificationUtils } from './notifications/NotificationUtils';
import { _showNewUpdateChangeList } from './showNewUpdateChangeList';
import { UsefullServices } from './services/UsefullServices';
import { newZones, startHomeTour, startHomeTourOnce } from './tours';

/** The home tab: all banks together. */
export const MainScreen = observer(
  class MainScreen extends BaseScreen {
    /**
     * Empty until the widget is mounted, which is why each use has `?.` and does nothing before
     * that.
     */
    assets = createRef<InstanceType<typeof TotalAssetsWidget>>();
    zones = newZones();
    /** Whether a tour may start by itself: not while something else greets the person. */
    canStartTour = observable.box(false);
    /**
     * Listens from construction on, not from mounting. The assets widget listens to the same event
     * and selects the new bank, while this starts the tour.
     */
    stopWatching = onBankArrived(() => startHomeTour(this.zones));

    /** Doesn't call `loadFigures`: that is for people who come back, and the first balances load by themselves. */
    override componentDidMount() {
      // None of these is awaited, so the screen is drawn without them and a slow answer holds up
      // nothing else.
      void getBannerStatusFromStorage();
      void getEnrolledStatus();
      void FirebaseMessagingUtils.register(
        NotificationUtils.onNotification,
        () => void NotificationUtils.onOpenNotification(),
      );
    }

    /**
     * The listeners for notifications live in their module and not in this component, so they
     * would outlast the screen if they weren't removed here.
     */
    override componentWillUnmount() {
      super.componentWillUnmount();
      this.stopWatching();
      FirebaseMessagingUtils.unRegister();
    }

    override loadFigures() {
      this.assets.current?.balances.loadIfOld();
    }

    override onShow() {
      void this.greet();
    }

    /** One thing at a time: the notification that has opened the app, what is new, or the tour. */
    async greet() {
      // Closed again on each show, since an earlier visit may have left it open and the chart's
      // tour could then cut in on a greeting.
      this.canStartTour.set(false);
      // Returning here or on the next line leaves `canStartTour` false, so the chart's own tour
      // waits for a later show that gets to the end.
      if (await NotificationUtils.onOpenNotification()) return;
      if (await _showNewUpdateChangeList()) return;
      // Awaited, so that the chart's tour isn't let loose until this call has settled.
      await startHomeTourOnce(this.zones);
      this.canStartTour.set(true);
    }

    override render() {
      const { kartabl, wallet } = Const.permissions;
      // Actions that the person has no permission for are left out, not greyed. The tour button is
      // added after this filter and so needs no permission.
      const actions = [
        {
          icon: Icons.notif,
          label: i18n.messagesScreen.messageList,
          permission: kartabl.getKartablReport,
          onPress: () => navigateTo({ screen: Screens.message.list }),
        },
        {
          icon: Icons.wallet,
          label: i18n.wallet.title,
          permission: wallet.getUserWallets,
          onPress: () => navigateTo({ screen: Screens.wallet.main }),
        },
      ].filter(({ permission }) => BankUtils.checkPermissions(permission));
      // The zone of the banks lies within that of the assets, so a tour can point at the row alone
      // or at the row together with the chart.
      return (
        <ScreenView topBarVisible={false} hasBottomTabBackground testId={TestIds.mainScreen.id}>
          <TopBar
            height={50}
            statusBar={false}
            messageQuestionButton={false}
            startView={
              <QorImage
                svg={Images.homeLogo.light}
                svgDark={Images.homeLogo.dark}
                accessibilityLabel="Zef"
                testId={TestIds.zefLogo.id}
                style={styles.logo}
              />
            }
            endActionButton={[
              ...actions,
              { icon: Icons.info, label: i18n.homeScreen.tourGuide.title, onPress: () => startHomeTour(this.zones) },
            ]}
          />
          <ScrollView testID={TestIds.mainScreen.scrollView.id} showsVerticalScrollIndicator={false}>
            <View ref={this.zones.assets}>
              <View ref={this.zones.banks}>
                <AddedBanksWidget
                  onLongPressStoryItem={(item) => this.assets.current?.selectOnStory(item)}
                  deactivePieChart={() => this.assets.current?.deselectChart()}
                />
              </View>
              <TotalAssetsWidget ref={this.assets} zones={this.zones} canStartTour={this.canStartTour} />
            </View>
            <AssetsMenu />
            <QorView bgColor="level4" style={styles.divider} />
            <HomeBanner />
            <UsefullServices />
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({
  logo: { width: 92, height: 30, marginStart: 15 },
  divider: { height: 2, marginVertical: 10 },
});
