/*
 * Shows the first orders of each bank under a header that leads to the bank's full list. The load
 * fetches them with loadNewest and hands them to the Kartabls singleton, from which the sections
 * are drawn, so a change there reaches the screen without a new request. It is refreshed on mount,
 * on a return that needs it, by pulling and by the button of a failed bank. Whatever opens another
 * screen from here goes through `open`, which informs the load first.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { css } from '@/kit/css';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { PullToRefresh } from '@/kit/lists/PullToRefresh';
import { ShowAll } from '@/kit/lists/ShowAll';
import { reloadShown } from '@/kit/lists/reloadShown';
import { Banks } from '@/model/Banks';
import type { Kartabl } from '@/model/Kartabl';
import { Kartabls } from '@/model/Kartabls';
import { Load } from '@/model/Load';
import { BaseScreen, type NavigateOptions, ScreenView, Screens, type navigateTo } from '@/shell';
import { KartablCardView, KartablCardsSkeleton } from './KartablCardView';
import { hasMissedOrders, loadNewest } from './reports';

/** The newest orders that need the approval of several people, at all banks. */
export const MessageListScreen = observer(
  class MessageListScreen extends BaseScreen {
    /**
     * The load's own value is merely `true`. The orders live in Kartabls, which the list of a
     * single bank extends too; a second copy here could differ from it.
     */
    inbox = new Load(loadNewest, (answers) => {
      Kartabls.getInstance().takeNewest(answers);
      return true;
    });

    override componentDidMount() {
      void this.inbox.refresh();
    }

    override onShow() {
      // A return costs no request while the inbox is up to date. The second condition covers an
      // answer that arrived while another screen was in sight: loadNewest rejected it, so its
      // orders never reached the inbox.
      if (Kartabls.getInstance().isOutdated || hasMissedOrders(this.inbox)) void this.inbox.refresh();
    }

    /** Opens a screen on which the person may decide about an order. An answer that is on its way doesn't know of that. */
    open = <Screen,>(options: NavigateOptions<Screen>) => {
      // Comes before the navigation, so that the load knows of it before anything can be decided
      // on the next screen.
      this.inbox.changed();
      this.navigateTo(options);
    };

    override render() {
      const { inbox } = this;
      return (
        <ScreenView title={i18n.messagesScreen.messageList} hasPadding>
          <LoadView
            load={inbox}
            waiting={<KartablCardsSkeleton />}
            hidesOld={Kartabls.getInstance().isOutdated}
            isEmpty={() => !Kartabls.getInstance().items.length}
          >
            {() => (
              <PullToRefresh refreshing={inbox.isLoading} onRefresh={() => void reloadShown(inbox)}>
                <KartablSectionList open={this.open} tryAgain={() => void inbox.refresh()} />
              </PullToRefresh>
            )}
          </LoadView>
        </ScreenView>
      );
    }
  },
);

/**
 * The sections get the screen's `open` under the signature of navigateTo. Calling navigateTo
 * directly would skip the notice to the load.
 */
interface Opener {
  open: typeof navigateTo;
}

const KartablSectionList = observer(function KartablSectionList({ open, tryAgain }: Opener & { tryAgain: () => void }) {
  // Read while an observer renders, so the sections follow the inbox. Of five orders at a bank the
  // first three get a card. A bank without orders keeps its header but has no bottom margin, and
  // offers to try again just if it is the outdated one.
  const { items, outdatedBank } = Kartabls.getInstance();
  const openOrder = (bankId: number, kartabl: Kartabl) =>
    open({ screen: Screens.kartabl.details, props: { bankId, kartabl } });
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      {items.map(({ bankId, data }) => (
        <View key={bankId} style={data.length > 0 && styles.section}>
          <BankHeader bankId={bankId} open={open} />
          {data.slice(0, 3).map((order) => (
            <KartablCardView key={order.kartablId} item={order} bankId={bankId} onPress={openOrder} />
          ))}
          {/* The person wants to see what has become of a decision there. */}
          {bankId === outdatedBank && !data.length && <ErrorView size="small" onTryAgain={tryAgain} />}
        </View>
      ))}
    </ScrollView>
  );
});

/** Stays at the top while the bank's orders scroll below it. */
const BankHeader = observer(function BankHeader({ bankId, open }: Opener & { bankId: number }) {
  // The inbox is keyed by bank id; name and logo are looked up here, so Banks has to know each
  // bank that the inbox lists.
  const { swiftCode, name } = Banks.getInstance().getBankById(bankId);
  return (
    <QorView style={styles.header}>
      <BankLogo noBackground width={32} swiftCode={swiftCode} style={styles.logo} />
      <QorText numberOfLines={1} fontWeight="semiBold" style={styles.name}>
        {name}
      </QorText>
      <ShowAll of={name} onPress={() => open({ screen: Screens.kartabl.list, props: { bankId } })} />
    </QorView>
  );
});

/**
 * A header sticks only within the View of its own section, so the next bank's header takes its
 * place. The `zIndex` keeps it above the cards, which come later and would be painted over it.
 */
const styles = StyleSheet.create({
  section: { marginBottom: 35 },
  header: {
    ...css({ position: 'sticky', top: 0, zIndex: 1 }),
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
  },
  logo: { marginStart: 0, marginEnd: 0 },
  name: { flex: 1, minWidth: 0 },
});
