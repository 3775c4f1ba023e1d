/*
 * Draws the start page's offer: the logo, a sentence, and a card with three things the person
 * needs. It takes no props and handles no presses. The button and the links of that page come from
 * the screen around it.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, i18n } from '@/foundation';
import { BankPicture } from '@/kit/BankPicture';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';

/** The offer of an account, and what somebody needs for it. */
export const StartComponent = observer(function StartComponent() {
  // Read during rendering and not at module level, so the words are those that i18n holds at that
  // moment.
  const { authContent, requiredDocument, ssn, mobile, forgetPassRequirement } = i18n.defineCustomer.startScreen;
  return (
    <View style={styles.whole}>
      <QorView bgColor="surface" style={styles.disc}>
        <BankPicture swiftCode="QUVBIR" style={styles.logo} />
      </QorView>
      <QorText fontWeight="semiBold" numberOfLines={3} style={styles.offer}>
        {authContent}
      </QorText>
      <CardView style={styles.card}>
        <QorText fontWeight="semiBold">{requiredDocument}</QorText>
        <TextWithIcon icon={Icons.card}>{ssn}</TextWithIcon>
        <TextWithIcon icon={Icons.mobile}>{mobile}</TextWithIcon>
        <TextWithIcon icon={Icons.password}>{forgetPassRequirement}</TextWithIcon>
      </CardView>
    </View>
  );
});

/**
 * One line of the card. It is a const declared below its user, which works because StartComponent
 * reads it only when it renders, after the whole module has run.
 */
const TextWithIcon = ({ icon, children }: { icon: string; children: string }) => (
  <View style={styles.row}>
    <QorIcon icon={icon} size={24} dynamicColor="success" />
    <QorText style={styles.text}>{children}</QorText>
  </View>
);

/**
 * The radius of the disc is half its side, 54 of 108, which makes it a circle. In a row, flex: 1
 * gives the text the width left by the icon, so long text wraps instead of running out of the
 * card.
 */
const styles = StyleSheet.create({
  // Also on a small phone, what follows can be seen without scrolling.
  whole: { alignItems: 'center', gap: 18, paddingBottom: 8 },
  disc: { width: 108, height: 108, borderRadius: 54, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 80, height: 80 },
  offer: { textAlign: 'center', paddingHorizontal: 20 },
  card: { alignSelf: 'stretch', gap: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
});
