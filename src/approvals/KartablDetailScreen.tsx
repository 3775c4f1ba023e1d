import { observable } from 'mobx';
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { type ButtonSpec, Const, change, i18n, showConfirm, showNotification } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import type { Kartabl } from '@/model/Kartabl';
import { Kartabls } from '@/model/Kartabls';
import { Load } from '@/model/Load';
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
    /** From the press of a button until its outcome, nothing else can be decided. */
    isDeciding = observable.box(false);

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
      if (this.isDeciding.get()) return;
      this.isDeciding.set(true);
      const outcome = await sendDecision(decision, this.id);
      if (outcome.state === 'sent') {
        change(this.props.kartabl, { status: statusAfter[decision] });
        showNotification('success', successText(decision));
        this.navigatePop();
        return;
      }
      // Somebody else may have been quicker, or the order may have run.
      Kartabls.getInstance().markOutdated();
      void this.startProcess();
      this.isDeciding.set(false);
      if (outcome.state === 'notSent') {
        showNotification('error', textOfFailure(outcome.failure));
        return;
      }
      showOutcomeUnknown({
        text: i18n.kartabl.outcomeUnknown,
        // The list below loads the order's new status.
        button: { text: i18n.kartabl.seeMessages, onPress: () => this.navigatePop() },
      });
    }

    cancel = () => {
      if (this.isDeciding.get()) return;
      showConfirm({
        message: `${i18n.kartabl.cancelRequest}\n${i18n.general.areYouSure}`,
        onConfirm: () => void this.decide('CANCEL'),
      });
    };

    /** Stays until the outcome is known: it is told here. */
    override onBackPress() {
      if (!this.isDeciding.get()) super.onBackPress();
    }

    get buttons(): (Omit<ButtonSpec, 'onPress'> & { onPress: () => void })[] {
      const { approvable, executable } = this.details.value ?? {};
      const { confirm, deny, execute, cancel } = i18n.general;
      const disabled = this.isDeciding.get();
      if (approvable) {
        return [
          { text: confirm, disabled, onPress: () => void this.decide('APPROVE') },
          { text: deny, disabled, type: 'secondary', onPress: () => void this.decide('DENY') },
        ];
      }
      if (!executable) return [];
      return [
        { text: execute, disabled, onPress: () => void this.decide('EXECUTE') },
        { text: cancel, disabled, type: 'secondary', onPress: this.cancel },
      ];
    }

    override render() {
      return (
        <ScreenView title={i18n.kartabl.kartablDetails} footerButtons={this.buttons}>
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
          {this.isDeciding.get() && <Loading visible type="cover" />}
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 } });
