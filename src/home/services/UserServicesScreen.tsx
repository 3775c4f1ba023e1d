import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, StorageUtils, i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { BaseScreen, ScreenView } from '@/shell';
import { DragingList } from './DragingList';
import { HintComponent } from './HintComponent';

const { servicesFirstTime } = Const.storageKeys;

/** The services tab: everything that the person can do with the app, in an order of their own. */
export const UserServicesScreen = observer(
  class UserServicesScreen extends BaseScreen<object, { visibleHint: boolean }> {
    override state = { visibleHint: false };

    /** The tab is made together with the others, but the hint has to move before the person's eyes. */
    override onShow() {
      void StorageUtils.getItem(servicesFirstTime).then((known) => known ?? this.setState({ visibleHint: true }));
    }

    closeHint = () => {
      this.setState({ visibleHint: false });
      void StorageUtils.setItem(servicesFirstTime, 'false');
    };

    /** The tabs below the hint lead away from it. On another screen the back key is not for the hint. */
    goBack = () => {
      if (BaseScreen.currentId !== this.props.componentId) return false;
      this.closeHint();
      return true;
    };

    override render() {
      const { title, usefullServices, titleUserUsefullDescription } = i18n.userServices;
      return (
        <>
          <ScreenView title={title} hasBottomTabBackground>
            <View style={styles.heading}>
              <QorText fontWeight="semiBold">{usefullServices}</QorText>
              <QorText isSecondary fontWeight="light">
                {titleUserUsefullDescription}
              </QorText>
            </View>
            <DragingList />
          </ScreenView>
          {this.state.visibleHint && <HintComponent onClose={this.closeHint} onBack={this.goBack} />}
        </>
      );
    }
  },
);

const styles = StyleSheet.create({ heading: { paddingHorizontal: Const.screenPaddingHorizontal, gap: 4 } });
