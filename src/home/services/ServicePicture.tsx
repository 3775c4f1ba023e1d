import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { Spinner } from '@/kit/Spinner';
import { scaled } from '@/kit/scaled';
import { opening } from '@/partners';
import type { MenuItem } from './menuItems';

/**
 * A service's glyph or, for a partner's service, its logo, which is larger and stands out above the box around. Both take
 * the same room.
 */
export const ServicePicture = observer(function ServicePicture({
  id,
  icon,
  isWidget,
  size,
}: Pick<MenuItem, 'icon' | 'isWidget'> & { id: number | string; size: number }) {
  if (!isWidget || !icon) return <QorIcon icon={icon} size={size} color={Colors.general.primary} />;
  const isOpening = opening.id === id;
  return (
    <View style={[styles.room, { height: scaled(size) }]}>
      <View style={styles.logo}>
        <QorImage png={`data:image/png;base64,${icon}`} style={[StyleSheet.absoluteFill, isOpening && styles.pale]} />
        {isOpening && <Spinner color={Colors.general.primary} />}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  // So that the logo is placed by the box around.
  room: { position: 'static' },
  logo: {
    position: 'absolute',
    top: -15,
    start: 0,
    end: 0,
    marginHorizontal: 'auto',
    width: 60,
    height: 60,
    justifyContent: 'center',
  },
  pale: { opacity: 0.3 },
});
