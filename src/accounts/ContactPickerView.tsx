import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, TestIds, getTheme } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView, type QorViewProps } from '@/kit/QorView';
import type { ContactInfo } from '@/model/Contacts';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { NumberText } from '@/kit/NumberText';

const { destinationPicker } = TestIds.transferScreen.scrollView;

/** Draws a field for an account: the chosen one with its name under it, or the placeholder. */
export const ContactPickerView = observer(function ContactPickerView({
  contactInfo,
  subTitle = contactInfo?.getParentName(),
  placeholder,
  onPress,
  imageSize = 25,
  borderRadius = Metrics.radius.S,
  bgColor = 'level3',
  hasError = false,
  testIds: ids = destinationPicker,
}: {
  contactInfo?: ContactInfo;
  /** Stands under the account; else its name does. */
  subTitle?: string;
  placeholder?: string;
  /** Makes the field a button. */
  onPress?: () => void;
  imageSize?: number;
  borderRadius?: number;
  bgColor?: QorViewProps['bgColor'];
  hasError?: boolean;
  testIds?: { fillView: { id: string; name: { id: string } }; emptyView: { id: string } };
}) {
  const { background, general, text, textInput } = getTheme();
  return (
    <QorView bgColor={bgColor}>
      <QorView
        bgColor="level3"
        customBrColor={hasError ? textInput.border.error : background.level5}
        borderWidth={1.5}
        activeOpacity={0.9}
        onPress={onPress}
        testId={contactInfo ? ids.fillView.id : ids.emptyView.id}
        style={[styles.box, { borderRadius }]}
      >
        {contactInfo ? (
          <>
            {contactInfo.bank ? (
              <BankLogo noBackground width={imageSize} swiftCode={contactInfo.bank.swiftCode} style={styles.logo} />
            ) : (
              // A credit line or the wallet.
              <QorImage
                png={ReceiptUtils.transferTypeLogoMap(contactInfo.type, undefined, contactInfo.id)}
                style={styles.picture}
              />
            )}
            <View style={styles.text}>
              <NumberText style={contactInfo.type === 'IBAN' && styles.long}>
                {contactInfo.getFormattedValue()}
              </NumberText>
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
        {onPress && <QorIcon icon={Icons.combo} size={24} color={general.primary} />}
      </QorView>
      {subTitle ? (
        <QorText fontWeight="semiBold" numberOfLines={1} testId={ids.fillView.name.id} style={styles.name}>
          {subTitle}
        </QorText>
      ) : null}
    </QorView>
  );
});

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingHorizontal: Metrics.padding.input.horizontal,
    paddingVertical: 8,
    gap: 10,
  },
  logo: { marginStart: 0 },
  picture: { width: 30, height: 30 },
  text: { flex: 1 },
  long: { fontSize: Metrics.fontSize.S },
  placeholder: { opacity: 0.75 },
  name: { fontSize: Metrics.fontSize.S, marginHorizontal: 15, marginTop: 5 },
});
