/*
 * Draws an amount with its currency, and can cover it with a mask. One observable flag, shared by
 * all maskable amounts, decides which of two layers is seen; a tap on any of them flips it, and
 * the observers redraw. Outside loading both layers stay mounted, so styles alone can animate the
 * change. Colours are passed by name and looked up in the current theme.
 */
import { makeAutoObservable } from 'mobx';
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, StorageUtils, StringUtils, getTheme, i18n } from '@/foundation';
import { User } from '@/model/User';
import { Fitted } from './Fitted';
import { QorIcon } from './QorIcon';
import { QorText, type QorTextProps } from './QorText';
import { Spinner } from './Spinner';

const MASK_DURATION = 200;

/** One switch hides all balances of the app. They are hidden at each start. */
const mask = makeAutoObservable({
  lifted: false,
  toggle() {
    // Names `mask` and not `this`, because `toggle` is handed to `onPress` as a bare function and
    // would lose its object.
    mask.lifted = !mask.lifted;
    // Despite its name, this says that amounts are shown, on the phone too.
    User.getInstance().hiddenAmount = mask.lifted;
    void StorageUtils.setItem(Const.storageKeys.hiddenAmount, String(mask.lifted));
  },
});

interface Props {
  amount?: number | string;
  /**
   * A key of `i18n.currencies`. It is drawn only with `currencyActive`.
   */
  currency?: string;
  currencyActive?: boolean;
  size?: number;
  /**
   * A name that `colorOf` knows, such as 'green', and not a colour value: '#f00' would give the
   * primary text colour.
   */
  color?: string;
  fontWeight?: QorTextProps['fontWeight'];
  adjustsFontSizeToFit?: boolean;
  /** The amount can be hidden. A tap hides or shows all amounts of the app. */
  maskable?: boolean;
  /**
   * Moves only the icon of the mask. The figures are centred by the button in any case.
   */
  maskableContentAlignment?: 'flex-start' | 'center' | 'flex-end';
  /**
   * Has an effect only together with `maskable`: a spinner then takes the place of both layers.
   */
  loading?: boolean;
  testIdCollection?: Partial<Record<'amountText' | 'maskButton' | 'maskedTextContainer', { id: string }>>;
}

function colorOf(name: string) {
  const { text, background } = getTheme();
  const colors: Record<string, string> = {
    green: text.success,
    red: text.error,
    yellow: text.warning,
    secondary: text.secondary,
    orange: background.orange,
  };
  return colors[name] ?? text.primary;
}

/** An amount with its currency. */
export const AmountView = observer(function AmountView(props: Props) {
  const { size = 20, maskable, maskableContentAlignment = 'center', loading, testIdCollection } = props;
  const color = colorOf(props.color ?? 'default');
  if (!maskable) {
    return <Figures {...props} />;
  }
  // The label is there only while the amount is hidden. The figures are mounted then too, so
  // `aria-hidden` has to keep a screen reader from reading them out.
  return (
    <Pressable
      role="button"
      aria-label={mask.lifted ? undefined : i18n.general.showAmount}
      testID={testIdCollection?.maskButton?.id}
      onPress={mask.toggle}
      style={styles.maskable}
    >
      {loading ? (
        <Spinner size={size} color={color} style={styles.spinner} />
      ) : (
        <>
          <View
            aria-hidden
            testID={testIdCollection?.maskedTextContainer?.id}
            style={[styles.mask, { alignItems: maskableContentAlignment }, mask.lifted ? styles.goneUp : styles.here]}
          >
            <QorIcon icon={Icons.hiddenNum} size={size - 1} color={color} />
          </View>
          <View aria-hidden={!mask.lifted} style={[styles.shown, mask.lifted ? styles.here : styles.goneDown]}>
            <Figures {...props} />
          </View>
        </>
      )}
    </Pressable>
  );
});

const Figures = observer(function Figures({
  amount,
  currency = Const.currency.IRR,
  currencyActive,
  size = 20,
  color = 'default',
  fontWeight = 'extraBold',
  adjustsFontSizeToFit = true,
  maskable,
  testIdCollection,
}: Props) {
  // Zero is an amount and is drawn. Only a missing or empty one leaves nothing, not even the
  // currency.
  if (amount === undefined || amount === '') return null;
  const { text } = getTheme();
  const Row = adjustsFontSizeToFit ? Fitted : View;
  return (
    <Row style={styles.row}>
      {maskable && <QorIcon icon={Icons.showAmount} size={20} color={text.secondary} style={styles.icon} />}
      <QorText
        fontWeight={fontWeight}
        testId={testIdCollection?.amountText?.id}
        style={[styles.figures, { fontSize: size, color: colorOf(color) }]}
      >
        {StringUtils.formatAmount(amount)}
      </QorText>
      {currencyActive && (
        <QorText style={[styles.currency, { fontSize: size - 2, color: text.gray400 }]}>
          {(i18n.currencies as Record<string, string>)[currency]}
        </QorText>
      )}
    </Row>
  );
});

/**
 * All three states carry the transition, so it runs in both directions: the mask fades while it
 * rises by 10, and the figures come up from 10 below.
 */
const moving = { transitionProperty: 'opacity, transform', transitionDuration: `${MASK_DURATION}ms` };
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  shown: { maxWidth: '100%' },
  maskable: {
    minWidth: 50,
    maxWidth: '100%',
    minHeight: 44,
    marginVertical: -7,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  spinner: { marginHorizontal: 10, marginVertical: 5 },
  mask: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, justifyContent: 'center' },
  here: { ...moving, opacity: 1, transform: [{ translateY: 0 }] },
  goneUp: { ...moving, opacity: 0, transform: [{ translateY: -10 }] },
  goneDown: { ...moving, opacity: 0, transform: [{ translateY: 10 }] },
  // A minus sign stays before its number.
  figures: { writingDirection: 'ltr' },
  icon: { marginEnd: 4 },
  currency: { marginStart: 5 },
});
