import { observer } from 'mobx-react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Const, getTheme, i18n, Icons, Metrics, TestIds } from '@/foundation';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { NumberText } from '@/kit/NumberText';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonLine } from '@/kit/Skeleton';
import { ContactPicker } from '@/native';
import { BaseScreen } from '@/shell';
import { SearchableScreen } from '@/shell/SearchableScreen';
import { AddButton } from './AddButton';
import { MemberSelection } from './MemberSelection';
import type { Person } from './Person';
import { showPersonForm } from './showPersonForm';

const ids = TestIds.sorvanik.addMember.membersScreen;

interface Props {
  /** The members that the group has already. */
  memberItems: Person[];
  setMemberItems: (people: Person[]) => void;
}

/** Here new members of a group are chosen from the phone's contacts, or typed in. */
export const GroupMemberSelectionScreen = observer(
  class GroupMemberSelectionScreen extends BaseScreen<Props> {
    selection = new MemberSelection(this.props.memberItems);

    override componentDidMount() {
      void this.selection.readContacts();
    }

    typePerson = () =>
      showPersonForm({
        others: this.props.memberItems,
        onSubmit: (person, sheet) => {
          this.selection.addTyped(person);
          sheet.close();
        },
      });

    confirm = () => {
      this.props.setMemberItems(this.selection.picked);
      this.navigatePop();
    };

    override render() {
      const { sorvanik, general, transferScreen } = i18n;
      const { setSearch, readContacts, isLoading, sections } = this.selection;
      return (
        <SearchableScreen
          title={sorvanik.groupMembers}
          testId={ids.id}
          placeholder={transferScreen.searchDestinationPlaceholder}
          onSearch={setSearch}
          footerButtons={[{ text: general.confirm, testID: ids.footerButton.id, onPress: this.confirm }]}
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
                  <PersonRow key={person.mobileNumber} person={person} selection={this.selection} index={index} />
                ))}
              </View>
            ))}
            {isLoading && <Waiting />}
            {!isLoading && !sections.length && <EmptyListView icon={Icons.group} />}
          </ScrollView>
        </SearchableScreen>
      );
    }
  },
);

interface RowProps {
  person: Person;
  selection: MemberSelection;
  index: number;
}

const PersonRow = observer(function PersonRow({ person, selection, index }: RowProps) {
  const isPicked = selection.isPicked(person);
  const { text, general } = getTheme();
  return (
    <QorView
      role="checkbox"
      aria-checked={isPicked}
      bgColor={isPicked ? 'level3' : 'background'}
      customBrColor={isPicked ? general.primary : 'level4'}
      activeOpacity={0.7}
      testId={`${ids.memberItem.id}-${index}`}
      onPress={() => selection.toggle(person)}
      style={styles.row}
    >
      <QorIcon icon={Icons.user} size={26} color={text.secondary} />
      <View style={styles.words}>
        <QorText numberOfLines={1} isCut>
          {person.nickname}
        </QorText>
        <NumberText
          isSecondary
          fontWeight="regular"
          testId={`${ids.memberItem.mobileNumber}-${person.mobileNumber}`}
          style={styles.number}
        >
          {person.mobileNumber}
        </NumberText>
      </View>
      {isPicked && (
        <View style={[styles.tick, { backgroundColor: text.success }]}>
          <QorIcon icon={Icons.tick} size={15} color={general.white} />
        </View>
      )}
    </QorView>
  );
});

const Waiting = () =>
  [0, 1, 2, 3].map((row) => (
    <QorView key={row} brColor="level4" style={styles.row}>
      <QorSkeletonLine width={35} height={35} />
      <View style={styles.words}>
        <QorSkeletonLine width={100} />
        <QorSkeletonLine width={150} />
      </View>
    </QorView>
  ));

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginVertical: 12 },
  contacts: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  letter: { marginVertical: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    marginBottom: 8,
    paddingVertical: 8,
    paddingHorizontal: Const.screenPaddingHorizontal,
    borderRadius: Metrics.radius.M,
  },
  words: { flex: 1, minWidth: 0, gap: 2, alignItems: 'flex-start' },
  number: { fontSize: Metrics.fontSize.S },
  tick: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
});
