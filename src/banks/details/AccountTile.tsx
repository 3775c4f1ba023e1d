import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors, Icons, Metrics, getTheme, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { IconButton } from '@/kit/IconButton';
import { QorView } from '@/kit/QorView';
import type { Bank, Card, Deposit } from '@/model/Bank';
import { isDefaultDeposit } from '@/accounts/changeDefaultDeposit';
import { navigateToStatement } from '@/accounts/navigateToStatement';
import { accountNumber, showAccountMenu } from '@/accounts/showAccountMenu';
import { AnimatedStarIcon } from './AnimatedStarIcon';

interface Props {
  bank: Bank;
  deposit: Deposit | undefined;
  card?: Card;
  testIds: { press: string; more: string };
  /** A card that can't be used has no menu. */
  hasMenu?: boolean;
  /** Loads the accounts again after a change. */
  update: () => void;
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
  hasMenu = true,
  update,
  bgColor = 'surface',
  children,
  foot,
}: Props) {
  // A card can be of a deposit that the bank doesn't list.
  const depositNumber = deposit?.depositNumber ?? card?.depositNumber;
  return (
    <CardView radius={Metrics.radius.L} bgColor={bgColor} style={styles.tile}>
      <QorView
        bgColor="transparent"
        activeOpacity={0.7}
        testId={testIds.press}
        onPress={depositNumber ? () => navigateToStatement(bank, { depositNumber }) : undefined}
        style={styles.face}
      >
        {children}
      </QorView>
      {foot}
      {/* Beside what can be pressed, not in it: a button can't hold another one. */}
      {hasMenu && (
        <View style={styles.corner}>
          {card && <AnimatedStarIcon isActive={isDefaultDeposit(deposit?.depositNumber)} />}
          <IconButton
            icon={Icons.menu}
            label={`${i18n.general.more} ${accountNumber({ deposit, card })}`}
            testId={testIds.more}
            onPress={() => showAccountMenu({ bank, deposit, card, update })}
          />
        </View>
      )}
    </CardView>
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
  corner: { position: 'absolute', top: 8, end: 4, height: 48, flexDirection: 'row', alignItems: 'center' },
  balance: { borderRadius: Metrics.radius.M, alignItems: 'center', paddingVertical: 8 },
});
