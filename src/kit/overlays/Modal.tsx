/*
 * Shows a sheet with a title, a body and buttons, whose content the caller can change through the
 * setters while it is open. Props only give the first values of what is in the state. Mounting
 * starts the entrance and takes over input. The cross, a drag, a tap outside, the back key and a
 * chosen list item all end in `close`, where `closing` is set before anything else happens. From
 * then on presses on buttons and list items do nothing, while the animation and the dismissal of
 * the overlay run their course.
 */
import { observer } from 'mobx-react';
import { Component, type ReactNode, createRef } from 'react';
import { PanResponder, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import {
  type ButtonSpec,
  Const,
  Icons,
  Metrics,
  type ModalListItem,
  type ModalOptions,
  ModalTypes,
  type Sheet,
  getTheme,
  i18n,
} from '@/foundation';
import { CrashReporter, Keyboard, Navigation, warn } from '@/native';
import { Boundary } from '../Boundary';
import { Loading } from '../Loading';
import { ModalActionListItem } from './ModalActionListItem';
import { ButtonGroup } from '../QorButton';
import { QorIcon } from '../QorIcon';
import { QorSwitch } from '../fields/QorSwitch';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { css } from '../css';
import { follow, glideBack, rise, sink } from './motion';
import { takeInput } from './takeInput';

/**
 * In milliseconds, like the three below.
 */
export const SHOW_OPACITY_DURATION = 400;
export const SHOW_POSITION_DURATION = 400;
export const HIDE_OPACITY_DURATION = 300;
export const HIDE_POSITION_DURATION = 300;
/**
 * How far down a slow drag has to go to close the sheet. A fast one needs less, see
 * `onPanResponderRelease`.
 */
const dragAway = 120;

/**
 * What can change while the sheet is open. The first four can be set by whoever holds the sheet;
 * `toggled` follows the switch in the body.
 */
interface State {
  title: string;
  closeable: boolean;
  buttons: ButtonSpec[];
  innerView: ((sheet: Sheet) => ReactNode) | undefined;
  toggled: boolean;
}

/**
 * Whether a handler can be called. One that is something else is reported, and the sheet goes on: nobody should be caught in
 * it by such a mistake.
 */
function isHandler(value: unknown, problem: string, extra: Record<string, unknown>) {
  // A missing handler is fine and passes without a report. `null` is not: it differs from
  // `undefined`, so it is reported like any other wrong value.
  const isCallable = typeof value === 'function';
  if (!isCallable && value !== undefined) CrashReporter.captureMessage(problem, 'error', extra);
  return isCallable;
}

/** The bottom sheet. It opens when it is created, and closes only once, whatever asks for it. */
export const Modal = observer(
  class Modal extends Component<ModalOptions & { componentId?: string }, State> implements Sheet {
    /**
     * Read from the props once. A later change of `title`, `closeable`, `buttons` or `innerView`
     * in the props has no effect; the setters are the way to change them.
     */
    override state: State = {
      title: this.props.title ?? '',
      closeable: this.props.closeable ?? true,
      buttons: this.props.buttons ?? [],
      innerView: this.props.innerView,
      toggled: this.props.toggleContent?.initialStatus ?? false,
    };

    sheet = createRef<HTMLElement>();
    loading = createRef<InstanceType<typeof Loading>>();
    backdrop = createRef<HTMLElement>();
    /** Holds the sheet, and is what moves. */
    front = createRef<HTMLElement>();
    /** The sheet has finished opening. Before that, the second tap of a double tap could close it at once. */
    open = false;
    /**
     * Set by `close` and not reset, so an instance can't be opened again.
     */
    closing = false;
    /**
     * Whether it was the back key that made the sheet close. `goBack` needs this to tell a second
     * quick press from a first one meant for the next screen.
     */
    closedByBack = false;
    /** The element that had the focus before the sheet opened. */
    opener = document.activeElement;
    returnInput: (() => void) | undefined;

    drag = PanResponder.create({
      // Asked at each touch, so `setCloseable` takes effect on dragging at once.
      onStartShouldSetPanResponder: () => this.draggable,
      // A touch that began on something within the grip becomes a drag only after more than 4
      // points downwards, which leaves small movements to taps.
      onMoveShouldSetPanResponder: (_, { dy }) => this.draggable && dy > 4,
      // An upward drag counts as 0, so the sheet can't be pulled away from the bottom edge.
      onPanResponderMove: (_, { dy }) => follow(this.front, Math.max(dy, 0)),
      // Either distance or speed is enough. 121 points close the sheet at any speed, and 30 points
      // do so at 0.9 points per millisecond, but at 0.5 the sheet glides back. `closeable` is
      // asked again because it may have been switched off during the drag.
      onPanResponderRelease: (_, { dy, vy }) => {
        if (this.state.closeable && (dy > dragAway || (dy > 20 && vy > 0.8))) this.close();
        else glideBack(this.front, Math.max(dy, 0));
      },
      // Something else has taken over the touch. That is no decision of the person, so the sheet
      // goes back however far it was dragged.
      onPanResponderTerminate: (_, { dy }) => glideBack(this.front, Math.max(dy, 0)),
    });

    /**
     * A sheet that can't be closed can't be dragged either, whatever the prop says. This also
     * decides how the header looks: with a handle if it is draggable, with a cross if it is only
     * closeable.
     */
    get draggable() {
      return this.state.closeable && (this.props.draggable ?? true);
    }

    override componentDidMount() {
      void rise(this, { opacity: SHOW_OPACITY_DURATION, position: SHOW_POSITION_DURATION }).then(
        () => (this.open = true),
      );
      // Comes 700 ms after mounting, which leaves 300 ms after the time for the entrance. A sheet
      // that has begun to close by then doesn't report that it was shown.
      setTimeout(() => !this.closing && this.props.onShow?.(), SHOW_POSITION_DURATION + 300);
      // In a sheet for typing the first input is handed over, to start with. If there is none, or
      // the sheet isn't for typing, this is falsy and the sheet itself is used below.
      const field = this.props.isForTyping && this.sheet.current?.querySelector('input');
      this.returnInput = takeInput(field || this.sheet.current, this.opener, this.goBack);
    }

    /**
     * Stands here and not in `close`, so it also runs if the sheet is removed without closing
     * itself.
     */
    override componentWillUnmount() {
      this.returnInput?.();
    }

    setTitle(title: string) {
      this.setState({ title });
    }

    setButtons(buttons: ButtonSpec[]) {
      this.setState({ buttons });
    }

    setInnerView(innerView: (sheet: Sheet) => ReactNode) {
      this.setState({ innerView });
    }

    /**
     * With false, the handle, the cross, the drag, the tap outside and the back key stop working
     * together, for instance during a step that must not be interrupted. `close` itself still
     * works when called from code.
     */
    setCloseable(closeable: boolean) {
      this.setState({ closeable });
    }

    toggleLoading(visible: boolean) {
      this.loading.current?.setVisible(visible);
    }

    /** Closes the sheet for the person, if that is allowed. */
    leave = () => {
      if (this.state.closeable) this.close();
    };

    /** Handles the back key, and returns whether the screen below must not. */
    goBack = () => {
      // While the sheet leaves, the key is for the screen that one of its buttons may have opened. But a second quick
      // press must not close that screen too, and a press during a payment must not hide how it ended.
      if (this.closing) return this.closedByBack || !this.state.closeable;
      // `leave` sets `closing` synchronously if the sheet may close, so the next line records
      // whether this press was the one that closed it. In a sheet that isn't closeable it stays
      // false.
      this.leave();
      this.closedByBack = this.closing;
      return true;
    };

    tapOutside = () => {
      if (this.open) this.leave();
    };

    /**
     * The callback runs after the animation and the dismissal, but `onClose` runs before this
     * method returns, so `onClose` comes first. Without a `componentId` there is no overlay to
     * dismiss, and the callback follows the animation. Later calls return true too, but their
     * callbacks are dropped. `closeable` isn't asked here; that is up to `leave` and the drag.
     */
    close(callback?: () => void) {
      if (this.closing) return true;
      this.closing = true;
      Keyboard.dismiss();
      const { onClose, title, componentId } = this.props;
      void sink(this, { opacity: HIDE_OPACITY_DURATION, position: HIDE_POSITION_DURATION })
        .then(() => (componentId ? Navigation.dismissOverlay(componentId) : undefined))
        .then(() => callback?.())
        .catch((error: unknown) => warn('The sheet could not close:', error));
      // If this fails, the sheet must go all the same: it takes no touches any more.
      const extra = { title, onCloseType: typeof onClose };
      if (isHandler(onClose, 'Modal close(): onClose is not a function', extra)) onClose!();
      return true;
    }

    /**
     * Closes first and acts afterwards, so `closing` is already set when the item's handler opens
     * something else, and a second tap finds it set and stops. `onClose` has therefore run before
     * the handler, which gets the sheet as its argument.
     */
    choose({ onPress, title }: ModalListItem) {
      if (this.closing) return;
      this.close();
      const extra = { itemTitle: title, onPressType: typeof onPress };
      // An item is there to be pressed, so a missing handler is a mistake here, unlike elsewhere.
      // Turning `undefined` into `null` makes `isHandler` report it.
      if (isHandler(onPress ?? null, 'Modal list item onPress is not a function', extra)) onPress(this);
    }

    /**
     * The switch reports its old state, while the handler gets the new one: turned on, `wasOn` is
     * false and the handler receives true. The state is set before the handler is looked at, so
     * the switch moves even if there is none.
     */
    toggle = (wasOn: boolean) => {
      this.setState({ toggled: !wasOn });
      const { title, toggleContent } = this.props;
      const change = toggleContent?.onChangeToggleStatus;
      const extra = { title, onChangeToggleStatusType: typeof change };
      if (isHandler(change, 'Modal toggle onChangeToggleStatus is not a function', extra)) change!(!wasOn);
    };

    override render() {
      const { showHeader = true, fullscreen, centerScreenModal, stickyBottom } = this.props;
      // Taken from the state and not from the props, or the setters would show no effect.
      const { closeable, buttons, title } = this.state;
      return (
        <View style={[StyleSheet.absoluteFill, styles.area, centerScreenModal && styles.centred]}>
          <View ref={this.backdrop as never} style={[StyleSheet.absoluteFill, styles.backdrop]} />
          <Pressable aria-hidden tabIndex={-1} onPress={this.tapOutside} style={StyleSheet.absoluteFill} />
          <View
            ref={this.front as never}
            style={[styles.sheet, fullscreen && styles.full, centerScreenModal && styles.card]}
          >
            <QorView
              ref={this.sheet as never}
              role="dialog"
              testId={this.props.testId}
              aria-modal
              aria-label={title}
              tabIndex={-1}
              style={[
                styles.face,
                fullscreen ? [styles.full, styles.belowBar] : styles.round,
                centerScreenModal && styles.roundFoot,
                stickyBottom && styles.sticky,
              ]}
            >
              <View {...this.drag.panHandlers} style={this.draggable && [styles.grip, !showHeader && styles.bareGrip]}>
                {this.draggable && <QorView customBgColor={getTheme().background.level5} style={styles.handle} />}
                {showHeader && (
                  <View style={styles.header}>
                    <QorText role="heading" aria-level={2} fontWeight="semiBold" numberOfLines={3} style={styles.title}>
                      {title}
                    </QorText>
                    {closeable && !this.draggable && (
                      <Pressable
                        role="button"
                        aria-label={i18n.general.close}
                        onPress={this.leave}
                        style={styles.cross}
                      >
                        <QorIcon icon={Icons.cancel} size={Const.topBarIconSize} />
                      </Pressable>
                    )}
                  </View>
                )}
              </View>
              {this.renderBody()}
              <ButtonGroup
                buttons={buttons.map((spec) => ({
                  ...spec,
                  // The buttons can still be seen while the sheet closes, but must not do anything then.
                  onPress: () => !this.closing && typeof spec.onPress === 'function' && spec.onPress(this),
                }))}
              />
              <Loading ref={this.loading} type="cover" />
            </QorView>
          </View>
        </View>
      );
    }

    /**
     * A list sheet draws `listData` and ignores `innerView`; any other type does the opposite. The
     * switch can stand below either. List items come from the props, so unlike the inner view they
     * have no setter. The buttons aren't part of this, which keeps them in place while the body
     * scrolls.
     */
    renderBody() {
      const { type = ModalTypes.Custom, listData = [], toggleContent } = this.props;
      return (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={[styles.body, this.props.fullscreen && styles.grow]}
          contentContainerStyle={[this.props.fullscreen && styles.grow, type === ModalTypes.List && styles.list]}
        >
          {type === ModalTypes.List
            ? listData.map((item, index) => (
                <ModalActionListItem key={index} {...item} onPress={() => this.choose(item)} style={styles.row} />
              ))
            : this.state.innerView && <Boundary>{() => this.state.innerView!(this)}</Boundary>}
          {toggleContent && (
            <View style={styles.row}>
              <QorSwitch label={toggleContent.title} isOn={this.state.toggled} onChange={this.toggle} />
            </View>
          )}
        </ScrollView>
      );
    }
  },
);

/**
 * In the style arrays above a later entry wins over an earlier one, so their order matters: `full`
 * lifts the height limit of `sheet`, `card` sets a lower one, and `sticky` replaces the bottom
 * padding of `face`. `body` may shrink but not grow, so a short sheet is only as high as its
 * content and a long one scrolls; `grow` lets it fill a full screen.
 */
const styles = StyleSheet.create({
  // What is hidden can still be scrolled to: typing in a sheet that is on its way up would move it too far.
  area: css({ justifyContent: 'flex-end', overflow: 'clip' }),
  centred: { justifyContent: 'center' },
  backdrop: { backgroundColor: '#000000bb' },
  sheet: { maxHeight: `calc(100% - ${Const.topBarHeaderHeight}px)` },
  full: { height: '100%', maxHeight: '100%' },
  belowBar: { paddingTop: 'env(safe-area-inset-top)' },
  card: { marginHorizontal: '12%', maxHeight: '64%' },
  face: { flexShrink: 1, outlineWidth: 0, paddingBottom: 'env(safe-area-inset-bottom)' },
  round: { borderTopStartRadius: 15, borderTopEndRadius: 15, overflow: 'hidden' },
  roundFoot: { borderRadius: 15 },
  sticky: { paddingBottom: 30 },
  grip: { touchAction: 'none', cursor: 'grab' },
  bareGrip: { height: 32 },
  handle: { alignSelf: 'center', width: 40, height: 4, borderRadius: 2, marginTop: 10 },
  header: {
    minHeight: Const.topBarHeaderHeight,
    paddingVertical: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: Metrics.fontSize.Base, textAlign: 'center', marginHorizontal: Const.topBarActionButtonWidth },
  cross: {
    position: 'absolute',
    start: 0,
    width: Const.topBarActionButtonWidth,
    height: Const.topBarHeaderHeight,
    alignItems: 'center',
    justifyContent: 'center',
  },
  body: { flexGrow: 0, flexShrink: 1 },
  grow: { flexGrow: 1 },
  list: { paddingBottom: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: Metrics.padding.screen.horizontal,
    marginVertical: 10,
  },
});
