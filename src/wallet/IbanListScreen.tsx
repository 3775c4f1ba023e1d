/*
 * Lists the person's saved IBANs and leads on to the confirmation of a withdrawal. One
 * WithdrawDestinations object is loaded when the screen appears, feeds the list and is handed to
 * the sheet that adds an IBAN. Tapping a row and saving a new IBAN both end in choose, which
 * passes the destination on together with the amount.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { Const, StringUtils, i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import type { Amount } from '@/kit/fields/Amount';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { NumberText } from '@/kit/NumberText';
import { BankUtils } from '@/model/BankUtils';
import { SourceRow } from '@/accounts/sources/SourceRow';
import { CardItem } from '@/accounts/sources/SourceScreenSkleton';
import { type WithdrawDestination, textOfFailure } from '@/services';
import { BaseScreen, ScreenView, Screens, navigateTo } from '@/shell';
import { WithdrawDestinations } from './WithdrawDestinations';
import { showAddIban } from './AddIbanInnerView';

interface Props {
  /**
   * Not changed here, only handed on to the confirm screen, where it can still be edited.
   */
  amount: Amount;
  /** The wallet's screen. */
  rootComponentId: string;
}

/** Where the wallet is to be paid out: one of the person's saved IBANs, or a new one. */
export const IbanListScreen = observer(
  class IbanListScreen extends BaseScreen<Props> {
    /**
     * Belongs to this one screen, so the list is loaded anew whenever the screen is opened.
     */
    destinations = new WithdrawDestinations();

    override componentDidMount() {
      void this.destinations.refresh();
    }

    /**
     * An arrow function, because it is also handed over bare as the callback of showAddIban and
     * would lose its this otherwise. The rootComponentId goes along so that the confirm screen can
     * later return straight to the wallet, past this list.
     */
    choose = (destination: WithdrawDestination) => {
      const { amount, rootComponentId } = this.props;
      navigateTo({ screen: Screens.wallet.confirm, props: { amount, destination, rootComponentId } });
    };

    override render() {
      // The list and the sheet must work on the same object, as the sheet saves through its add.
      // Rows are keyed by IBAN, so the list relies on no IBAN appearing twice.
      const { destinations } = this;
      const { title, addIban } = i18n.wallet.ibanScreen;
      return (
        <ScreenView
          title={title}
          footerButtons={[{ text: addIban, onPress: () => showAddIban(destinations, this.choose) }]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <LoadView
              load={destinations}
              waiting={[0, 1, 2, 3, 4, 5, 6, 7].map((each) => (
                <CardItem key={each} />
              ))}
              failed={
                <ErrorView
                  message={textOfFailure(destinations.failure, i18n.errors.detailsLoadFailed)}
                  onTryAgain={() => void destinations.start()}
                />
              }
              isEmpty={(list) => !list.length}
            >
              {(list) =>
                list.map((each) => (
                  <SourceRow
                    key={each.iban}
                    logo={<BankLogo swiftCode={BankUtils.getByIban(each.iban).swiftCode} />}
                    title={each.title}
                    onPress={() => this.choose(each)}
                  >
                    <NumberText>{StringUtils.formatValue(each.iban, Const.ibanIRFormat)}</NumberText>
                  </SourceRow>
                ))
              }
            </LoadView>
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 } });
