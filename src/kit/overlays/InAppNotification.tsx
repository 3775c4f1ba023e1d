import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { AppUtils, Colors, Const, Icons, Metrics, type NotificationOptions, TestIds } from '@/foundation';
import { Navigation, play } from '@/native';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { follow, glideBack, leaving } from './motion';

export const DISPLAY_DURATION = 250;
export const DISMISS_DURATION = 250;
const stay = 2000;
const dragAway = 35;
/** Above the screen, where it comes from and goes to. */
const away = { opacity: 0, y: -100 };

type Toast = InstanceType<typeof InAppNotification>;
let shown: Toast | undefined;

function replaceShown(toast: Toast) {
  shown?.dismiss();
  shown = toast;
  AppUtils.setAppNotificationRun(true);
  toast.show();
}

/**
 * A short message that drops in from the top and leaves by itself. Only one is shown at a time: an error or another urgent
 * one takes the place of the one before, or a failed press would look as if nothing had happened. So does a success of an
 * error, or what was done would look as if it had failed. Any other message is dropped.
 */
export const InAppNotification = observer(
  class InAppNotification extends Component<NotificationOptions & { componentId: string }, { present: boolean }> {
    override state = { present: false };
    card = createRef<HTMLElement>();
    timer: ReturnType<typeof setTimeout> | undefined;

    drag = PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dy }) => dy < -4,
      onPanResponderMove: (_, { dy }) => follow(this.card, Math.min(dy, 0)),
      onPanResponderRelease: (_, { dy }) => (dy < -dragAway ? this.dismiss() : glideBack(this.card, Math.min(dy, 0))),
      onPanResponderTerminate: (_, { dy }) => glideBack(this.card, Math.min(dy, 0)),
    });

    override componentDidMount() {
      // Checked here and not earlier: two messages can be created in the same step, and the second has to see the first.
      const { type, title, isUrgent } = this.props;
      const isNext = isUrgent || (type === 'success' && shown?.props.type === 'error');
      if (AppUtils._isInAppNotification && !isNext) return this.remove();
      if (shown?.props.title === title) {
        shown.leaveLater();
        return this.remove();
      }
      replaceShown(this);
    }

    show() {
      this.setState({ present: true }, () => {
        void play(this.card.current, { from: away, to: {}, duration: DISPLAY_DURATION }).then(() => {
          if (shown === this) this.leaveLater();
        });
      });
    }

    leaveLater() {
      clearTimeout(this.timer);
      this.timer = setTimeout(this.dismiss, stay);
    }

    /** However this message is removed, the next one may be shown. */
    override componentWillUnmount() {
      this.giveWay();
    }

    giveWay() {
      clearTimeout(this.timer);
      if (shown !== this) return;
      shown = undefined;
      AppUtils.setAppNotificationRun(false);
    }

    dismiss = () => {
      this.giveWay();
      void play(this.card.current, { to: away, duration: DISMISS_DURATION, easing: leaving }).then(() => this.remove());
    };

    remove() {
      Navigation.dismissOverlay(this.props.componentId).catch(() => {});
    }

    override render() {
      const { type, title, testID } = this.props;
      if (!this.state.present) return null;
      return (
        <View testID={TestIds.inAppNotification.id} style={styles.band}>
          <View
            ref={this.card as never}
            dataSet={{ message: '' }}
            {...this.drag.panHandlers}
            style={[styles.card, { backgroundColor: Colors.inAppNotification[type] }]}
          >
            <Pressable role={type === 'error' ? 'alert' : 'status'} onPress={this.dismiss} style={styles.row}>
              <QorIcon icon={Icons.notifications[type]} size={25} color={Colors.inAppNotification.icon} />
              <QorText
                fontWeight="semiBold"
                numberOfLines={4}
                testId={testID ?? TestIds.inAppNotification.title.id}
                style={[styles.title, { color: Colors.general.white }]}
              >
                {title}
              </QorText>
              <QorIcon icon={Icons.cancel} size={20} color={Colors.general.white} />
            </Pressable>
          </View>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    pointerEvents: 'box-none',
    paddingTop: 'env(safe-area-inset-top)',
  },
  card: {
    margin: Const.screenPaddingHorizontal,
    marginTop: 5,
    borderRadius: Metrics.radius.S,
    boxShadow: '0 4px 16px #0003',
    touchAction: 'none',
  },
  row: { flexDirection: 'row', alignItems: 'center', padding: 15 },
  title: { flex: 1, marginHorizontal: 10, fontSize: Metrics.fontSize.M },
});
