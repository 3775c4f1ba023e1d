/*
 * Lets the person tick contacts, search among them or type somebody in, and hands the picked
 * people back through `setMemberItems`. One `MemberSelection`, made together with the screen,
 * holds the state: the search field and the rows change it, and `render` draws its sections.
 * Contacts are read on mounting, and again on a press of the heading where the contact picker is
 * available. Confirming may stop at a warning first; the people are passed on and the screen
 * closes only when the selection accepts.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { getTheme, i18n, Icons, listed, StringUtils, TestIds } from '@/foundation';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { Notice } from '@/kit/lists/Notice';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { ContactPicker } from '@/native';
import { BaseScreen } from '@/shell';
import { SearchableScreen } from '@/shell/SearchableScreen';
import { AddButton } from './AddButton';
import { MemberSelection } from './MemberSelection';
import type { Person } from './Person';
import { PersonRow, PersonRowSkeleton } from './PersonRow';
import { showManuallyAddMembersModal } from './showManuallyAddMembersModal';

const ids = TestIds.sorvanik.addMember.membersScreen;

interface Props {
  /** The members that the group has already. */
  memberItems: Person[];
  /**
   * Called once the selection has been accepted, just before the screen closes. Leaving in another
   * way doesn't call it.
   */
  setMemberItems: (people: Person[]) => void;
}

/** Here new members of a group are chosen from the phone's contacts, or typed in. */
export const GroupMemberSelectionScreen = observer(
  class GroupMemberSelectionScreen extends BaseScreen<Props> {
    /**
     * Takes the members as they are when the screen is created; a later change of the prop doesn't
     * reach it.
     */
    selection = new MemberSelection(this.props.memberItems);
    /**
     * Gives access to the search field, so that its text can be emptied from here.
     */
    search = createRef<InstanceType<typeof SearchableScreen>>();

    override componentDidMount() {
      void this.selection.readContacts();
    }

    typePerson = () =>
      showManuallyAddMembersModal({
        others: this.props.memberItems,
        // The person joins the selection before the sheet closes, so the new row is already in
        // place when the list shows again.
        onSubmit: (person, sheet) => {
          this.selection.addTyped(person);
          // Or the new row could be hidden.
          this.search.current?.change('');
          sheet.close();
        },
      });

    /**
     * A refusal keeps the screen open and passes nothing on. The button is disabled while
     * `isJustWarned` holds, so the warning can't be confirmed in that state.
     */
    confirm = () => {
      if (!this.selection.confirm()) {
        // Those who are left out could be hidden.
        this.search.current?.change('');
        return;
      }
      // Handed over before the screen is popped, so the caller has the people before this screen
      // goes.
      this.props.setMemberItems(this.selection.picked);
      this.navigatePop();
    };

    override render() {
      const { sorvanik, general, transferScreen } = i18n;
      // `setSearch` and `readContacts` are taken off the object and called without it, so they
      // must not depend on how they are called. While contacts load, placeholders follow the
      // sections already there; the empty view needs both no loading and no sections. The notice
      // appears only if there are names to put in it.
      const { setSearch, readContacts, isLoading, sections, withoutNumber, isWarned, isJustWarned } = this.selection;
      return (
        <SearchableScreen
          ref={this.search}
          title={sorvanik.groupMembers}
          testId={ids.id}
          placeholder={transferScreen.searchDestinationPlaceholder}
          onSearch={setSearch}
          footerButtons={[
            { text: general.confirm, testID: ids.footerButton.id, disabled: isJustWarned, onPress: this.confirm },
          ]}
        >
          <QorText numberOfLines={3}>{sorvanik.groupMemberSelectionOfList}</QorText>
          <View style={styles.head}>
            {ContactPicker.isAvailable ? (
              <Pressable role="button" onPress={() => void readContacts()} style={styles.contacts}>
                <QorText fontWeight="semiBold">{sorvanik.contacts}</QorText>
                <QorIcon icon={Icons.adduser} size={20} color={getTheme().text.secondary} />
              </Pressable>
            ) : (
              <QorText fontWeight="semiBold">{sorvanik.contacts}</QorText>
            )}
            <AddButton testId={ids.newMemberButton.id} onPress={this.typePerson} />
          </View>
          <ScrollView showsVerticalScrollIndicator={false}>
            {sections.map(({ title, people }) => (
              <View key={title}>
                {title !== '' && (
                  <QorText fontWeight="semiBold" style={styles.letter}>
                    {title}
                  </QorText>
                )}
                {people.map((person, index) => (
                  <Choice key={index} person={person} selection={this.selection} index={index} />
                ))}
              </View>
            ))}
            {isLoading && [0, 1, 2, 3].map((row) => <PersonRowSkeleton key={row} />)}
            {!isLoading && !sections.length && <EmptyListView icon={Icons.group} />}
          </ScrollView>
          {isWarned && withoutNumber.length > 0 && (
            <Notice numberOfLines={0} style={styles.warning}>
              {StringUtils.replacePlaceholders(sorvanik.withoutNumber, listed(withoutNumber))}
            </Notice>
          )}
        </SearchableScreen>
      );
    }
  },
);

interface ChoiceProps {
  person: Person;
  selection: MemberSelection;
  /**
   * The position within one section, which starts at 0 again under each title.
   */
  index: number;
}

/**
 * Asks for its own tick inside an observer, so a change of the selection can redraw the rows
 * without the whole screen.
 */
const Choice = observer(function Choice({ person, selection, index }: ChoiceProps) {
  // The tick, the background, the border and `aria-checked` all follow from this one value. The
  // border colour is passed only for a picked row, so the others keep the one of `PersonRow`.
  const isPicked = selection.isPicked(person);
  const { text, general } = getTheme();
  return (
    <PersonRow
      role="checkbox"
      aria-checked={isPicked}
      bgColor={isPicked ? 'level3' : 'background'}
      {...(isPicked && { customBrColor: general.primary })}
      activeOpacity={0.7}
      testId={`${ids.memberItem.id}-${index}`}
      onPress={() => selection.toggle(person)}
      picture={<QorIcon icon={Icons.user} size={26} color={text.secondary} />}
      name={person.nickname}
      number={person.mobileNumber}
      numberTestId={`${ids.memberItem.mobileNumber}-${person.mobileNumber}`}
    >
      {isPicked && (
        <View style={[styles.tick, { backgroundColor: text.success }]}>
          <QorIcon icon={Icons.tick} size={15} color={general.white} />
        </View>
      )}
    </PersonRow>
  );
});

/**
 * The radius of 12 is half of the tick's width and height of 24, which makes it a circle; a change
 * of size needs a new radius too.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginVertical: 12 },
  contacts: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  letter: { marginVertical: 8 },
  warning: { marginTop: 8 },
  tick: {
    width: 24,
    height: 24,
    borderRadius: 12,
    marginEnd: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
