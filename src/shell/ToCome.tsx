/*
 * Shows a clock and a "coming soon" message inside the shared screen frame, which is set up
 * differently for a tab than for a screen opened on top.
 */
import { observer } from 'mobx-react';
import { Icons, i18n } from '@/foundation';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { BaseScreen } from './BaseScreen';
import { ScreenView } from './ScreenView';
import { TAB_IDS } from './ids';

/** A placeholder for a screen that doesn't exist yet. */
export const ToCome = observer(
  class ToCome extends BaseScreen {
    override render() {
      // The cast widens the array's type so that `includes` accepts any string.
      const isTab = (Object.values(TAB_IDS) as string[]).includes(this.props.componentId);
      return (
        <ScreenView hasBottomTabBackground={isTab}>
          <EmptyListView icon={Icons.clock} message={i18n.profileScreen.comingSoon} />
        </ScreenView>
      );
    }
  },
);
