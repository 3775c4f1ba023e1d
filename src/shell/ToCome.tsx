import { observer } from 'mobx-react';
import { Icons, i18n } from '@/foundation';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { BaseScreen } from './BaseScreen';
import { ScreenView } from './ScreenView';
import { TAB_IDS } from './ids';

/** A placeholder for a screen that doesn't exist yet, with the title that it will have. */
export const toCome = (title?: () => string) =>
  observer(
    class ToCome extends BaseScreen {
      override render() {
        const isTab = (Object.values(TAB_IDS) as string[]).includes(this.props.componentId);
        return (
          <ScreenView title={title?.()} hasBottomTabBackground={isTab}>
            <EmptyListView icon={Icons.clock} message={i18n.profileScreen.comingSoon} />
          </ScreenView>
        );
      }
    },
  );
