import { observer } from 'mobx-react';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { i18n } from '@/foundation';

/** A small turning ring, beside or in place of what is being loaded. */
export const Spinner = observer(function Spinner(props: ActivityIndicatorProps) {
  return <ActivityIndicator aria-label={i18n.general.loading} {...props} />;
});
