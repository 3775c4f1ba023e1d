/*
 * Draws a banner with an icon and two centred texts on a gradient that runs from left to right
 * through the theme's banner colours. The fixed look is in the styles below, while the colours are
 * put in at each drawing.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, getTheme, i18n } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { css } from '../css';

/** Names the app at the foot of what people share. With `isSharing` it keeps away from the edges of the file. */
export const QorBanner = observer(function QorBanner({ isSharing = false }: { isSharing?: boolean }) {
  // Read while drawing, not once when the module loads, so that each drawing takes the theme of
  // that moment.
  const { background } = getTheme();
  return (
    <View
      style={[
        styles.banner,
        isSharing && styles.shared,
        { backgroundImage: `linear-gradient(90deg, ${background.bannerReceipt.join(', ')})` },
      ]}
    >
      <QorIcon icon={Icons.zef} size={60} color={background.splash} />
      <View style={styles.texts}>
        <QorText fontWeight="extraBold" style={styles.name}>
          {i18n.receipt.zefApplication}
        </QorText>
        <QorText isSecondary fontWeight="semiBold" adjustsFontSizeToFit style={styles.about}>
          {i18n.receipt.zefAppInfo}
        </QorText>
      </View>
    </View>
  );
});

/**
 * `breakInside` keeps the banner in one piece where paged content would cut it. `texts` may shrink
 * below the width of its words, so that a long line gives way instead of pushing the icon out.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    height: 90,
    paddingHorizontal: 10,
    borderRadius: Metrics.radius.L,
    ...css({ breakInside: 'avoid' }),
  },
  shared: { margin: 5 },
  texts: { flexShrink: 1, minWidth: 0, alignItems: 'center' },
  name: { fontSize: Metrics.fontSize['4XL'] },
  about: { fontSize: Metrics.fontSize.M },
});
