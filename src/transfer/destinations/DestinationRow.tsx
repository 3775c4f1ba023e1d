import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, getTheme } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { QorCircleIconView } from '@/kit/QorIcon';
import type { ContactInfo } from '@/model/Contacts';

/** One account in a list: its bank's logo, two lines about it, and at the end what can be done with it. */
export const DestinationRow = observer(function DestinationRow({
  item: { bank },
  children,
  end,
  bgColor = 'surface',
  isChosen,
  hasFailed = false,
  onPress,
  testId,
}: {
  item: ContactInfo;
  children: ReactNode;
  end?: ReactNode;
  bgColor?: 'surface' | 'background';
  /** Whether the person has chosen this one of several. */
  isChosen?: boolean;
  hasFailed?: boolean;
  onPress?: () => void;
  testId?: string;
}) {
  return (
    <View style={styles.whole}>
      <CardView
        radius={Metrics.radius.M}
        bgColor={bgColor}
        {...(isChosen !== undefined && { borderColor: isChosen ? getTheme().general.primary : 'level5' })}
        isChecked={hasFailed ? undefined : isChosen}
        onPress={onPress}
        testId={testId}
        style={styles.row}
      >
        {bank && (
          <View>
            <BankLogo swiftCode={bank.swiftCode} hasError={hasFailed} />
            {isChosen && (
              <QorCircleIconView
                icon={Icons.tick}
                size={13}
                diameter={20}
                color={getTheme().general.white}
                bgColor="primary"
                style={styles.tick}
              />
            )}
          </View>
        )}
        <View style={[styles.text, end ? styles.besideEnd : undefined]}>{children}</View>
      </CardView>
      {/* Beside the row, not in it: a button can't hold another one. */}
      <View style={styles.end}>{end}</View>
    </View>
  );
});

const styles = StyleSheet.create({
  whole: { justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 76 },
  tick: { position: 'absolute', bottom: -2, end: -4, marginBottom: 0 },
  text: { flex: 1, gap: 4 },
  besideEnd: { marginEnd: 35 },
  end: { position: 'absolute', end: 0, top: 0, bottom: 10, justifyContent: 'center' },
});
