import { observer } from 'mobx-react';
import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ButtonSpec, Const } from '@/foundation';
import { Boundary } from '@/kit/Boundary';
import { Loading } from '@/kit/Loading';
import { ButtonGroup } from '@/kit/QorButton';
import { QorView, type QorViewProps } from '@/kit/QorView';
import type { Bank } from '@/model/Bank';
import { AppDatabaseProvider } from '@/model/appDatabase/AppDatabaseProvider';
import { BaseScreen } from './BaseScreen';
import { BottomTabBg } from './BottomTabBg';
import { TabView } from './TabView';
import { TopBar, type TopBarProps } from './TopBar';
import { addBank } from './addBank';
import { css } from '@/kit/css';

const SHOW_FOOTER_BUTTONS_DURATION = 350;
const HIDE_FOOTER_BUTTONS_DURATION = 350;

export interface ScreenViewProps {
  children?: ReactNode;
  /** The ground of the content. */
  backgroundColor?: QorViewProps['bgColor'];
  title?: string;
  subTitle?: ReactNode;
  topBarVisible?: boolean;
  topBarBackgroundColor?: QorViewProps['bgColor'];
  topBarNavigationType?: string;
  topBarOnNavigationPress?: () => void;
  hasPadding?: boolean;
  /** False for buttons that `showFooterButtons` brings later. */
  buttonsVisibleAtFirst?: boolean;
  footerButtons?: (Omit<ButtonSpec, 'onPress'> & { onPress?: () => unknown })[] | null;
  /** Shows the children, which have to be `PageView`s, as pages with titles. */
  useTab?: boolean;
  onTabChange?: (page: number) => void;
  defaultActiveTab?: number;
  TabScrollEnabled?: boolean;
  /** For the first screen of a tab, or of all: leaves room for the tabs, and shows no back button. */
  hasBottomTabBackground?: boolean;
  isModal?: boolean;
  endActionButton?: TopBarProps['endActionButton'];
  /** The screen's `payment`: while it runs, everything is covered. */
  payment?: { readonly isSending: boolean };
  testId?: string;
  testIdCollection?: { topBar?: TopBarProps['testIdCollection'] };
}

interface State {
  footerShown: boolean;
}

/** What couldn't be drawn is asked for again, as when the person comes back to the screen. */
function loadAgain() {
  BaseScreen.current?.loadFigures();
  BaseScreen.current?.onShow();
}

/** The frame that every screen is drawn in: top bar, content or pages, and a row of buttons at the foot. */
export const ScreenView = observer(
  class ScreenView extends Component<ScreenViewProps, State> {
    override state: State = { footerShown: this.props.buttonsVisibleAtFirst ?? true };

    showFooterButtons() {
      this.setState({ footerShown: true });
    }

    hideFooterButtons() {
      this.setState({ footerShown: false });
    }

    /** Lets the person choose a bank to add. */
    showAddBankModal() {
      addBank();
    }

    /** Starts adding this bank. */
    showConfirmationModal(bank: Bank) {
      addBank(bank);
    }

    override render() {
      return <AppDatabaseProvider>{this.renderFrame()}</AppDatabaseProvider>;
    }

    renderFrame() {
      const { topBarVisible = true, hasBottomTabBackground = false, backgroundColor, testId } = this.props;
      const { topBarOnNavigationPress = () => BaseScreen.current?.onAndroidBackButtonPress() } = this.props;
      return (
        <QorView testId={testId} style={styles.whole}>
          {topBarVisible ? (
            <TopBar
              title={this.props.title}
              subTitle={this.props.subTitle}
              backgroundColor={this.props.topBarBackgroundColor}
              navigationType={this.props.topBarNavigationType}
              isModal={this.props.isModal}
              onNavigationPress={topBarOnNavigationPress}
              disabledBack={hasBottomTabBackground}
              endActionButton={this.props.endActionButton}
              testIdCollection={this.props.testIdCollection?.topBar}
              messageQuestionButton={false}
            />
          ) : (
            <QorView bgColor={backgroundColor} style={styles.statusBar} />
          )}
          <QorView bgColor={backgroundColor} style={[styles.content, this.props.hasPadding && styles.padded]}>
            <Boundary onTryAgain={loadAgain}>{this.renderContent()}</Boundary>
          </QorView>
          {this.renderFooter()}
          {this.props.payment?.isSending && <Loading visible type="cover" />}
          <BottomTabBg show={hasBottomTabBackground} />
        </QorView>
      );
    }

    renderContent() {
      const { useTab, children, onTabChange, defaultActiveTab, TabScrollEnabled } = this.props;
      if (!useTab) return children;
      return (
        <TabView onTabChange={onTabChange} defaultActiveTab={defaultActiveTab} scrollEnabled={TabScrollEnabled}>
          {children}
        </TabView>
      );
    }

    renderFooter() {
      const { footerButtons } = this.props;
      if (!footerButtons?.length) return null;
      const { footerShown } = this.state;
      return (
        // Hidden buttons must not be pressed.
        <View {...(!footerShown && { inert: true })} style={[styles.footer, footerShown ? styles.there : styles.away]}>
          <ButtonGroup buttons={footerButtons} />
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  // Otherwise the browser could scroll to the hidden buttons and move the top bar out of sight.
  whole: css({ flex: 1, overflow: 'clip' }),
  statusBar: { height: 'env(safe-area-inset-top)' },
  content: { flex: 1, minHeight: 0 },
  padded: { paddingHorizontal: Const.screenPaddingHorizontal },
  footer: {
    paddingBottom: 'env(safe-area-inset-bottom)',
    transitionProperty: 'opacity, transform',
  },
  there: { transitionDuration: `${SHOW_FOOTER_BUTTONS_DURATION}ms` },
  away: { opacity: 0, transform: 'translateY(70px)', transitionDuration: `${HIDE_FOOTER_BUTTONS_DURATION}ms` },
});
