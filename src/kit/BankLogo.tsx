import { observer } from 'mobx-react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors, Icons, Images, getTheme } from '@/foundation';
import { BankPicture } from './BankPicture';
import { QorIcon } from './QorIcon';
import { QorImage } from './QorImage';
import { QorView } from './QorView';
import { Skeleton } from './Skeleton';
import { Spinner } from './Spinner';

/** A bank's round logo, with a badge when something is wrong at the bank. */
export const BankLogo = observer(function BankLogo({
  swiftCode,
  noBackground = false,
  width = noBackground ? 25 : 50,
  height = width,
  loading = false,
  hasError = false,
  hasNormalError = false,
  style,
}: {
  swiftCode: string | undefined;
  width?: number;
  height?: number;
  /** The small form for a line of text: without a shadow, and no larger than the picture. */
  noBackground?: boolean;
  loading?: boolean;
  hasError?: boolean;
  /** With `hasError`: the bank only needs an update. Without this flag, its authorisation was revoked. */
  hasNormalError?: boolean;
  style?: StyleProp<ViewStyle>;
}) {
  const disc = noBackground ? [styles.small, { width, height, borderRadius: width }] : [styles.disc, styles.raised];
  if (loading) {
    return (
      <QorView bgColor="surface" style={[disc, styles.clipped]}>
        <Skeleton set="set2" ItemWidth={40} ItemHeight={50} />
      </QorView>
    );
  }
  return (
    <QorView bgColor="surface" style={[disc, style]}>
      <BankPicture swiftCode={swiftCode} style={{ width, height }} />
      {hasError && errorView(hasNormalError, false)}
    </QorView>
  );
});

/** The badge on the logo of a bank that needs an update, or whose authorisation was revoked. */
export const errorView = (hasNormalError: boolean, loading: boolean) => (
  <ErrorBadge isNormal={hasNormalError} loading={loading} />
);

const ErrorBadge = observer(function ErrorBadge({ isNormal, loading }: { isNormal: boolean; loading: boolean }) {
  const { background, text, inAppNotification } = getTheme();
  return (
    <View style={[styles.badge, { backgroundColor: background.level3, borderColor: background.level3 }]}>
      <View style={[styles.sign, { backgroundColor: isNormal ? inAppNotification.warning : inAppNotification.error }]}>
        {!isNormal ? (
          <QorImage png={Images.errorSmall} style={styles.picture} />
        ) : loading ? (
          <Spinner size={12} color={text.againstPrimary} />
        ) : (
          <QorIcon icon={Icons.needUpdateBank} size={15} color={Colors.textInput.background.defaultFocused} />
        )}
      </View>
    </View>
  );
});

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
const styles = StyleSheet.create({
  disc: { ...centred, width: 50, height: 50, borderRadius: 25 },
  raised: { elevation: 5, shadowOpacity: 0.3, shadowRadius: 5, shadowOffset: { width: 0, height: 0 } },
  small: { ...centred, marginStart: 10, overflow: 'hidden' },
  clipped: { overflow: 'hidden' },
  badge: {
    ...centred,
    end: -4,
    position: 'absolute',
    bottom: -2,
    width: 25,
    height: 25,
    borderRadius: 15,
    borderWidth: 2,
    zIndex: 1,
  },
  sign: { ...centred, width: 20, height: 20, borderRadius: 10 },
  picture: { width: 14, height: 14 },
});
