import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { type ButtonSpec, Const, change, i18n, showConfirm, showNotification } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import type { Kartabl } from '@/model/Kartabl';
import { Kartabls } from '@/model/Kartabls';
import { Load } from '@/model/Load';
import { Sending } from '@/model/Sending';
import { showOutcomeUnknown } from '@/payment/showOutcomeUnknown';
import { textOfFailure } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { KartablDetailsLoading } from './KartablDetailsLoading';
import { KartablInfo } from './KartablInfo';
import { KartablUsersDetails } from './KartablUsersDetails';
import { type Decision, sendDecision, statusAfter, successText } from './decisions';
import { loadDetails, setAsRead } from './reports';

interface Props {
  bankId: number;
  kartabl: Kartabl;
}

/** One order: what it is, who takes part in it, and what the person may decide now. */
export const KartablDetailScreen = observer(
  class KartablDetailScreen extends BaseScreen<Props> {
    details = new Load(() => loadDetails(this.id));
    override payment = new Sending((decision: Decision) => sendDecision(decision, this.id));

    get id() {
      const { bankId, kartabl } = this.props;
      return { bankId, kartablId: kartabl.kartablId };
    }

    override componentDidMount() {
      void this.startProcess();
    }

    startProcess = async () => {
      const { bankId, kartabl } = this.props;
      if (await this.details.start()) await setAsRead(bankId, kartabl);
    };

    async decide(decision: Decision) {
      const outcome = await this.payment.start(decision);
      if (!outcome) return;
      if (outcome.state === 'sent') {
        change(this.props.kartabl, { status: statusAfter[decision] });
        showNotification('success', successText(decision));
        this.navigatePop();
        return;
      }
      // Somebody else may have been quicker, or the order may have run.
      Kartabls.getInstance().markOutdated(this.props.bankId);
      void this.startProcess();
      if (outcome.state === 'notSent') {
        showNotification('error', textOfFailure(outcome.failure));
        return;
      }
      const { outcomeUnknownTitle, outcomeUnknown, seeMessages } = i18n.kartabl;
      showOutcomeUnknown({
        title: outcomeUnknownTitle,
        text: outcomeUnknown,
        // The list below loads the order's new status.
        button: { text: seeMessages, onPress: () => this.navigatePop() },
      });
    }

    cancel = () =>
      showConfirm({
        message: `${i18n.kartabl.cancelRequest}\n${i18n.general.areYouSure}`,
        closeable: true,
        onConfirm: () => void this.decide('CANCEL'),
      });

    get buttons(): (Omit<ButtonSpec, 'onPress'> & { onPress: () => void })[] {
      const { approvable, executable } = this.details.value ?? {};
      const { confirm, deny, execute, cancel } = i18n.general;
      if (approvable) {
        return [
          { text: confirm, onPress: () => void this.decide('APPROVE') },
          { text: deny, type: 'secondary', onPress: () => void this.decide('DENY') },
        ];
      }
      if (!executable) return [];
      return [
        { text: execute, onPress: () => void this.decide('EXECUTE') },
        { text: cancel, type: 'secondary', onPress: this.cancel },
      ];
    }

    override render() {
      return (
        <ScreenView title={i18n.kartabl.kartablDetails} payment={this.payment} footerButtons={this.buttons}>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <KartablInfo kartabl={this.props.kartabl} />
            <LoadView
              load={{ state: this.details.state, value: this.details.value, refresh: this.startProcess }}
              waiting={<KartablDetailsLoading />}
              failed={
                <CardView>
                  <ErrorView size="small" onTryAgain={() => void this.startProcess()} />
                </CardView>
              }
            >
              {(details) => <KartablUsersDetails details={details} cancel={this.cancel} />}
            </LoadView>
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 } });
