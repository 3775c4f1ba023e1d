/*
 * Lays out a centred column with a round icon and a title, and puts the given children under them.
 * The children become direct members of the column, so its gap of 14 spaces them too and the views
 * that use it set no distances between their parts.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, getTheme, i18n } from '@/foundation';
import { QorCircleIconView } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';

/** The head that all views of the code sheet have, with their content below it. */
export const OtpHeader = observer(function OtpHeader({ children }: { children: ReactNode }) {
  return (
    <View style={styles.view}>
      <QorCircleIconView
        icon={Icons.password}
        color={getTheme().general.primary}
        bgColor="surface"
        style={styles.icon}
      />
      <QorText fontWeight="semiBold">{i18n.credit.otpGenerate.otpCredit}</QorText>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({
  view: { alignItems: 'center', gap: 14, paddingHorizontal: Const.screenPaddingHorizontal, paddingVertical: 10 },
  icon: { marginBottom: 0 },
});
