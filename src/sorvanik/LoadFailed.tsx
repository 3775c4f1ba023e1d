import { observer } from 'mobx-react';
import { i18n } from '@/foundation';
import { ErrorView } from '@/kit/lists/ErrorView';
import type { Load } from '@/model/Load';
import { isRefusal } from '@/model/Sending';
import { textOfFailure } from '@/services';

interface Props {
  load: Pick<Load<unknown>, 'hasFailed' | 'failure' | 'refresh'>;
  /** It stands below what was loaded before. */
  isBelow?: boolean;
}

/** Says why something could not be loaded, and lets the person try again. */
export const LoadFailed = observer(function LoadFailed({ load, isBelow = false }: Props) {
  if (!load.hasFailed) return null;
  const { detailsLoadFailed } = i18n.errors;
  // "Your request has failed" would sound as if what was sent before had not been saved.
  const reason = isRefusal(load.failure) ? textOfFailure(load.failure, detailsLoadFailed) : detailsLoadFailed;
  return <ErrorView size={isBelow ? 'small' : 'medium'} message={reason} onTryAgain={() => void load.refresh()} />;
});
