import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, type Sheet, TestIds, i18n, showModal, showNotification } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { css } from '@/kit/css';
import { ErrorView } from '@/kit/lists/ErrorView';
import { Navigation, PartnerPage } from '@/native';
import { Session } from '@/services';
import { BaseScreen } from '@/shell';
import { readMessage } from '../readMessage';
import { questions } from './answers';
import { assistantAddress } from './assistantAddress';
import { destinations } from './destinations';

/** Only these: the tables below would also find what every object has, such as "constructor". */
const actions: unknown[] = Object.values(Const.tirvo.actions);

/** The screen on which the assistant is being opened. */
let openingOn: string | undefined;

/** The support assistant: a page that answers with the person's own accounts, and opens screens that it speaks of. */
export const SupportModal = {
  /** Its address can be long in coming. Meanwhile further taps open no second one, and another screen isn't covered. */
  async show() {
    const { currentId } = BaseScreen;
    if (openingOn === currentId) return;
    openingOn = currentId;
    const isAwaited = () => openingOn === currentId && BaseScreen.currentId === currentId;
    try {
      const address = await assistantAddress();
      if (!isAwaited()) return;
      showModal({
        title: i18n.profileScreen.moreOptions.onlineSupport,
        showHeader: false,
        innerView: (sheet) => <Assistant address={address} sheet={sheet} />,
      });
    } catch {
      if (isAwaited()) showNotification('error', i18n.exceptions.loadingWidgetHasProblem);
    } finally {
      if (openingOn === currentId) openingOn = undefined;
    }
  },
};

class Assistant extends Component<{ address: string; sheet: Sheet }, { isLoading: boolean; isMissing: boolean }> {
  override state = { isLoading: true, isMissing: false };
  page = createRef<PartnerPage>();

  receive = (text: string) => {
    const { action, params } = readMessage(text) ?? {};
    if (!actions.includes(action)) return;
    const given = typeof params === 'object' && params !== null ? (params as Record<string, unknown>) : {};
    const open = destinations[String(action)]?.(given);
    if (open) {
      this.props.sheet.close(() => {
        // A notice about the microphone may lie above the assistant. The question to log in again has to stay, for all
        // requests wait for its answer.
        if (!Session.tokenExpireModalIsShowing) Navigation.dismissAllOverlays();
        open();
      });
    }
    // Answers that come after the sheet has closed go nowhere: its page is gone.
    else questions[String(action)]?.(given, (answer) => void this.page.current?.call(answer));
  };

  override render() {
    if (this.state.isMissing) {
      const tryAgain = () => this.setState({ isLoading: true, isMissing: false });
      return (
        <View testID={TestIds.supportModal.id} style={styles.page}>
          <ErrorView message={i18n.exceptions.loadingWidgetHasProblem} onTryAgain={tryAgain} />
        </View>
      );
    }
    return (
      <View testID={TestIds.supportModal.id} style={styles.page}>
        <PartnerPage
          ref={this.page}
          address={this.props.address}
          title={i18n.profileScreen.moreOptions.onlineSupport}
          features={['microphone']}
          onMessage={this.receive}
          onLoad={() => this.setState({ isLoading: false })}
          onError={() => this.setState({ isMissing: true })}
        />
        {this.state.isLoading && <Loading visible type="cover" />}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: css({ height: '75dvh' }) });
