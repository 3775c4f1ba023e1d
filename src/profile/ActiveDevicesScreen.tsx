/*
 * Lists the devices on which the account is signed in and removes one after a question.
 * ActiveDevices loads and holds the list; a tap on a card opens a sheet, and its confirmation
 * sends the removal through one shared Sending. The outcome decides what follows: the sheet stays
 * for another try, or it closes with a message. After a success the list is loaded again, or, if
 * it was this very device, the local session ends.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  Const,
  Icons,
  type Sheet,
  StringUtils,
  TestIds,
  getTheme,
  i18n,
  onlyHere,
  showModal,
  showNotification,
} from '@/foundation';
import { CardView } from '@/kit/CardView';
import { LoadView } from '@/kit/lists/LoadView';
import { PullToRefresh } from '@/kit/lists/PullToRefresh';
import { reloadShown } from '@/kit/lists/reloadShown';
import { RemovalQuestion } from '@/kit/overlays/RemovalQuestion';
import { QorBadge } from '@/kit/QorBadge';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { Sending } from '@/model/Sending';
import { textOfFailure } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { type ActiveDevice, ActiveDevices, iconOf, lastLoginText, nameOf, platformLabel } from './activeDevices';
import { endLocalSession } from './leaveAccount';

const ids = TestIds.activeDevicesScreen;

/** Where the account is signed in, and the way to end that. */
export const ActiveDevicesScreen = observer(
  class ActiveDevicesScreen extends BaseScreen {
    devices = new ActiveDevices();
    /**
     * One for the whole screen: while a removal is being sent, the other cards can't open their
     * question either.
     */
    removal = new Sending((device: ActiveDevice) => this.devices.remove(device), { mayRepeat: true });

    override componentDidMount() {
      void this.devices.refresh();
    }

    refresh = () => reloadShown(this.devices);

    _askRemove(device: ActiveDevice) {
      // While the last removal is being sent, the same device could be removed again, and that would fail.
      if (this.removal.isSending) return;
      const { removeCurrentTitle, removeTitle } = i18n.activeDevicesScreen;
      // The hint and the confirmation both hold on to the device that was tapped, so a list that
      // is reloaded while the sheet is open can't change which one is removed.
      showModal({
        title: device.current ? removeCurrentTitle : removeTitle,
        innerView: () => <RemovalHint device={device} />,
        buttons: [
          {
            text: i18n.general.remove,
            type: 'delete',
            testID: ids.removeButton.id,
            onPress: (sheet) => this._confirmRemove(sheet, device),
          },
          { text: i18n.general.cancel2, type: 'secondary', borderColor: 'gray', onPress: (sheet) => sheet.close() },
        ],
      });
    }

    _confirmRemove = async (sheet: Sheet, device: ActiveDevice) => {
      const tell = onlyHere(showNotification);
      // The sheet stays open and shows that it is busy until the outcome is known, as a failure
      // may need its buttons again.
      sheet.toggleLoading(true);
      const outcome = await this.removal.start(device);
      if (!outcome) return;
      // Nothing has reached the server, so the sheet becomes usable again and the person can
      // confirm once more from the same place.
      if (outcome.state === 'notSent') {
        sheet.toggleLoading(false);
        tell('error', textOfFailure(outcome.failure));
        return;
      }
      sheet.close();
      // The device may be gone or not. Success isn't claimed, and the local session is kept even
      // if this device was the one to remove.
      if (outcome.state === 'unknown') {
        tell('error', i18n.errors.outcomeUnknown);
        return;
      }
      // The message has to come first, because for the current device the next step ends the app.
      // For another device the reload isn't waited for; the sheet is closed by then.
      tell('success', StringUtils.replacePlaceholders(i18n.activeDevicesScreen.removed, nameOf(device)));
      // That closes the app.
      if (device.current) await endLocalSession();
      else void this.refresh();
    };

    override render() {
      const { devices } = this;
      // The pull indicator turns only if there is a value to keep showing during the load. At the
      // first load the value is missing and the three waiting cards stand in instead. An empty
      // list counts as a value, so reloading it shows the indicator.
      return (
        <ScreenView title={i18n.activeDevicesScreen.title}>
          <PullToRefresh refreshing={devices.isLoading && Boolean(devices.value)} onRefresh={() => void this.refresh()}>
            <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
              <LoadView
                load={devices}
                waiting={[0, 1, 2].map((index) => (
                  <WaitingCard key={index} />
                ))}
                isEmpty={(list) => !list.length}
                empty={<NoDevice />}
              >
                {(list) =>
                  list.map((device) => (
                    <DeviceCard key={device.id} device={device} onPress={() => this._askRemove(device)} />
                  ))
                }
              </LoadView>
            </ScrollView>
          </PullToRefresh>
        </ScreenView>
      );
    }
  },
);

/**
 * Stands in for the cards when loading succeeded but brought an empty list; a failed load doesn't
 * lead here.
 */
const NoDevice = observer(function NoDevice() {
  return (
    <View style={styles.empty}>
      <QorIcon icon={Icons.monitor} size={32} dynamicColor="success" />
      <QorText>{i18n.activeDevicesScreen.emptyTitle}</QorText>
    </View>
  );
});

/**
 * The badge marks the device in hand, whose removal also signs the person out here. A device whose
 * lastLogin is null loses that line altogether, rather than showing a label without a value. The
 * test id ends with the device's id, so that single cards can be told apart.
 */
const DeviceCard = observer(function DeviceCard({ device, onPress }: { device: ActiveDevice; onPress: () => void }) {
  const { current, platform, lastLogin } = i18n.activeDevicesScreen;
  return (
    <CardView marginBottom={12} testId={`${ids.card.id}-${device.id}`} onPress={onPress} style={styles.card}>
      <View style={styles.line}>
        <QorIcon icon={iconOf(device)} size={22} dynamicColor="success" />
        <QorText numberOfLines={1} fontWeight="semiBold" style={styles.name}>
          {nameOf(device)}
        </QorText>
        {device.current && <QorBadge color="green">{current}</QorBadge>}
      </View>
      <Fact label={platform} value={platformLabel(device.platform)} />
      {device.lastLogin !== null && <Fact label={lastLogin} value={lastLoginText(device.lastLogin)} />}
    </CardView>
  );
});

const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={[styles.line, styles.apart]}>
    <QorText isSecondary>{label}</QorText>
    <QorText fontWeight="semiBold">{value}</QorText>
  </View>
);

/**
 * Imitates a full card with its three lines: name, platform and last login. Each pair gives the
 * widths at the two ends of a line, so [64, 96] is a short bar at the start and a longer one at
 * the end.
 */
const WaitingCard = () => (
  <CardView marginBottom={12} style={styles.card}>
    {[
      [64, 96],
      [80, 40],
      [64, 96],
    ].map(([start, end], index) => (
      <View key={index} style={[styles.line, styles.apart]}>
        <QorSkeletonLine width={start} height={20} />
        <QorSkeletonLine width={end} height={20} />
      </View>
    ))}
  </CardView>
);

/**
 * The device's name is put into both the question and the hint. The hint differs for the current
 * device, as removing that one has consequences on this phone.
 */
const RemovalHint = observer(function RemovalHint({ device }: { device: ActiveDevice }) {
  const { removeDescription, removeCurrentHint, removeHint } = i18n.activeDevicesScreen;
  const named = (words: string) => StringUtils.replacePlaceholders(words, nameOf(device));
  return (
    <RemovalQuestion
      icon={iconOf(device)}
      iconColor={getTheme().text.success}
      question={named(removeDescription)}
      hint={named(device.current ? removeCurrentHint : removeHint)}
    />
  );
});

/**
 * flexGrow lets the content fill the screen even when it is short, which gives the empty view
 * height to be centred in. minWidth 0 lets a long name shrink and be cut off instead of pushing
 * the badge out of the line.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingHorizontal: Const.screenPaddingHorizontal, paddingTop: 12 },
  card: { gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  apart: { justifyContent: 'space-between' },
  name: { flex: 1, minWidth: 0 },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
});
