import { observer } from 'mobx-react';
import { createRef } from 'react';
import { StyleSheet } from 'react-native';
import { compareVersions, Const } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { QorView } from '@/kit/QorView';
import { css } from '@/kit/css';
import { hearMessages } from '@/kit/fields/hearMessages';
import { DeviceInfo, Navigation, PartnerPage } from '@/native';
import { BaseScreen, showSupport } from '@/shell';
import { readMessage } from './readMessage';
import { sharePicture } from './sharePicture';

const { widgetAction } = Const;

/** The first version of the app that could share PDF files. */
const firstWithPdf = '1.3.30';

/** A partner's service: a page of its own, over the whole screen. */
export const WidgetScreen = observer(
  class WidgetScreen extends BaseScreen<{ mainUrl: string; title?: string }, { isLoading: boolean }> {
    override state = { isLoading: true };
    page = createRef<PartnerPage>();
    /** A page has said that it can hear the app. */
    isHeard = false;
    stopHearing = () => {};
    /** Another screen is above. It can be a payment: the page must neither get its code nor close it. */
    isCovered = false;
    covering = Navigation.onDisappear(this.props.componentId, () => {
      this.isCovered = true;
      this.stopHearing();
    });

    override onShow() {
      this.isCovered = false;
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.covering.remove();
      this.stopHearing();
    }

    postMessageToWebView(action: string, payload: unknown) {
      return this.page.current?.call(payload, action);
    }

    greet = () => {
      this.isHeard = true;
      const version = DeviceInfo.appVersion;
      const pdfSupport = compareVersions(version, firstWithPdf);
      void this.postMessageToWebView(widgetAction.config, { version, pdfSupport });
    };

    receive = (text: string) => {
      if (this.isCovered) return;
      const message = readMessage(text);
      if (message?.action === widgetAction.close) this.navigatePop();
      if (message?.action === widgetAction.help) showSupport();
      if (message?.action === widgetAction.download) sharePicture(message);
      if (message?.action === widgetAction.startListening) this.hearCode();
      if (message?.action === widgetAction.stopListening) this.stopHearing();
    };

    /** The page gets one code. For another one it has to ask again. */
    hearCode() {
      this.stopHearing();
      this.stopHearing = hearMessages((message) => {
        void this.postMessageToWebView(widgetAction.OTP, message);
        return false;
      });
    }

    /** The partner's page handles Back. If it doesn't answer, the screen closes. */
    override onBackPress() {
      if (!this.isHeard) this.navigatePop();
      else void this.postMessageToWebView(widgetAction.back, '')?.then((isHeard) => isHeard || this.navigatePop());
    }

    override render() {
      return (
        <QorView style={styles.whole}>
          <PartnerPage
            ref={this.page}
            address={this.props.mainUrl}
            title={this.props.title ?? ''}
            onMessage={this.receive}
            onReady={this.greet}
            onLoad={() => this.setState({ isLoading: false })}
          />
          {this.state.isLoading && <Loading visible type="cover" />}
        </QorView>
      );
    }
  },
);

const styles = StyleSheet.create({
  whole: css({ flex: 1, paddingTop: 'env(safe-area-inset-top)', paddingBottom: 'env(safe-area-inset-bottom)' }),
});
