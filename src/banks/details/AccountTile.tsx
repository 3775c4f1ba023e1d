import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors, Icons, Metrics, getTheme, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { IconButton } from '@/kit/IconButton';
import { QorIcon } from '@/kit/QorIcon';
import { QorView } from '@/kit/QorView';
import type { Bank, Card, Deposit } from '@/model/Bank';
import { isDefaultDeposit } from '@/accounts/changeDefaultDeposit';
import { navigateToStatement } from '@/accounts/navigateToStatement';
import { showAccountMenu } from '@/accounts/showAccountMenu';

interface Props {
  bank: Bank;
  deposit: Deposit | undefined;
  card?: Card;
  testIds: { press: string; more: string };
  /** Stands at the end of the first line, in place of the button for the menu. */
  badge?: ReactNode;
  bgColor?: 'surface' | 'background';
  /** What the deposit or card is: a press on it opens the statement. */
  children: ReactNode;
  /** Stands below, with buttons of its own. */
  foot?: ReactNode;
}

/** A deposit or card of the person's own. */
export const AccountTile = observer(function AccountTile({
  bank,
  deposit,
  card,
  testIds,
  badge,
  bgColor = 'surface',
  children,
  foot,
}: Props) {
  return (
    <CardView radius={Metrics.radius.L} bgColor={bgColor} style={styles.tile}>
      <QorView
        bgColor="transparent"
        activeOpacity={0.7}
        testId={testIds.press}
        onPress={deposit && (() => navigateToStatement(bank, deposit))}
        style={styles.face}
      >
        {children}
      </QorView>
      {foot}
      {/* Beside what can be pressed, not in it: a button can't hold another one. */}
      <View style={styles.corner}>
        {badge || (
          <IconButton
            icon={Icons.menu}
            label={i18n.general.more}
            testId={testIds.more}
            onPress={() => showAccountMenu({ bank, deposit, card })}
          />
        )}
      </View>
    </CardView>
  );
});

/** Marks what belongs to the default deposit. It comes and goes slowly, so that a person sees where it moves. */
export const DefaultStar = observer(function DefaultStar({ depositNumber }: { depositNumber: string | undefined }) {
  const isDefault = isDefaultDeposit(depositNumber);
  return (
    <View
      {...(isDefault && { role: 'img', 'aria-label': i18n.bankDetailScreen.defaultDeposit })}
      style={[styles.star, isDefault ? styles.shown : styles.gone]}
    >
      <QorIcon icon={Icons.star} size={20} color={getTheme().general.primary} />
    </View>
  );
});

/** What can be drawn from a deposit, on the colour of its bank. */
export const TileBalance = observer(function TileBalance({
  bank,
  deposit,
  testId,
}: {
  bank: Bank;
  deposit: Deposit;
  testId: string;
}) {
  const gradients: Partial<Record<string, string[]>> = Colors.bankGradient;
  const [color = getTheme().text.gray400] = gradients[bank.swiftCode] ?? [];
  return (
    <View testID={testId} style={[styles.balance, { backgroundColor: `${color}28` }]}>
      <AmountView
        maskable
        currencyActive
        size={Metrics.fontSize.Base}
        amount={deposit.balances?.withdrawalBalance ?? 0}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  tile: { gap: 12, overflow: 'hidden' },
  face: { gap: 10 },
  corner: { position: 'absolute', top: 8, end: 4, height: 48, justifyContent: 'center' },
  star: {
    overflow: 'hidden',
    transitionProperty: 'opacity, width, margin',
    transitionDuration: '500ms',
  },
  shown: { opacity: 1, width: 22, marginEnd: 6 },
  gone: { opacity: 0, width: 0, marginEnd: 0 },
  balance: { borderRadius: Metrics.radius.M, alignItems: 'center', paddingVertical: 8 },
});
