/*
 * Lets the person type a number, pick a contact, correct the operator or tap a saved number, and
 * reports the choice through onChoose. The number and operator live in the shared RechargeEntry,
 * not in component state, so two pages given the same entry stay in step. The field and the chips
 * write to the entry, and a tapped row goes straight to onChoose.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, getTheme, i18n, onlyHere, showNotification } from '@/foundation';
import { ButtonGroup } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { css } from '@/kit/css';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { SingleSelect } from '@/kit/fields/SingleSelect';
import { MOBILE_LENGTH } from '@/kit/fields/typing';
import { PullToRefresh } from '@/kit/lists/PullToRefresh';
import { ContactPicker } from '@/native';
import type { MobileProvider } from '@/services';
import { FavoriteNumbers } from './FavoriteNumbers';
import type { RechargeEntry, SavedNumber } from './RechargeEntry';
import { operatorIcons, operatorLogo, operatorName } from './operators';
import { pickNumber } from './pickNumber';

interface Props {
  entry: RechargeEntry;
  /** Also offers the operator of SIM cards that only have internet. */
  hasDataCards?: boolean;
  /** Called without a row for the number in the field. */
  onChoose: (row?: SavedNumber) => void;
}

/** A number and its operator. Both pages of the screen show the same ones. */
export const NumberPage = observer(function NumberPage({ entry, hasDataCards = false, onChoose }: Props) {
  const { favorites, phoneNumber } = entry;
  // A failed refresh is told from hasFailed after the wait. The notifier is made before the wait,
  // so whatever it holds on to dates from the pull and not from the answer.
  const refresh = async () => {
    const tell = onlyHere(showNotification);
    await favorites.refresh();
    if (favorites.hasFailed) tell('error', i18n.exceptions.UnknownException);
  };
  // The refresh spinner needs a value that is already there, so the first load doesn't show it.
  return (
    <>
      <PullToRefresh refreshing={favorites.isLoading && Boolean(favorites.value)} onRefresh={() => void refresh()}>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          <NumberField entry={entry} />
          <OperatorChips entry={entry} hasDataCards={hasDataCards} />
          <QorView bgColor="level4" style={styles.line} />
          <FavoriteNumbers entry={entry} onChoose={onChoose} />
        </ScrollView>
      </PullToRefresh>
      <View style={styles.footer}>
        <ButtonGroup
          buttons={[
            {
              text: i18n.general.confirm,
              disabled: phoneNumber.length < MOBILE_LENGTH,
              // The wrapper keeps the press event from being passed on as a row. With no row, the
              // entry builds the line from the field and the chosen chip.
              onPress: () => onChoose(),
            },
          ]}
        />
      </View>
    </>
  );
});

const NumberField = observer(function NumberField({ entry }: { entry: RechargeEntry }) {
  const { phoneNumber, provider, isOwnNumber } = entry;
  // Stays undefined while no operator is known, and the end icon is then left out.
  const operator = provider && operatorIcons[provider];
  return (
    <QorTextInput
      isNumber
      label={i18n.recharge.enterPhoneNumber}
      placeholder={i18n.authScreen.mobileNumber}
      value={phoneNumber}
      onChangeText={entry.type}
      subText={isOwnNumber ? i18n.recharge.myself : ' '}
      endIcon={operator?.icon}
      endIconColor={operator?.color}
      {...(ContactPicker.isAvailable && {
        startIcon: Icons.adduser,
        startIconColor: getTheme().general.primary,
        startIconLabel: i18n.recharge.chooseContact,
        // The method is handed over without its object, which works because the entry binds its
        // methods. Setting a number also works out its operator again.
        startIconPress: () => void pickNumber(entry.setNumber),
      })}
    />
  );
});

/**
 * A chip overrules the operator guessed from the number, but only until the number is set again:
 * the next accepted keystroke replaces it with a new guess.
 */
const OperatorChips = observer(function OperatorChips({ entry, hasDataCards }: Pick<Props, 'entry' | 'hasDataCards'>) {
  // The chips share one row, three or four of them. If IRANCELL_DATA was chosen where data cards
  // are offered, the page without them shows no chip as selected, though the entry still holds
  // that operator.
  const providers: MobileProvider[] = [
    'MCI',
    'IRANCELL',
    ...(hasDataCards ? ['IRANCELL_DATA' as const] : []),
    'RIGHTEL',
  ];
  return (
    <View>
      <QorText isSecondary numberOfLines={2}>
        {i18n.recharge.simTransferTitle}
      </QorText>
      <SingleSelect
        itemsPerRow={providers.length}
        items={providers.map((provider) => ({
          provider,
          image: operatorLogo(provider),
          bottomTitle: operatorName(provider),
          selected: provider === entry.provider,
        }))}
        onSelectedChange={({ provider }) => entry.setProvider(provider)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal },
  line: { height: 1, marginVertical: 16 },
  footer: css({ paddingBottom: 'env(safe-area-inset-bottom)' }),
});
