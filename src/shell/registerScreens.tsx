import type { ComponentType } from 'react';
import { Boundary } from '@/kit/Boundary';
import { ErrorView } from '@/kit/lists/ErrorView';
import { Navigation } from '@/native';
import { BaseScreen, type ScreenProps } from './BaseScreen';
import { ScreenView } from './ScreenView';
import { type ScreenEntry, Screens } from './Screens';
import { TAB_IDS } from './ids';

/** Stands in place of a screen that can't be drawn, with the way back. */
class FailedScreen extends BaseScreen<{ onTryAgain: () => void }> {
  override render() {
    const tabs: string[] = Object.values(TAB_IDS);
    return (
      <ScreenView hasBottomTabBackground={tabs.includes(this.props.componentId)}>
        <ErrorView onTryAgain={this.props.onTryAgain} />
      </ScreenView>
    );
  }
}

type Component = ComponentType<ScreenProps>;

/** The screen, or a word about it if it can't be drawn. */
const guarded = (Screen: Component) =>
  function Guarded(props: ScreenProps) {
    return (
      <Boundary
        renderFailed={(tryAgain) => <FailedScreen componentId={props.componentId} onTryAgain={tryAgain} />}
        // A screen that is drawn anew is not told again that it has appeared.
        onTryAgain={() => BaseScreen.current?.onShow()}
      >
        <Screen {...props} />
      </Boundary>
    );
  };

/** Tells the navigation every screen of the table, in its order. */
export function registerScreens(node: object = Screens) {
  for (const child of Object.values(node) as (ScreenEntry<Component> | object)[]) {
    if ('name' in child) Navigation.registerScreen(child.name, async () => guarded(await child.ref()));
    else registerScreens(child);
  }
}
