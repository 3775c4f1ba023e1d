/*
 * Draws a message in place of content and, if the caller passes `onTryAgain`, a button below it
 * that calls it; the view itself keeps no state. The medium size takes half of
 * `Const.screenHeight`, so the message stands in the middle of a page's space. The small one is
 * only as high as its content, which lets it stand below the rows of a list.
 */
import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Const, Icons, Metrics, getTheme, i18n } from '@/foundation';
import { QorButton } from '../QorButton';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

/** Shown in place of content that could not be loaded. */
export const ErrorView = observer(function ErrorView({
  visible = true,
  message = i18n.errors.detailsLoadFailed,
  onTryAgain,
  size = 'medium',
}: {
  visible?: boolean;
  message?: string;
  onTryAgain?: () => void;
  size?: 'medium' | 'small';
}) {
  if (!visible) return null;
  // The size decides the height of the box, the margin around the message (25 or 10) and the size
  // of the button.
  const medium = size === 'medium';
  return (
    <QorView
      role="alert"
      bgColor="transparent"
      style={[styles.view, medium ? { height: Const.screenHeight / 2 } : styles.small]}
    >
      <QorText
        fontWeight="semiBold"
        isSecondary
        numberOfLines={6}
        style={[styles.message, { marginVertical: medium ? 25 : 10 }]}
      >
        {message}
      </QorText>
      {onTryAgain && (
        <QorButton
          type="secondary"
          size={size}
          text={i18n.general.tryAgain}
          textColor={getTheme().general.alertI}
          startIcon={Icons.refresh}
          iconStartColor={getTheme().general.alertI}
          onPress={onTryAgain}
        />
      )}
    </QorView>
  );
});

const styles = StyleSheet.create({
  view: { alignItems: 'center', justifyContent: 'center' },
  small: { paddingBottom: 10 },
  message: { fontSize: Metrics.fontSize.Base, textAlign: 'center', marginHorizontal: Const.screenPaddingHorizontal },
});
