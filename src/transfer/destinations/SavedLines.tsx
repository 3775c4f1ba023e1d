/*
 * Puts the formatted number above its owner's title, in a fragment, so the parent lays out the two
 * lines itself. An IBAN gets the small font because it is longer; for other types the style is
 * false, which React Native ignores.
 */
import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Metrics } from '@/foundation';
import { QorText } from '@/kit/QorText';
import type { ContactInfo } from '@/model/Contacts';
import { NumberText } from '@/kit/NumberText';

/** A saved destination in two lines: its number, and whose it is. */
export const SavedLines = observer(function SavedLines({ item }: { item: ContactInfo }) {
  return (
    <>
      <NumberText style={item.type === 'IBAN' && styles.long}>{item.getFormattedValue()}</NumberText>
      <QorText isSecondary numberOfLines={1} style={styles.title}>
        {item.getTitleWithName(true)}
      </QorText>
    </>
  );
});

const styles = StyleSheet.create({
  long: { fontSize: Metrics.fontSize.S },
  title: { fontSize: Metrics.fontSize.S },
});
