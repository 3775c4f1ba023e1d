/*
 * Renders an account field in one of two forms: with `contactInfo` it shows a logo, the formatted
 * number and perhaps a second line, without it an icon and the placeholder. It holds no state, so
 * the parent passes the choice in and hears of a press through `onPress`. `Logo` takes the bank's
 * logo, or a picture chosen by type for a contact without a bank. The line with the name stands
 * below the box, outside the area that can be pressed.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Icons, Metrics, TestIds, getTheme } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { NumberText } from '@/kit/NumberText';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView, type QorViewProps } from '@/kit/QorView';
import { FIELD_HEIGHT } from '@/kit/sizes';
import type { ContactInfo } from '@/model/Contacts';
import { ReceiptUtils } from '@/model/ReceiptUtils';

/**
 * The ids used unless the caller passes `testIds`. A screen with a second field of this kind needs
 * other ids there to tell the two apart.
 */
const { destinationPicker } = TestIds.transferScreen.scrollView;

/**
 * No property is required. With none, this is an empty destination field without the combo icon,
 * which is drawn only together with `onPress`.
 */
export interface ContactPickerViewProps {
  contactInfo?: ContactInfo;
  placeholder?: string;
  /** Makes the field a button. */
  onPress?: () => void;
  /** Under a source stands `sourceSubtext`, under a destination its name. */
  isSource?: boolean;
  sourceSubtext?: string;
  /** A second line in the box, beside a larger logo. */
  subTitle?: string;
  /**
   * Counts only without a `subTitle`, since with one the logo has size 35. It doesn't change the
   * picture of a contact without a bank, which has a fixed size.
   */
  imageSize?: number;
  borderRadius?: number;
  /**
   * Colours the area around the box and behind the name. The box itself stays at `level3`.
   */
  bgColor?: QorViewProps['bgColor'];
  /** A fainter border. */
  hasBorderOpacity?: boolean;
  customBRColor?: string;
  /**
   * Aligns the number and the second line across their column. If it is left out, they stretch
   * over the whole width.
   */
  centerTextAlign?: ViewStyle['alignItems'];
  hasError?: boolean;
  /**
   * `fillView` marks the box with a chosen account and, by its `name`, the line below, while
   * `emptyView` marks the box with the placeholder.
   */
  testIds?: { fillView: { id: string; name: { id: string } }; emptyView: { id: string } };
}

/** Draws a field for an account: the chosen one, or the placeholder. */
export const ContactPickerView = observer(function ContactPickerView({
  contactInfo,
  placeholder,
  onPress,
  isSource = false,
  sourceSubtext,
  subTitle,
  imageSize = 25,
  borderRadius = Metrics.radius.S,
  bgColor = 'level3',
  hasBorderOpacity = false,
  customBRColor,
  centerTextAlign,
  hasError = false,
  testIds: ids = destinationPicker,
}: ContactPickerViewProps) {
  const { background, text, textInput } = getTheme();
  // The error colour wins over a colour of the caller's own, and that wins over
  // `hasBorderOpacity`. With both `customBRColor` and `hasBorderOpacity` given, the second has no
  // effect.
  const borderColor = hasError
    ? textInput.border.error
    : (customBRColor ?? (hasBorderOpacity ? background.level4 : background.level5));
  // A source gets its line from the caller alone: without `sourceSubtext` nothing stands below it,
  // even if the contact has a parent name.
  const name = isSource ? sourceSubtext : contactInfo?.getParentName();
  return (
    <QorView bgColor={bgColor}>
      <QorView
        bgColor="level3"
        customBrColor={borderColor}
        borderWidth={1.5}
        activeOpacity={0.9}
        onPress={onPress}
        testId={contactInfo ? ids.fillView.id : ids.emptyView.id}
        style={[styles.box, { borderRadius }]}
      >
        {contactInfo ? (
          <>
            <Logo contactInfo={contactInfo} size={subTitle ? 35 : imageSize} noBackground={!subTitle} />
            <View style={[styles.text, { alignItems: centerTextAlign }]}>
              <NumberText style={!isSource && contactInfo.type === 'IBAN' && styles.long}>
                {contactInfo.getFormattedValue()}
              </NumberText>
              {subTitle && (
                <QorText isSecondary numberOfLines={1} style={styles.subTitle}>
                  {subTitle}
                </QorText>
              )}
            </View>
          </>
        ) : (
          <>
            <QorIcon icon={Icons.deposit} size={24} color={text.secondary} />
            <QorText isSecondary style={[styles.text, styles.placeholder]}>
              {placeholder}
            </QorText>
          </>
        )}
        {onPress && <QorIcon icon={Icons.combo} size={24} dynamicColor="success" />}
      </QorView>
      {contactInfo && name ? (
        <QorText fontWeight="semiBold" numberOfLines={1} testId={ids.fillView.name.id} style={styles.name}>
          {name}
        </QorText>
      ) : null}
    </QorView>
  );
});

function Logo({ contactInfo, size, noBackground }: { contactInfo: ContactInfo; size: number; noBackground: boolean }) {
  const { type, id, bank } = contactInfo;
  if (bank) return <BankLogo noBackground={noBackground} width={size} swiftCode={bank.swiftCode} style={styles.logo} />;
  // A credit line or the wallet.
  return <QorImage png={ReceiptUtils.transferTypeLogoMap(type, undefined, id)} style={styles.picture} />;
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: FIELD_HEIGHT,
    paddingHorizontal: Metrics.padding.input.horizontal,
    paddingVertical: 5,
    // The text begins where that of a text field does.
    gap: 5,
  },
  logo: { marginStart: 0 },
  picture: { width: 30, height: 30 },
  text: { flex: 1 },
  long: { fontSize: Metrics.fontSize.S },
  placeholder: { opacity: 0.75 },
  subTitle: { fontSize: Metrics.fontSize.S },
  name: { fontSize: Metrics.fontSize.S, marginHorizontal: 15, marginTop: 5 },
});
