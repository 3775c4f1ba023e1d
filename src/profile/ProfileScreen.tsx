/*
 * Draws the person's name and number above a list of rows that open screens, sheets or a web page.
 * The rows come from a getter that runs at each render, so the update row follows the state. That
 * state also remembers where the sheet for a new number was left: editNumber passes it in and
 * stores what the sheet reports. It lives in this screen, so the sheet can be closed and taken up
 * again while the screen stays mounted.
 */
import { observer } from 'mobx-react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, Images, StorageUtils, getTheme, i18n } from '@/foundation';
import { showWebPage, webPages } from '@/auth';
import { type ListViewRow, QorListView } from '@/kit/lists/QorListView';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { User } from '@/model/User';
import { DeviceInfo } from '@/native';
import { BaseScreen, ScreenView, Screens, navigateTo } from '@/shell';
import { PhoneNumberEditModal, StepType } from './PhoneNumberEditModal';
import { ReferralCodeModal } from './ReferralCodeModal';
import { checkUpdate } from './checkUpdate';
import { showLeaveAccount } from './showLeaveAccount';

interface State {
  /**
   * Read from storage after mounting. It decides how the update row shows the version.
   */
  updateButton: boolean;
  /**
   * Set while checkUpdate runs, and shown as loading on that row.
   */
  isChecking: boolean;
  /** Where the sheet for a new mobile number was left, and the number to which a code was sent from it. */
  step: Parameters<typeof PhoneNumberEditModal>[1];
  /**
   * Undefined when no code is waiting, in which case the sheet starts with the account's own
   * number.
   */
  editedMobile: string | undefined;
}

/** Who is signed in, and what concerns the account and the app itself. */
export const ProfileScreen = observer(
  class ProfileScreen extends BaseScreen<object, State> {
    override state: State = { updateButton: false, isChecking: false, step: StepType.Phone, editedMobile: undefined };

    override componentDidMount() {
      void this.getUpdateIfNeeded();
    }

    async getUpdateIfNeeded() {
      // Only the exact text 'true' counts, so an absent entry means no update. Until this is read,
      // the row looks as if there were none.
      const stored = await StorageUtils.getItem(Const.storageKeys.availableNewAppVersion);
      this.setState({ updateButton: stored === 'true' });
    }

    _checkUpdate = async () => {
      this.setState({ isChecking: true });
      // A failed request is caught and reported inside checkUpdate, so the loading flag falls in
      // that case too. The stored flag isn't read again here.
      await checkUpdate();
      this.setState({ isChecking: false });
    };

    editNumber = () => {
      const { step, editedMobile } = this.state;
      // The callback's step and editedMobile hide the outer ones: they are the sheet's new values.
      // Left after a code went to 09120000002, the sheet opens again at the code boxes for it. A
      // report with a step alone sets editedMobile to undefined, and the next opening falls back
      // to the account's number.
      PhoneNumberEditModal(editedMobile ?? User.getInstance().mobile ?? '', step, (step, editedMobile) =>
        this.setState({ step, editedMobile }),
      );
    };

    /**
     * The ids only tell the rows apart. The array has its own order, 3, 6, 5, 2, 8, 4, 7, and a
     * new row needs an unused id.
     */
    get rows(): ListViewRow[] {
      const { infoManagement, checkForUpdate, referralCode, darkMode, devices, aboutUs, logout } =
        i18n.profileScreen.moreOptions;
      const { success, error } = getTheme().text;
      const { appVersion } = DeviceInfo;
      const row = (id: string, title: string, iconStart: string, onPress: () => void) => ({
        id,
        title,
        iconStart,
        onPress,
        iconStartColor: success,
      });
      // Keys after a spread win, which is how the logout row swaps the success colour for the
      // error colour. The update row carries the version once: as subTitle when an update is
      // known, otherwise as frontTitle.
      return [
        row('3', infoManagement, Icons.kartable, () => navigateTo({ screen: Screens.infoManagement.main })),
        {
          ...row('6', checkForUpdate, Icons.update, () => void this._checkUpdate()),
          isLoading: this.state.isChecking,
          ...(this.state.updateButton
            ? { update: i18n.general.update, subTitle: appVersion }
            : { frontTitle: appVersion }),
        },
        row('5', referralCode, Icons.gift, ReferralCodeModal.show),
        row('2', darkMode, Icons.moon, () => navigateTo({ screen: Screens.setting.display })),
        row('8', devices, Icons.mobile, () => navigateTo({ screen: Screens.activeDevices })),
        row('4', aboutUs, Icons.info, () => showWebPage(webPages.home, aboutUs)),
        { ...row('7', logout, Icons.logout, showLeaveAccount), iconStartColor: error },
      ];
    }

    /**
     * The hill comes first, so the person and the rows are drawn over it. The appended 22 is a
     * hexadecimal opacity, 34 of 255 or about 13 percent, which needs the theme's colour to be in
     * six-digit hex form.
     */
    override render() {
      return (
        <ScreenView topBarVisible={false} hasBottomTabBackground>
          <ScrollView showsVerticalScrollIndicator={false}>
            <View style={[styles.hill, { backgroundColor: `${getTheme().background.splash}22` }]} />
            <Person onEdit={this.editNumber} />
            <QorListView showItemSeparator data={this.rows} />
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

/**
 * An empty name is left out altogether, so it takes up no line or gap. Boolean matters there: a
 * bare empty string would otherwise become a child of the View, and React Native wants strings
 * inside a text component.
 */
const Person = observer(function Person({ onEdit }: { onEdit: () => void }) {
  const user = User.getInstance();
  const name = user.displayName();
  return (
    <View style={styles.head}>
      <QorImage svg={Images.profileRight} style={styles.side} />
      <View style={styles.person}>
        <QorImage svg={Images.avatar} style={styles.avatar} />
        <View role="heading" style={styles.names}>
          {Boolean(name) && (
            <QorText numberOfLines={1} fontWeight="semiBold">
              {name}
            </QorText>
          )}
          <QorText style={styles.number}>{user.mobile}</QorText>
        </View>
        <Pressable role="button" onPress={onEdit} style={styles.edit}>
          <QorText color="success">{i18n.profileScreen.editNumber}</QorText>
          <QorIcon icon={Icons.linerEdit} size={16} dynamicColor="success" />
        </Pressable>
      </View>
      <QorImage svg={Images.profileLeft} style={styles.side} />
    </View>
  );
});

/**
 * The hill is a circle three screens wide, of which only the lowest part shows. On a screen 400
 * wide it measures 1200, starts at -400 and so is centred, and its top of about -1043 puts its
 * lowest point near 157. The head's padding grows with it: 1200 / 25 + 25 = 73.
 */
const hill = Const.screenWidth * 3;
const styles = StyleSheet.create({
  hill: {
    position: 'absolute',
    top: -hill / 1.15,
    start: (Const.screenWidth - hill) / 2,
    width: hill,
    height: hill,
    borderRadius: hill,
    pointerEvents: 'none',
  },
  // The head begins so low that the hill's edge doesn't run through the name and the number.
  head: { flexDirection: 'row', justifyContent: 'center', gap: 24, paddingTop: hill / 25 + 25 },
  side: { width: 50, height: 75 },
  person: { alignItems: 'center', gap: 6, maxWidth: '50%' },
  names: { alignItems: 'center', gap: 6, maxWidth: '100%' },
  avatar: { width: 90, height: 90, marginBottom: 6 },
  number: { writingDirection: 'ltr' },
  edit: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
});
