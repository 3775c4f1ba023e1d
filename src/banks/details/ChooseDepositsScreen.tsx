/*
 * Loads the deposits a person has at a bank, lets them pick some, and sends the picked numbers to
 * the server. The choice lives in the screen's state until it is confirmed. Only a save with an
 * answer closes the screen and tells the caller; after a failure the choice stays, ready for
 * another try.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Metrics, i18n, showNotification } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { NumberText } from '@/kit/NumberText';
import { QorButton } from '@/kit/QorButton';
import { LoadView } from '@/kit/lists/LoadView';
import { Load } from '@/model/Load';
import { Sending } from '@/model/Sending';
import { textOfFailure } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { loadDeposits, saveDeposits } from '../depositsAtBank';

/**
 * onSave runs after the screen was told to close, and not at all if the person leaves without
 * saving.
 */
interface Props {
  bankId: number;
  onSave: () => void;
}

/** Lets the person choose which of their deposits at a bank the app shows. */
export const ChooseDepositsScreen = observer(
  class ChooseDepositsScreen extends BaseScreen<Props, { chosen: string[] }> {
    /**
     * Starts empty, whatever the app shows already. Numbers stand in the order in which they were
     * picked, and are sent that way.
     */
    override state = { chosen: [] as string[] };
    load = new Load(() => loadDeposits(this.props.bankId));
    /** Saving the same choice twice does no harm, so after a lost answer the person may try again, too. */
    override payment = new Sending(
      async () => {
        // Typed as unknown so that an empty answer can be tested for. Throwing turns it into a
        // failed sending, which save then reports like any other.
        const answer: unknown = await saveDeposits(this.props.bankId, this.state.chosen);
        // A server that has saved nothing can answer nothing.
        if (!answer) throw new Error('Nothing was saved');
      },
      { mayRepeat: true },
    );

    override componentDidMount() {
      void this.load.refresh();
    }

    /**
     * Works from the state handed to the updater, so two quick presses both count. From ['1-1'], a
     * press on 1-2 gives ['1-1', '1-2'], and one on 1-1 then leaves ['1-2'].
     */
    toggle = (depositNumber: string) =>
      this.setState(({ chosen }) => ({
        chosen: chosen.includes(depositNumber)
          ? chosen.filter((each) => each !== depositNumber)
          : [...chosen, depositNumber],
      }));

    /**
     * Without an outcome nothing happens, neither a message nor a step back. A failed one is shown
     * as text, and the screen stays open.
     */
    save = async () => {
      const outcome = await this.payment.start();
      if (outcome?.state === 'sent') {
        this.navigatePop();
        this.props.onSave();
      } else if (outcome) showNotification('error', textOfFailure(outcome.failure));
    };

    /**
     * Confirming is disabled while nothing is chosen, so this screen never sends an empty list.
     */
    override render() {
      const { chosen } = this.state;
      const { add, remove, confirm } = i18n.general;
      return (
        <ScreenView
          hasPadding
          payment={this.payment}
          topBarNavigationType="close"
          title={i18n.depositStatementScreen.choosingDeposit}
          footerButtons={[{ text: confirm, disabled: chosen.length === 0, onPress: this.save }]}
        >
          <LoadView load={this.load} waiting={<Loading visible />}>
            {(deposits) => (
              <ScrollView showsVerticalScrollIndicator={false}>
                {deposits.map(({ depositNumber }) => (
                  <CardView key={depositNumber} radius={Metrics.radius.M} style={styles.row}>
                    <View style={styles.number}>
                      <NumberText>{depositNumber}</NumberText>
                    </View>
                    <QorButton
                      size="small"
                      type="link"
                      text={chosen.includes(depositNumber) ? remove : add}
                      onPress={() => this.toggle(depositNumber)}
                    />
                  </CardView>
                ))}
              </ScrollView>
            )}
          </LoadView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: Const.screenPaddingHorizontal / 3,
  },
  number: { flex: 1, minWidth: 0 },
});
