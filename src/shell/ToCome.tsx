import { observer } from 'mobx-react';
import { i18n } from '@/foundation';
import { EmptyListView } from '@/kit/EmptyListView';
import { BaseScreen } from './BaseScreen';
import { ScreenView } from './ScreenView';
import { TAB_IDS } from './ids';

/** Stands in for every screen whose feature is still to come. */
export const ToCome = observer(
  class ToCome extends BaseScreen<{ title?: string }> {
    override render() {
      const isTab = (Object.values(TAB_IDS) as string[]).includes(this.props.componentId);
      return (
        <ScreenView title={this.props.title} hasBottomTabBackground={isTab}>
          <EmptyListView message={i18n.profileScreen.comingSoon} />
        </ScreenView>
      );
    }
  },
);
