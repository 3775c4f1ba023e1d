import { observer } from 'mobx-react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Colors } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { opening } from '@/partners';
import type { MenuItem } from './menuItems';

const logoSize = 40;

/** A service's glyph or, for a partner's service, its logo. Both take the same room. */
export const ServicePicture = observer(function ServicePicture({
  id,
  icon,
  isWidget,
  size,
}: Pick<MenuItem, 'icon' | 'isWidget'> & { id: number | string; size: number }) {
  if (!isWidget) return <QorIcon icon={icon} size={size} color={Colors.general.primary} />;
  const isOpening = opening.id === id;
  return (
    <View style={[styles.logo, { marginVertical: (size - logoSize) / 2 }]}>
      <QorImage png={`data:image/png;base64,${icon}`} style={[StyleSheet.absoluteFill, isOpening && styles.pale]} />
      {isOpening && <ActivityIndicator color={Colors.general.primary} />}
    </View>
  );
});

const styles = StyleSheet.create({
  logo: { width: logoSize, height: logoSize, justifyContent: 'center' },
  pale: { opacity: 0.3 },
});
