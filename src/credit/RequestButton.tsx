/*
 * Builds a list of actions for one credit line, drops the hidden ones and draws the rest as equal
 * buttons. Two of them navigate, one starts the cash-out flow, and the one for codes waits for an
 * asynchronous request. The busy state of that request lives in the component and is passed into
 * actionsOf together with its handler, so the list itself stays a plain function of its arguments.
 */
import { observer } from 'mobx-react';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, Metrics, TestIds, getTheme, i18n } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { BankUtils } from '@/model/BankUtils';
import type { CompanyListItem, CompanyCreditInfo } from '@/services';
import { Screens, navigateTo } from '@/shell';
import type { CashOut } from './cashOut/CashOut';
import { onGenerateOtpPress } from './otp/onGenerateOtpPress';

interface Props {
  info: CompanyCreditInfo;
  company: CompanyListItem;
  cashOut: CashOut;
  /** Called when the sheet with the codes of purchases has closed. */
  onCodesClosed: () => void;
}

const ids = TestIds.credit.requestButton;

/**
 * The icon also serves as the React key, so no two actions may share one. An action without
 * isHidden is shown, and one without isBusy never gets the loading cover.
 */
interface Action {
  icon: string;
  label: string;
  testId?: string;
  isHidden?: boolean;
  isBusy?: boolean;
  onPress: () => void;
}

/** What can be done with a credit line. */
const actionsOf = ({ info, company, cashOut }: Props, codes: Pick<Action, 'isBusy' | 'onPress'>): Action[] => [
  { icon: Icons.password, label: i18n.credit.otpGenerate.otpGenerate, ...codes },
  {
    icon: Icons.statusUp,
    label: i18n.credit.transactionTitle,
    testId: ids.transaction.id,
    // The summary is opened for this company, with its name passed along, while the report below
    // is opened without a company.
    onPress: () =>
      navigateTo({ screen: Screens.credit.summery, props: { companyId: company.id, companyName: company.name } }),
  },
  {
    icon: Icons.receiptList,
    label: i18n.credit.transactionReport,
    testId: ids.transactionReport.id,
    onPress: () => navigateTo({ screen: Screens.credit.transactions }),
  },
  {
    icon: Icons.money,
    label: i18n.credit.summeryReport.withdrawAmount,
    testId: ids.cashOut.id,
    isHidden: !info.withdrawEnabled || !BankUtils.checkPermissions(Const.permissions.credit.showWithdrawButton),
    // Reached only if the credit allows withdrawal and the person holds the permission; lacking
    // either one hides the button. The flow gets the info on show, including the amount that can
    // be withdrawn.
    onPress: () => cashOut.start(company, info),
  },
];

/** The row of buttons at the foot of a credit line. */
export const RequestButton = observer(function RequestButton(props: Props) {
  const { background, general } = getTheme();
  const [isAskingForCodes, setAskingForCodes] = useState(false);
  // Once the busy state is rendered, further presses are ignored until the request for codes has
  // settled. The closing of the sheet is reported separately, through onCodesClosed.
  const showCodes = async () => {
    if (isAskingForCodes) return;
    setAskingForCodes(true);
    await onGenerateOtpPress(props.onCodesClosed);
    setAskingForCodes(false);
  };
  // Hidden actions are filtered out before the index is counted, so the first button on show has
  // no divider, whichever action it is.
  return (
    <View style={[styles.row, { borderColor: background.level4 }]}>
      {actionsOf(props, { isBusy: isAskingForCodes, onPress: () => void showCodes() })
        .filter(({ isHidden }) => !isHidden)
        .map(({ icon, label, testId, isBusy, onPress }, index) => (
          <Pressable
            key={icon}
            role="button"
            testID={testId}
            onPress={onPress}
            style={({ pressed }) => [styles.action, pressed && styles.pressed]}
          >
            {index > 0 && <View style={[styles.divider, { backgroundColor: background.level4 }]} />}
            <QorIcon icon={icon} size={24} color={general.primary} />
            <QorText fontWeight="semiBold" style={styles.label}>
              {label}
            </QorText>
            {isBusy && <Loading visible type="cover" width={44} height={44} />}
          </Pressable>
        ))}
    </View>
  );
});

/**
 * With flex 1 and minWidth 0 the buttons split the row evenly: a quarter each, or a third when the
 * cash-out is hidden. The divider is positioned absolutely at the start edge, so it takes no width
 * from the label.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 6, paddingTop: 8, borderTopWidth: 1 },
  action: {
    flex: 1,
    minWidth: 0,
    minHeight: 64,
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 4,
    paddingVertical: 8,
  },
  divider: { position: 'absolute', top: 12, bottom: 12, start: 0, width: 1 },
  pressed: { opacity: 0.6 },
  label: { fontSize: Metrics.fontSize.S, textAlign: 'center' },
});
