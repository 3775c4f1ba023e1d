/*
 * Shows a question with two buttons in an overlay, and reports the answer once the overlay is
 * gone. Mounting starts the entrance and takes over input; a button, a tap beside the card or the
 * back handler then leads to `close`, directly or through `leave`. The `closing` flag lets only
 * the first of these through, so at most one of `onConfirm` and `onCancel` is called.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { type ConfirmOptions, Const, Metrics, i18n } from '@/foundation';
import { Keyboard, Navigation } from '@/native';
import { ButtonGroup } from '../QorButton';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { rise, sink } from './motion';
import { takeInput } from './takeInput';

const START_CONTAINER_OPACITY_DURATION = 400;
const START_CONTAINER_POSITION_DURATION = 400;
const CLOSE_CONTAINER_OPACITY_DURATION = 300;
const CLOSE_CONTAINER_POSITION_DURATION = 300;

/** The small dialog that asks one question. */
export const Confirm = observer(
  class Confirm extends Component<ConfirmOptions & { componentId: string }> {
    /**
     * `rise` and `sink` get the whole component, so these refs are part of what they are handed.
     */
    backdrop = createRef<HTMLElement>();
    front = createRef<HTMLElement>();
    closing = false;
    card = createRef<HTMLElement>();
    /**
     * Read while the instance is created, before `componentDidMount` hands the card to
     * `takeInput`. Read any later, it could already be something inside the dialog.
     */
    opener = document.activeElement;
    returnInput: (() => void) | undefined;

    override componentDidMount() {
      void rise(this, { opacity: START_CONTAINER_OPACITY_DURATION, position: START_CONTAINER_POSITION_DURATION });
      // The handler returns true even if `leave` did nothing, so a dialog that can't be closed
      // still keeps the back key from the screen below.
      this.returnInput = takeInput(this.card.current, this.opener, () => {
        this.leave();
        return true;
      });
    }

    override componentWillUnmount() {
      this.returnInput?.();
    }

    /**
     * The callback waits for the animation and the dismissal, so whatever it opens doesn't meet
     * this dialog. If either fails, the callback is skipped. Calls after the first return true as
     * well, but their callbacks are dropped: a quick tap on the second button can't give a second
     * answer.
     */
    close(callback?: () => void) {
      if (this.closing) return true;
      this.closing = true;
      Keyboard.dismiss();
      void sink(this, { opacity: CLOSE_CONTAINER_OPACITY_DURATION, position: CLOSE_CONTAINER_POSITION_DURATION })
        .then(() => Navigation.dismissOverlay(this.props.componentId))
        .then(callback, () => {});
      return true;
    }

    /** Closes the dialog without an answer. */
    leave = () => {
      // `closeable` has to be set for this: if it is missing, only the two buttons close the
      // dialog. Neither `onConfirm` nor `onCancel` is called here.
      if (this.props.closeable) this.close();
    };

    override render() {
      const { message, type = 'yes-no', onConfirm, onCancel } = this.props;
      const { yes, no, confirm, cancel } = i18n.general;
      const [agree, refuse] = type === 'yes-no' ? [yes, no] : [confirm, cancel];
      return (
        <View style={[StyleSheet.absoluteFill, styles.area]}>
          <View ref={this.backdrop as never} style={[StyleSheet.absoluteFill, styles.backdrop]} />
          <View ref={this.front as never}>
            <Pressable aria-hidden tabIndex={-1} onPress={this.leave} style={StyleSheet.absoluteFill} />
            <QorView
              ref={this.card as never}
              role="alertdialog"
              aria-modal
              aria-label={message}
              tabIndex={-1}
              bgColor="surface"
              style={styles.card}
            >
              <QorText numberOfLines={6} style={styles.message}>
                {message}
              </QorText>
              <ButtonGroup
                backgroundColor="surface"
                buttons={[
                  { text: agree, onPress: () => this.close(onConfirm) },
                  { text: refuse, type: 'secondary', onPress: () => this.close(onCancel) },
                ]}
              />
            </QorView>
          </View>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  area: { justifyContent: 'center' },
  backdrop: { backgroundColor: '#000000bb' },
  card: {
    marginHorizontal: Const.screenPaddingHorizontal,
    padding: Metrics.padding.screen.vertical,
    borderRadius: Metrics.radius.L,
    outlineWidth: 0,
  },
  message: { marginVertical: 30, textAlign: 'center' },
});
