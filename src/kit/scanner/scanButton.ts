import { Icons, getTheme, i18n } from '@/foundation';
import { CardScanner } from './CardScanner';

/** Lets the camera fill a field for a card number or an IBAN: props for its `QorTextInput`. */
export const scanButton = (type: 'CARD' | 'IBAN', onNumber: (number: string) => void) => ({
  innerButtonWidth: 44,
  innerButton: {
    type: 'link' as const,
    startIcon: Icons.scanner,
    iconStartColor: getTheme().text.success,
    accessibilityLabel: i18n.cardScanner.cardScan,
    onPress: () => void new CardScanner({ scannerTextType: type, onCardScannerCompleted: onNumber }).show(),
  },
});
