/*
 * Creates a group or changes one that exists, with its title, icon and members. The GroupForm
 * holds what is typed; the icon, the title field and the member list all work on that one form,
 * and its busy state comes back to block the button and cover the screen. Confirming looks for a
 * problem first, then sends, tells how that ended and leaves the screen, unless nothing was sent.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Const, getTheme, i18n, Icons, TestIds } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import type { Id } from '../Group';
import { colorOfIcon } from '../groupIcons';
import { tellOutcome } from '../outcomes';
import { Sorvanik } from '../Sorvanik';
import { titleField } from '../titleField';
import { SorvanikMembers } from '../members/SorvanikMembers';
import { GroupForm } from './GroupForm';
import { showIcons } from './showIcons';

/**
 * This limit is set on the input alone; the form doesn't check how long a title is.
 */
const TITLE_LENGTH = 30;
const ids = TestIds.sorvanik.addGroup;

interface Props {
  action: (typeof Const.sorvanik)[keyof typeof Const.sorvanik];
  /** The group to change. */
  id?: Id;
  /** The screen to which a new group's own screen leads back. */
  rootComponentId?: string;
}

/** Title, icon and members of a group. */
export const SorvanikGroupProfileScreen = observer(
  class SorvanikGroupProfileScreen extends BaseScreen<Props> {
    /**
     * The id is optional in the props but required with the edit action. With another action there
     * is no group, and the form will create one.
     */
    group =
      this.props.action === Const.sorvanik.editGroupAction
        ? Sorvanik.getInstance().getSorvanikById(this.props.id!)
        : undefined;
    /**
     * Has to stay below the group: class fields are set in order, and a form made without its
     * group would create a new one.
     */
    form = new GroupForm(this.group);
    titleField = createRef<InstanceType<typeof QorTextInput>>();

    hasOpened = false;

    override onShow() {
      // On the way back from the members the keyboard would hide them.
      if (!this.hasOpened) this.titleField.current?.focus();
      this.hasOpened = true;
    }

    confirm = async () => {
      const { group } = this;
      const { problem, saving } = this.form;
      const { creatGroupSuccessfully, updateGroupSuccessfully } = i18n.sorvanik;
      // A title of nothing but spaces ends here too, since the form trims it before it looks.
      if (problem) {
        this.titleField.current?.showError(problem, ids.titleIsRequiredNotification.id);
        return;
      }
      const outcome = await saving.start();
      // If nothing was sent, the screen stays open with what was typed. An unknown end goes on,
      // because the group may exist already and confirming again could create it twice.
      if (!outcome || !tellOutcome(outcome, 'groups', group ? updateGroupSuccessfully : creatGroupSuccessfully)) return;
      // The proof is the new group, as found in the reloaded list. An update has none, nor has a
      // creation after which the list couldn't be loaded; then the screen just goes back.
      const item = outcome.state === 'sent' && outcome.proof;
      if (item) {
        const { rootComponentId } = this.props;
        this.navigateTo({ screen: Screens.sorvanik.detail, props: { item, rootComponentId } });
      } else this.navigatePop();
    };

    override render() {
      const { newGroup, editGroup, chooseIconAndTitle, groupTitle } = i18n.sorvanik;
      // The form is also busy while members are being added, so it can't be confirmed in the
      // middle of that.
      const { isBusy, saving } = this.form;
      return (
        <ScreenView
          title={this.group ? editGroup : newGroup}
          testId={ids.id}
          footerButtons={[
            {
              text: i18n.general.confirm,
              disabled: isBusy || saving.isSettled,
              testID: ids.footerButton.id,
              onPress: this.confirm,
            },
          ]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.fields}>
            <GroupIcon form={this.form} />
            <QorText numberOfLines={2} style={styles.hint}>
              {chooseIconAndTitle}
            </QorText>
            <QorTextInput
              ref={this.titleField}
              {...titleField(this.form)}
              maxLength={TITLE_LENGTH}
              placeholder={groupTitle}
              testID={ids.titleInput.id}
            />
            <SorvanikMembers form={this.form} />
          </ScrollView>
          {isBusy && <Loading visible type="cover" />}
        </ScreenView>
      );
    }
  },
);

/**
 * The icon is read while this observer renders, so it is redrawn when a title suggests another
 * one. chooseIcon can be passed on without its form because the form binds its methods.
 */
const GroupIcon = observer(function GroupIcon({ form: { logoCode, chooseIcon } }: { form: GroupForm }) {
  const { general } = getTheme();
  return (
    <Pressable
      role="button"
      aria-label={i18n.sorvanik.editIcon}
      testID={ids.icon.id}
      onPress={() => showIcons(logoCode, chooseIcon)}
      style={({ pressed }) => [styles.icon, pressed && styles.pressed]}
    >
      <QorView bgColor="surface" style={styles.circle}>
        <QorIcon icon={logoCode} size={70} color={colorOfIcon(logoCode)} />
      </QorView>
      <View style={[styles.edit, { backgroundColor: general.primary }]}>
        <QorIcon icon={Icons.linerEdit} size={18} color={general.white} />
      </View>
    </Pressable>
  );
});

/**
 * A radius of half the side makes the circles: 64 for 128, and 16 for 32.
 */
const styles = StyleSheet.create({
  // As wide as the screen, or it would cut the frame around the field in focus.
  fields: { paddingHorizontal: Const.screenPaddingHorizontal },
  icon: { alignSelf: 'center', marginVertical: 25 },
  pressed: { opacity: 0.7 },
  circle: { width: 128, height: 128, borderRadius: 64, alignItems: 'center', justifyContent: 'center' },
  edit: {
    position: 'absolute',
    bottom: 0,
    start: 5,
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  hint: { marginTop: 5, marginBottom: 8 },
});
