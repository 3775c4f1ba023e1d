/*
 * Shows the two parties and the amount of a transfer for checking, and has no action of its own.
 * The parties come from the props but the amount from the shared context, so a change made there
 * shows up here.
 */
import { observer } from 'mobx-react';
import { i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { QorText } from '@/kit/QorText';
import { BaseScreen, ScreenView } from '@/shell';
import type { PreviewProps } from '../preview/PreviewSharedState';
import { SharedContext } from '../preview/SharedContext';

/** Both parties and the amount, before anything is sent. */
export const PreviewConfirmScreen = observer(
  class PreviewConfirmScreen extends BaseScreen<PreviewProps> {
    /**
     * React fills this.context of a class from the context named here. Without it, render would
     * find no state to read the amount from.
     */
    static override contextType = SharedContext;
    /**
     * Gives the inherited field its type only; declare creates no second field that would
     * overwrite it.
     */
    declare context: React.ContextType<typeof SharedContext>;

    override render() {
      const { source, destination } = this.props;
      return (
        <ScreenView title={i18n.transferScreen.confirmData} hasPadding>
          <QorText>{source.getFormattedValue()}</QorText>
          <QorText>{destination.getFormattedValue()}</QorText>
          <AmountView amount={this.context.state.amount.value} currencyActive />
        </ScreenView>
      );
    }
  },
);
