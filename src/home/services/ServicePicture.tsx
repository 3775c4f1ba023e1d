import { StyleSheet } from 'react-native';
import { Colors } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';

const logoSize = 48;

/** A service's glyph or, for a partner's service, its logo. Both take the same room. */
export function ServicePicture({ icon, isWidget, size }: { icon: string; isWidget?: true | undefined; size: number }) {
  if (!isWidget) return <QorIcon icon={icon} size={size} color={Colors.general.primary} />;
  return (
    <QorImage png={`data:image/png;base64,${icon}`} style={[styles.logo, { marginVertical: (size - logoSize) / 2 }]} />
  );
}

const styles = StyleSheet.create({ logo: { width: logoSize, height: logoSize } });
