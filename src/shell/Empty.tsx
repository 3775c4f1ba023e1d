/*
 * Draws the shared screen frame with neither a top bar nor content in it.
 */
import { observer } from 'mobx-react';
import { BaseScreen } from './BaseScreen';
import { ScreenView } from './ScreenView';

/** A blank screen. */
export const Empty = observer(
  class Empty extends BaseScreen {
    override render() {
      return <ScreenView topBarVisible={false} />;
    }
  },
);
