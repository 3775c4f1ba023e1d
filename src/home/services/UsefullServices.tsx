/*
 * Shows the favorite services and keeps them up to date. The first load starts on mount; after
 * that a MobX reaction waits for the flag `favoritesServicesChanged` on System, takes it back and
 * loads again. LoadView shows placeholders while waiting and then hands the favorites to the menu,
 * where a press opens the service.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react';
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { getTheme, i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorSkeletonCircle, QorSkeletonLine } from '@/kit/Skeleton';
import { LoadView } from '@/kit/lists/LoadView';
import { Load } from '@/model/Load';
import { System } from '@/model/System';
import { Menu } from '../Menu';
import { FAVORITES, getFavoritesFromStorage } from './favorites';
import { openService } from './menuItems';

/** The services that the person uses most, as they were put first on the services tab. */
export const UsefullServices = observer(
  class UsefullServices extends Component {
    favorites = new Load(getFavoritesFromStorage);
    stopFollowing: (() => void) | undefined;

    override componentDidMount() {
      const system = System.getInstance();
      void this.favorites.refresh();
      // A reaction does not run its effect at the start, only when the watched value changes, so
      // the first load is requested separately above.
      this.stopFollowing = reaction(
        () => system.favoritesServicesChanged,
        (haveChanged) => {
          // Taking the flag back below is itself a change and brings the reaction here once more,
          // with false.
          if (!haveChanged) return;
          // Taken back before loading, so that an order saved in the meantime raises the flag
          // again and leads to another load.
          system.favoritesServicesChanged = false;
          void this.favorites.refresh();
        },
      );
    }

    override componentWillUnmount() {
      // Without this the reaction would go on loading for a component that is gone.
      this.stopFollowing?.();
    }

    override render() {
      return (
        <View style={styles.section}>
          <QorText role="heading" aria-level={2} fontWeight="semiBold" style={styles.title}>
            {i18n.homeScreen.usefullServices}
          </QorText>
          <View style={[styles.line, { backgroundColor: getTheme().lineColor.gray200 }]} />
          <LoadView load={this.favorites} waiting={<Placeholders />}>
            {(favorites) => <Menu list={favorites.map((item) => ({ ...item, onPress: () => openService(item) }))} />}
          </LoadView>
        </View>
      );
    }
  },
);

/**
 * The placeholders share the width of the row equally, one for each favorite that there is room
 * for.
 */
const Placeholders = () => (
  <View style={styles.row}>
    {Array.from({ length: FAVORITES }, (_, index) => (
      <MenuV2SkeletonItem key={index} />
    ))}
  </View>
);

const MenuV2SkeletonItem = () => (
  <View style={styles.placeholder}>
    <QorSkeletonCircle diameter={40} />
    <QorSkeletonLine width={80} />
  </View>
);

const styles = StyleSheet.create({
  section: { marginBottom: 20 },
  title: { marginVertical: 10, textAlign: 'center' },
  line: { alignSelf: 'center', width: '12%', height: 2, marginBottom: 5 },
  row: { flexDirection: 'row' },
  placeholder: { flex: 1, alignItems: 'center', gap: 11, paddingVertical: 15 },
});
