/*
 * Lists the members of a group form and offers two buttons, one in the head and one below the
 * rows, that both open the selection screen. The people chosen there come back through a callback,
 * go to the form's adding, and the outcome is told to the person. The list is read from the form
 * as it is drawn, so nothing is copied here.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { getTheme, i18n, Icons, Metrics, TestIds } from '@/foundation';
import { IconButton } from '@/kit/IconButton';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { navigateTo, Screens } from '@/shell';
import { isMyself } from '../Group';
import { tellOutcome } from '../outcomes';
import type { GroupForm, Member } from '../profile/GroupForm';
import { AddButton } from './AddButton';
import { MemberAvatar } from './MemberAvatar';
import type { Person } from './Person';
import { PersonRow } from './PersonRow';
import { showMemberMenu } from './showMemberMenu';

/** The members of a group, the person first, and the ways to add others. */
export const SorvanikMembers = observer(function SorvanikMembers({ form }: { form: GroupForm }) {
  const { members } = form;
  const texts = i18n.sorvanik;
  const choose = () => chooseMembers(form);
  // Filtering twice puts the person first and keeps the order of the rest: Ali, myself, Sara
  // becomes myself, Ali, Sara. Rows are keyed by place, as a member need not have an id; that
  // works while MemberRow keeps no state of its own.
  return (
    <View>
      <View style={styles.head}>
        <QorText fontWeight="semiBold">{texts.members}</QorText>
        <AddButton testId={TestIds.sorvanik.addMember.id} onPress={choose} />
      </View>
      <QorText isSecondary numberOfLines={2} style={styles.hint}>
        {texts.addMembersToList}
      </QorText>
      {[...members.filter(isMyself), ...members.filter((member) => !isMyself(member))].map((member, index) => (
        <MemberRow key={index} form={form} member={member} />
      ))}
      <Pressable
        role="button"
        aria-label={texts.newMember}
        onPress={choose}
        style={({ pressed }) => [styles.add, { borderColor: getTheme().background.level5 }, pressed && styles.pressed]}
      >
        <QorIcon icon={Icons.add} size={26} color={getTheme().text.success} />
      </Pressable>
    </View>
  );
});

/**
 * The members are read at the moment of the tap. The callback drops the promise of add, which
 * tells the outcome itself.
 */
const chooseMembers = (form: GroupForm) =>
  navigateTo({
    screen: Screens.sorvanik.groupMemberSelection,
    props: { memberItems: form.members, setMemberItems: (people: Person[]) => void add(form, people) },
  });

async function add({ adding, group }: GroupForm, people: Person[]) {
  const outcome = await adding.start(people);
  // Adding can end without an outcome, and then there is nothing to tell.
  if (!outcome) return;
  // The success text needs a group that exists already, an outcome that was sent, and a proof
  // above 0. Otherwise tellOutcome gets no text of its own from here.
  const hasAdded = group && outcome.state === 'sent' && outcome.proof > 0;
  tellOutcome(outcome, 'members', hasAdded ? i18n.sorvanik.addMemberSuccessfully : undefined);
}

/**
 * The person's own row has neither number nor menu. The check for an id matters for the ring: in a
 * form without a group the creator's id is undefined, and a member without an id would match it.
 */
const MemberRow = observer(function MemberRow({ form, member }: { form: GroupForm; member: Member }) {
  const { nickname, mobileNumber, isZefUser } = member;
  const isOwn = isMyself(member);
  return (
    <PersonRow
      bgColor="surface"
      picture={
        <MemberAvatar isCreator={'id' in member && member.id === form.group?.creatorMemberId} isZefUser={isZefUser} />
      }
      name={isOwn ? i18n.general.myself : nickname}
      number={isOwn ? undefined : mobileNumber}
    >
      {!isOwn && (
        <IconButton
          icon={Icons.menu}
          label={`${i18n.general.more} ${nickname}`}
          onPress={() => showMemberMenu(form, member)}
        />
      )}
    </PersonRow>
  );
});

/**
 * The colour of the dashed frame is missing here because it comes from the theme when the button
 * is drawn.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 8 },
  hint: { fontSize: Metrics.fontSize.M, marginBottom: 10 },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 58,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: Metrics.radius.M,
    marginBottom: 16,
  },
  pressed: { opacity: 0.7 },
});
