/*
 * Renders a card for each role that usersByRole returns, in its order, and in the card a row per
 * person with the name and the time of the last action. A person without a date gets the text for
 * no action. The component keeps no state: everything comes from the details, and a press on the
 * cancel button goes straight to the callback.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, formatDate, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorButton } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import type { KartablDetailAnswer } from '@/services';
import { usersByRole } from './usersByRole';

/** Who has created the order, who approves it and who executes it, and when they did so. */
export const KartablUsersDetails = observer(function KartablUsersDetails({
  details,
  cancel,
}: {
  /**
   * Its `cancellable` flag decides about the cancel button, which appears in rows of the role
   * CREATOR alone.
   */
  details: KartablDetailAnswer;
  cancel: () => void;
}) {
  const { userType, atDate, action, cancelRequest } = i18n.kartabl;
  return usersByRole(details).map(({ role, users }) => (
    <CardView key={role} style={styles.card}>
      <QorText fontWeight="semiBold">{userType[role]}</QorText>
      {users.map(({ name, lastActionDate }, index) => (
        <View key={index} style={styles.user}>
          <View style={styles.words}>
            <QorText fontWeight="semiBold">{name}</QorText>
            <QorText isSecondary style={styles.small}>
              {lastActionDate
                ? `${atDate}: ${formatDate(lastActionDate, Const.dateFormat.fullDayFullYear)}`
                : action.NO_ACTION}
            </QorText>
          </View>
          {role === 'CREATOR' && details.cancellable && (
            <QorButton type="delete" size="XSmall" text={cancelRequest} onPress={cancel} />
          )}
        </View>
      ))}
    </CardView>
  ));
});

/**
 * `words` takes the width that the button leaves. With `minWidth: 0` it can get narrower than a
 * long name, which would otherwise push the button out of the row.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  user: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, minWidth: 0, gap: 4 },
  small: { fontSize: Metrics.fontSize.M },
});
