/*
 * Draws what `chooser.smart` holds so far, so sections appear while other answers are still on
 * their way. Credit lines and deposits are narrowed on each render, credit lines by the search
 * text and deposits by `chooser.sourcesOf`; wallets and gateways are shown as they came. Below the
 * sections stands whatever fits the state: a skeleton while running, the error view after a
 * failure, or the empty view once all is complete and nothing is left to show. A press ends in
 * `onSelect`, whatever the kind of source.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, Images, StringUtils, TestIds, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { QorImage } from '@/kit/QorImage';
import { OwnerLogo } from '@/kit/charts/OwnerLogo';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { BANKS_INFO, DEFAULT_BANK } from '@/model/BANKS_INFO';
import { Banks } from '@/model/Banks';
import type { MyselfContactInfo } from '@/model/Contacts';
import { User } from '@/model/User';
import { getTitleOfCompany } from '@/model/companies';
import { searchable } from '@/model/searchable';
import { NumberText } from '@/kit/NumberText';
import { SectionHeader } from './SectionHeader';
import type { SourceChooser } from './SourceChooser';
import { SourceRow } from './SourceRow';
import { SourceScreenSkleton } from './SourceScreenSkleton';
import { ownRecord } from './ownRecords';

interface Props {
  chooser: SourceChooser;
  /**
   * Gets a deposit's own record as it is. For a credit line, a wallet or a gateway, `ownRecord`
   * makes one at the press, so that the caller deals with a single type.
   */
  onSelect: (source: MyselfContactInfo) => void;
}

/** What the server recommends to pay from: credit lines, wallets and gateways, then the deposits of each bank. */
export const SmartSource = observer(function SmartSource({ chooser, onSelect }: Props) {
  // Render this only once the chooser has its `smart`; the reads below rely on it.
  const smart = chooser.smart!;
  // The label is worked out before the filter because the search runs over the name that is shown.
  // `chooser.search` is compared as it stands, so it must already have the form that `searchable`
  // gives.
  const credits = smart.credits
    .map((credit) => ({ ...credit, label: nameOf(credit) }))
    .filter(({ label }) => searchable(label).includes(chooser.search));
  // A bank whose records leave no deposits is dropped here, so it neither gets a heading nor
  // counts against `isEmpty`.
  const banks = smart.banks
    .map(({ bankId, records }) => ({ bankId, deposits: chooser.sourcesOf(records).deposits }))
    .filter(({ deposits }) => deposits.length);
  // Counted after the filtering, so a search without a match leads to the empty view too. A single
  // wallet or gateway prevents that, as the search doesn't touch them.
  const isEmpty = ![credits, banks, smart.wallets, smart.gateways].some(({ length }) => length);
  const { paymentGateways, title: walletTitle } = i18n.wallet;

  // The sections are drawn in every state, so an error stands below the parts that are still held.
  // The full skeleton gives way to the short one at `hasAnswered`, even if no section has anything
  // to show yet. In the records made here, a credit line uses `companyId` as both `id` and
  // `depositId`, and a wallet carries its `walletType` in `name`.
  return (
    <ScrollView showsVerticalScrollIndicator={false} testID={TestIds.transferSourceScreen.smartSource.id}>
      <Section title={i18n.credit.creditScreenTitle}>
        {credits.map(({ companyId, label, availableCredit }) => (
          <SourceRow
            key={companyId}
            logo={
              <Round>
                <OwnerLogo companyId={companyId} size={30} />
              </Round>
            }
            title={User.getInstance().displayName()}
            balance={availableCredit}
            onPress={() =>
              onSelect(
                ownRecord({
                  type: 'CREDIT',
                  id: companyId,
                  depositId: companyId,
                  value: label,
                  title: label,
                  balances: { withdrawalBalance: availableCredit },
                }),
              )
            }
          >
            <QorText fontWeight="semiBold">{label}</QorText>
          </SourceRow>
        ))}
      </Section>
      <Section title={walletTitle}>
        {smart.wallets.map(({ walletType, balance }) => (
          <SourceRow
            key={walletType}
            logo={
              <Round>
                <QorImage png={Images.wallet.light} style={styles.picture} />
              </Round>
            }
            title={User.getInstance().displayName()}
            balance={balance}
            onPress={() =>
              onSelect(
                ownRecord({
                  type: 'WALLET',
                  value: walletTitle,
                  name: walletType,
                  balances: { withdrawalBalance: balance },
                }),
              )
            }
          >
            <QorText fontWeight="semiBold">{walletTitle}</QorText>
          </SourceRow>
        ))}
      </Section>
      <Section title={paymentGateways.title}>
        {smart.gateways.map((code) => {
          // A code without a translation is shown itself after the title. The record takes this
          // label as its `value` and keeps the bare code in `name`.
          const label = `${paymentGateways.title} ${(paymentGateways.type as Record<string, string>)[code] ?? code}`;
          // Where no bank lists the code, `DEFAULT_BANK` gives the logo and also goes into the
          // record.
          const bank = BANKS_INFO.find(({ paymentGateway }) => paymentGateway === code) ?? DEFAULT_BANK;
          return (
            <SourceRow
              key={code}
              logo={<BankLogo swiftCode={bank.swiftCode} />}
              title={paymentGateways.subTitle}
              onPress={() =>
                onSelect(ownRecord({ type: 'CHARGE_WALLET_BY_PAYMENT_GATEWAY', value: label, name: code, bank }))
              }
            >
              <QorText fontWeight="semiBold">{label}</QorText>
            </SourceRow>
          );
        })}
      </Section>
      {banks.map(({ bankId, deposits }) => (
        <Section key={bankId} title={Banks.getInstance().getBankById(bankId).name}>
          {deposits.map((deposit) => (
            <DepositRow key={deposit.value} deposit={deposit} onPress={() => onSelect(deposit)} />
          ))}
        </Section>
      ))}
      {smart.state === 'running' && (smart.hasAnswered ? <SkletonView /> : <SourceScreenSkleton />)}
      <ErrorView visible={smart.state === 'failed'} onTryAgain={chooser.tryAgain} />
      <EmptyListView
        visible={isEmpty && smart.state === 'complete'}
        icon={Icons.deposit}
        message={i18n.transferScreen.emptyListSource}
      />
    </ScrollView>
  );
});

/** Stands below the first answers while others are on their way. */
const SkletonView = () => <SourceScreenSkleton sections={[2]} />;

const DepositRow = observer(function DepositRow({
  deposit: { pan, depositNumber, name, nickname, isDefault, balances, bank },
  onPress,
}: {
  deposit: MyselfContactInfo;
  onPress: () => void;
}) {
  // With a `pan`, the card number leads and the deposit number follows in a weaker style; without
  // one, the deposit number is the emphasised line. The title leaves out what is missing: name A
  // with nickname B gives "A (B)", and name A alone gives "A" with no stray space or brackets.
  const { type, fromDeposit } = i18n.transferScreen;
  return (
    <SourceRow
      logo={<BankLogo swiftCode={bank?.swiftCode} />}
      title={[name, nickname && `(${nickname})`].filter(Boolean).join(' ')}
      isDefault={isDefault}
      balance={balances?.withdrawalBalance}
      onPress={onPress}
      testId={TestIds.transferSourceScreen.smartSource.list.item.id}
    >
      {pan && <NumberText>{StringUtils.formatValue(pan, Const.panFormat)}</NumberText>}
      <View style={styles.line}>
        {/* The card is named only to recognise the deposit by: it isn't what pays. */}
        <QorText isSecondary={Boolean(pan)}>{pan ? fromDeposit : type.DEPOSIT}</QorText>
        <View style={styles.number}>
          <NumberText isSecondary={Boolean(pan)} fontWeight={pan ? 'regular' : 'semiBold'}>
            {depositNumber}
          </NumberText>
        </View>
      </View>
    </SourceRow>
  );
});

/**
 * Expects its children as one mapped array, whose `length` decides. An empty one yields `false`,
 * which React draws as nothing, so no heading stands alone.
 */
const Section = ({ title, children }: { title: string; children: ReactNode[] }) =>
  children.length > 0 && (
    <View>
      <SectionHeader>{title}</SectionHeader>
      {children}
    </View>
  );

const Round = ({ children }: { children: ReactNode }) => (
  <QorView bgColor="level3" style={styles.round}>
    {children}
  </QorView>
);

/**
 * An empty `companyName` counts as missing, and the title is then looked up by `companyId`.
 */
const nameOf = ({ companyId, companyName }: { companyId: number; companyName?: string }) =>
  companyName ? `${i18n.credit.creditScreenTitle} ${companyName}` : getTitleOfCompany(companyId);

/**
 * `flexShrink` and `minWidth: 0` together let a long deposit number narrow within its line instead
 * of pushing past the edge.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  number: { flexShrink: 1, minWidth: 0 },
  round: { width: 50, height: 50, borderRadius: 25, elevation: 2, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 30, height: 30 },
});
