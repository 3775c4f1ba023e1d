/*
 * Shows the person's referral code in a sheet, from where it can be copied or shared. The same
 * ReferralCode component serves as the sheet's content and as the picture that is shared, with
 * isShared telling them apart. The code is read from the user each time it is needed and not
 * passed along.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  ClipboardUtils,
  Const,
  Icons,
  Images,
  Metrics,
  getTheme,
  i18n,
  showModal,
  showNotification,
} from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { showShare } from '@/kit/share/QorShare';
import { User } from '@/model/User';

export const ReferralCodeModal = {
  /** Shows the code that friends can sign up with, or says that the person has none yet. */
  show() {
    // An empty code counts as none, just like an absent one, so the sheet never opens without
    // something to copy or share.
    if (User.getInstance().referralCode) {
      showModal({
        title: i18n.profileScreen.moreOptions.referralCode,
        showHeader: false,
        innerView: () => <ReferralCode />,
        buttons: [{ startIcon: Icons.share, text: i18n.share.share, onPress: shareReferralCode }],
      });
      return;
    }
    showNotification('info', i18n.referralCode.noReferralCodeDescription);
  },
};

/**
 * Defined after the object that uses it, which works because show runs only once the whole module
 * has been evaluated. The text is a function, so the code is read when the text is asked for.
 */
const shareReferralCode = () =>
  showShare({
    // isShared leaves out the copy button, which would be of no use in a picture.
    imageContent: () => <ReferralCode isShared />,
    textContent: () => `${i18n.referralCode.referralCode} ${i18n.general.appName} : ${User.getInstance().referralCode}`,
  });

const ReferralCode = observer(function ReferralCode({ isShared = false }: { isShared?: boolean }) {
  const { referralCode = '' } = User.getInstance();
  // The message goes in as a callback, which leaves it to ClipboardUtils when to report the copy.
  const copy = () =>
    ClipboardUtils.set(referralCode, () => showNotification('success', i18n.referralCode.copyReferralCode));
  // The 33 after the pill's colour is its opacity in hexadecimal, 51 of 255 or 20 percent, and
  // again needs a six-digit hex colour before it.
  return (
    <View style={styles.body}>
      <QorImage svg={Images.gift} style={styles.picture} />
      <QorText fontWeight="semiBold">{i18n.profileScreen.moreOptions.referralCode}</QorText>
      <QorText isSecondary numberOfLines={4} style={styles.text}>
        {i18n.referralCode.description}
      </QorText>
      <View style={styles.row}>
        <View style={[styles.pill, { backgroundColor: `${getTheme().button.border.secondary}33` }]}>
          <QorText>{`${i18n.referralCode.referralCode} : `}</QorText>
          <QorText hasEnglish fontWeight="semiBold" style={styles.code}>
            {referralCode}
          </QorText>
        </View>
        {!isShared && (
          <Pressable role="button" aria-label={i18n.general.copy} onPress={copy} style={styles.copy}>
            <QorIcon icon={Icons.copy} size={25} dynamicColor="success" />
          </Pressable>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 12, padding: Const.screenPaddingHorizontal, paddingBottom: 35 },
  picture: { width: 150, height: 150 },
  text: { textAlign: 'center', marginHorizontal: 35 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 8 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: 20,
    borderRadius: Metrics.radius.L,
  },
  code: { fontSize: Metrics.fontSize.L, writingDirection: 'ltr' },
  copy: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
