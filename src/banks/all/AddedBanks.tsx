/*
 * Draws the list below the chart: active assets, then banks with revoked access, then those whose
 * balance is out of date, and at the end a tile for adding a bank. The sections come sorted from
 * the parent, and so does the key of the held bar, which scales the rows. Banks and credit lines
 * share one row layout and differ in their logo, their end part and their tap. A bank's tap is
 * handed up to the parent, while a credit line deals with its own.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, TestIds, getTheme, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonCircle, QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';
import { Spinner } from '@/kit/Spinner';
import { css } from '@/kit/css';
import { OwnerLogo } from '@/kit/charts/OwnerLogo';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { Screens, addBank, navigateTo } from '@/shell';
import { START_DURATION } from '../durations';
import { type Asset, type CreditAsBankItem, type assetSections, isCredit, keyOf } from './assets';

const { addedBanksList, amountView } = TestIds.bankScreen.addedBanks;

interface Props {
  sections: ReturnType<typeof assetSections>;
  /** Nothing is known yet. */
  isLoading: boolean;
  /** The key of the asset whose bar is held in the chart. */
  held: string | undefined;
  onPress: (bank: Bank) => void;
}

/** The banks and credit lines by their state, and a tile with which another bank is added. */
export const AddedBanks = observer(function AddedBanks({ sections, isLoading, held, onPress }: Props) {
  const { text, inAppNotification } = getTheme();
  const { activeAssets, activeBanks, errors } = i18n.homeScreen;
  const { active, inactive, outdated } = sections;
  // While a new bank is expected, a placeholder row stands where the tile would be. While the
  // banks reload without a new one, neither is shown, so adding can't be started from here in the
  // middle of a reload.
  const { hasNew, reload } = Banks.getInstance();
  // Without a held bar the state is undefined and no row is scaled. If the held key is that of the
  // second of three assets, the second row gets 1.04 and the other two 0.98.
  const rows = (assets: Asset[]) =>
    assets.map((asset) => (
      <Highlight key={keyOf(asset)} state={held && (held === keyOf(asset) ? 'held' : 'other')}>
        {isCredit(asset) ? <CreditItemAsBankList item={asset} /> : <BankItemView item={asset} onPress={onPress} />}
      </Highlight>
    ));

  // Replaces the whole list, the tile included, so nothing can be pressed before the first answer.
  if (isLoading) {
    return (
      <SkeletonGroup style={styles.list}>
        <SkeletonInnerView />
        <SkeletonInnerView />
        <SkeletonInnerView />
      </SkeletonGroup>
    );
  }
  // A heading appears only if its section has rows. The first one speaks of assets as soon as a
  // single credit line is among the active ones, and of banks otherwise.
  return (
    <View style={styles.list}>
      {active.length > 0 && (
        <ItemsHeaderView
          title={active.some(isCredit) ? activeAssets : activeBanks}
          icon={Icons.activeBanked}
          colorIcon={text.success}
        />
      )}
      {rows(active)}
      {inactive.length > 0 && (
        <ItemsHeaderView title={errors.revokedBanks} icon={Icons.inactiveBank} colorIcon={text.error} />
      )}
      {rows(inactive)}
      {outdated.length > 0 && (
        <ItemsHeaderView
          title={errors.hasErrorBanks}
          icon={Icons.needUpdateBank}
          colorIcon={inAppNotification.warning}
        />
      )}
      {rows(outdated)}
      {hasNew && (
        <SkeletonGroup>
          <SkeletonInnerView />
        </SkeletonGroup>
      )}
      {!hasNew && !reload && (
        <QorView
          bgColor="surface"
          activeOpacity={0.8}
          aria-label={i18n.homeScreen.addBankModalTitle}
          testId={addedBanksList.addButton.id}
          onPress={() => addBank()}
          style={styles.add}
        >
          <QorIcon icon={Icons.add} size={28} dynamicColor="success" />
        </QorView>
      )}
    </View>
  );
});

/** While a bar is held in the chart, its own row grows and the others shrink. */
const Highlight = ({ state, children }: { state: string | undefined; children: ReactNode }) => (
  <View style={[styles.highlight, state && { transform: [{ scale: state === 'held' ? 1.04 : 0.98 }] }]}>
    {children}
  </View>
);

const ItemsHeaderView = ({ title, icon, colorIcon }: { title: string; icon: string; colorIcon: string }) => (
  <View role="heading" style={styles.title}>
    <QorIcon icon={icon} size={20} color={colorIcon} />
    <QorText isSecondary fontWeight="semiBold" style={styles.titleText}>
      {title}
    </QorText>
  </View>
);

/**
 * The common frame of bank and credit rows. The name takes the free width and is cut to one line,
 * so the end part passed as children keeps its place at the edge. The rows share their test ids,
 * so a test has to tell them apart by name or position.
 */
const Row = ({
  logo,
  name,
  onPress,
  children,
}: {
  logo: ReactNode;
  name: string;
  onPress: () => void;
  children: ReactNode;
}) => (
  <CardView
    radius={Metrics.radius.M}
    testId={addedBanksList.bankItemView.id}
    onPress={onPress}
    pressLabel={name}
    style={styles.row}
  >
    {logo}
    <QorText
      numberOfLines={1}
      fontWeight="semiBold"
      testId={addedBanksList.bankItemView.bankText.id}
      style={styles.name}
    >
      {name}
    </QorText>
    {children}
  </CardView>
);

/**
 * An observer of its own, as is its end part, so a change in one bank can redraw that row without
 * the whole list.
 */
const BankItemView = observer(function BankItemView({ item, onPress }: { item: Bank; onPress: (bank: Bank) => void }) {
  return (
    <Row logo={<BankLogo swiftCode={item.swiftCode} />} name={item.name} onPress={() => onPress(item)}>
      <BankItemEndInnerView bank={item} />
    </Row>
  );
});

/**
 * Called for a tap on a credit line whose balance failed. It turns to both stores, whereas a
 * failed bank's tap is settled by the parent through onPress.
 */
function updateCredits() {
  Credits.getInstance().startLoading();
  Banks.getInstance().markStale();
}

/**
 * Not an observer itself: it shows the item's fields as they were when the list last rendered. It
 * passes no currency, so its balance is shown in Const.currency.IRR.
 */
const CreditItemAsBankList = ({ item: { id, name, balances, reload, hasError } }: { item: CreditAsBankItem }) => (
  <Row
    logo={
      <QorView bgColor="surface" brColor="level4" style={styles.company}>
        <OwnerLogo companyId={id} size={36} />
      </QorView>
    }
    name={name}
    onPress={() => (hasError ? updateCredits() : navigateTo({ screen: Screens.credit.main, props: { companyId: id } }))}
  >
    {hasError ? <UpdateText /> : <Balance amount={balances.withdrawalBalance} loading={reload} />}
  </Row>
);

/** What a bank holds, or what is to be done for it to be known. */
const BankItemEndInnerView = observer(function BankItemEndInnerView({ bank }: { bank: Bank }) {
  // The order of the checks below decides what is seen, since several of these flags can be set
  // together.
  const { isActivationsLoading, backFromDeepLinkSuccess, refreshTokenIsValid, hasError, reload, balances } = bank;
  const { text } = getTheme();
  // Comes before the error check: a bank just activated again may still carry its old error, and
  // must show progress instead.
  if (isActivationsLoading || backFromDeepLinkSuccess) return <Loading visible width={80} height={40} />;
  // Without an error the balance stays in place during a reload and is only marked as loading.
  // After an error there is none to keep, so a spinner stands alone.
  if (!hasError) return <Balance amount={balances.withdrawalBalance} currency={balances.currency} loading={reload} />;
  if (reload) return <Spinner size={18} color={text.success} />;
  if (refreshTokenIsValid) return <UpdateText />;
  // Reached only with an error, no reload and a token that is no longer valid: loading again
  // wouldn't help, so the text asks for activation.
  return (
    <QorText fontWeight="semiBold" color="success" testId={addedBanksList.bankItemView.endPart.text.id}>
      {i18n.general.activate}
    </QorText>
  );
});

/** Stands in place of a balance that could not be loaded. */
const UpdateText = observer(function UpdateText() {
  // Has the same test id as the activation text above; a row shows at most one of the two.
  return (
    <QorText
      fontWeight="semiBold"
      testId={addedBanksList.bankItemView.endPart.text.id}
      style={{ color: getTheme().inAppNotification.warning }}
    >
      {i18n.homeScreen.errors.receiveBalanceError}
    </QorText>
  );
});

/**
 * An empty currency counts as missing too, because of ||, and falls back to IRR.
 */
const Balance = ({ amount, currency, loading }: { amount: number; currency?: string; loading: boolean }) => (
  <AmountView
    amount={amount}
    currency={currency || Const.currency.IRR}
    currencyActive
    maskable
    maskableContentAlignment="flex-end"
    size={Metrics.fontSize.M}
    loading={loading}
    testIdCollection={amountView}
  />
);

/**
 * Uses the row style of the real rows, 76 high, so the list doesn't jump when they take its place.
 * The empty view fills the middle as the name would.
 */
const SkeletonInnerView = () => (
  <CardView radius={Metrics.radius.M} style={styles.row}>
    <QorSkeletonCircle diameter={40} />
    <QorSkeletonLine width={100} />
    <View style={styles.name} />
    <QorSkeletonLine width={100} height={25} />
  </CardView>
);

const styles = StyleSheet.create({
  list: { marginHorizontal: Const.screenPaddingHorizontal },
  highlight: css({ transitionProperty: 'transform', transitionDuration: `${START_DURATION}ms` }),
  title: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 6, marginBottom: 10 },
  titleText: { fontSize: Metrics.fontSize.M },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 76 },
  name: { flex: 1, minWidth: 0 },
  company: { width: 50, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center' },
  add: { height: 65, borderRadius: Metrics.radius.M, alignItems: 'center', justifyContent: 'center' },
});
