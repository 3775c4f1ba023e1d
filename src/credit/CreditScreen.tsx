import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { Const, Icons, TestIds, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import type { CompanyAnswer } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { CompanyPicker } from './CompanyPicker';
import { CompanySharedState } from './CompanySharedState';
import { CreditInfo } from './CreditInfo';
import { CreditInfoSkeleton } from './CreditInfoSkeleton';
import { RequestButton } from './RequestButton';
import { CashOut } from './cashOut/CashOut';
import { newZones, startCreditTour } from './tour';

/** What companies grant the person: how much of it is left this month, and what can be done with it. */
export const CreditScreen = observer(
  class CreditScreen extends BaseScreen<{ companyId?: number }> {
    credit = new CompanySharedState(this.props.companyId);
    cashOut = new CashOut();
    zones = newZones();
    wasShown = false;

    override componentDidMount() {
      void this.credit.load();
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.cashOut.stop();
    }

    /** On the way back, cash may have been taken out. */
    override onShow() {
      if (this.wasShown) this.credit.update();
      this.wasShown = true;
    }

    runCreditTourGuide = () => {
      const { value } = this.credit.info;
      if (value) startCreditTour(this.zones, value);
    };

    override render() {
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
            <CardView borderColor="level4" radius={24}>
              <LoadView
                load={{ state: companies.state, value: sharedCompany, refresh: load }}
                waiting={<CreditInfoSkeleton />}
                failed={<Failed onTryAgain={load} />}
              >
                {this.renderCompany}
              </LoadView>
            </CardView>
          </ScrollView>
        </ScreenView>
      );
    }

    renderCompany = (company: CompanyAnswer) => {
      const { info, companies } = this.credit;
      const hasPicker = companies.value!.length > 1;
      return (
        <>
          {hasPicker && <CompanyPicker credit={this.credit} />}
          <LoadView load={info} waiting={<CreditInfoSkeleton />} failed={<Failed onTryAgain={info.refresh} />}>
            {(answer) => (
              <>
                <CreditInfo
                  info={answer}
                  isOutdated={info.hasFailed}
                  company={company}
                  hasPicker={hasPicker}
                  zones={this.zones}
                />
                <RequestButton info={answer} company={company} cashOut={this.cashOut} />
              </>
            )}
          </LoadView>
        </>
      );
    };
  },
);

const Failed = ({ onTryAgain }: { onTryAgain: () => Promise<unknown> }) => (
  <ErrorView message={i18n.exceptions.UnknownException} onTryAgain={() => void onTryAgain()} />
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 } });
