/*
 * Ties the company state, the cash-out flow and the tour together on one screen. The company list
 * loads first; choosing a company from it starts the load of that company's credit, and LoadView
 * then shows a skeleton, an error or the credit with its buttons. A finished cash-out, a closed
 * codes sheet and loadFigures all lead back to credit.update, which refreshes the chosen company
 * or, if there is none yet, loads the list.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { BaseScreen, ScreenView } from '@/shell';
import { CompanyPicker, CompanyPickerSkeleton } from './CompanyPicker';
import { CompanySharedState } from './CompanySharedState';
import { CreditInfo } from './CreditInfo';
import { CreditInfoSkeleton } from './CreditInfoSkeleton';
import { RequestButton } from './RequestButton';
import { CashOut } from './cashOut/CashOut';
import { newZones, startCreditTour } from './tour';

const ids = TestIds.credit.creditInfo;

/** What companies grant the person: how much of it is left this month, and what can be done with it. */
export const CreditScreen = observer(
  class CreditScreen extends BaseScreen<{ companyId?: number }> {
    /**
     * Fields are set from top to bottom, so credit has to stand before cashOut, which takes its
     * update method. That method is bound by the state and works as a bare callback.
     */
    credit = new CompanySharedState(this.props.companyId);
    cashOut = new CashOut(this.credit.update);
    zones = newZones();
    /** As far as the login knows. */
    isMultiCompany = this.props.companyId === undefined && Credits.getInstance().componies.length > 1;

    /**
     * The cash-out flow can still be waiting for a bank when the screen goes away, so it is
     * stopped here.
     */
    override componentWillUnmount() {
      super.componentWillUnmount();
      this.cashOut.stop();
    }

    override loadFigures() {
      this.credit.update();
    }

    /** A purchase may have been paid with a code. The home tab shows credit too. */
    onCodesClosed = () => {
      this.credit.update();
      Banks.getInstance().markStale();
    };

    /**
     * Does nothing until there is an answer, since the tour is given the credit it explains.
     */
    runCreditTourGuide = () => {
      const { value } = this.credit.info;
      if (value) startCreditTour(this.zones, value);
    };

    override render() {
      // The list's failure fills the card only while no company is chosen. After that, errors
      // belong to the credit load and are shown below the picker. Here load can be taken off the
      // state because it is bound.
      const { companies, sharedCompany, load } = this.credit;
      const { creditScreen } = TestIds;
      return (
        <ScreenView
          title={i18n.credit.creditScreenTitle}
          endActionButton={{
            icon: Icons.info,
            label: i18n.homeScreen.tourGuide.title,
            testId: creditScreen.topBar.endButton.id,
            onPress: this.runCreditTourGuide,
          }}
          testId={creditScreen.id}
          testIdCollection={creditScreen}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <CardView testId={ids.card.id} borderColor="level4" radius={24}>
              {companies.hasFailed && !sharedCompany ? (
                <Failed testId={ids.error.id} onTryAgain={load} />
              ) : (
                this.renderCredit()
              )}
            </CardView>
          </ScrollView>
        </ScreenView>
      );
    }

    renderCredit() {
      const { info, companies, sharedCompany: company } = this.credit;
      // Before a company is chosen the login's count decides whether to hold room for a picker;
      // afterwards the real list does. If the login knows one company and the server lists three,
      // the picker appears once the list is there. A screen opened for a company the login knows
      // has a list of one, so no picker.
      const hasPicker = company ? companies.value!.length > 1 : this.isMultiCompany;
      return (
        <>
          {hasPicker && (company ? <CompanyPicker credit={this.credit} /> : <CompanyPickerSkeleton />)}
          <LoadView
            load={info}
            hidesOld
            waiting={<CreditInfoSkeleton />}
            failed={<Failed testId={ids.errorView.id} onTryAgain={info.refresh} />}
          >
            {(answer) => (
              <>
                <CreditInfo info={answer} company={company!} hasPicker={hasPicker} zones={this.zones} />
                <RequestButton
                  info={answer}
                  company={company!}
                  cashOut={this.cashOut}
                  onCodesClosed={this.onCodesClosed}
                />
              </>
            )}
          </LoadView>
        </>
      );
    }
  },
);

/**
 * The same message serves both loads; only the test id and the retry differ. The promise of the
 * retry is dropped, as the outcome shows through the load's own state.
 */
const Failed = ({ testId, onTryAgain }: { testId: string; onTryAgain: () => Promise<unknown> }) => (
  <View testID={testId}>
    <ErrorView message={i18n.exceptions.UnknownException} onTryAgain={() => void onTryAgain()} />
  </View>
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 } });
