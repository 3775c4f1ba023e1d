import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { Const, TestIds, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import { BaseScreen, ScreenView } from '@/shell';
import { CompanyPicker } from './CompanyPicker';
import { CompanySharedState } from './CompanySharedState';
import { CreditInfo } from './CreditInfo';
import { CreditInfoSkeleton } from './CreditInfoSkeleton';
import { CashOut } from './cashOut/CashOut';

/** What companies grant the person: how much of it is left this month, and what can be done with it. */
export const CreditScreen = observer(
  class CreditScreen extends BaseScreen<{ companyId?: number }> {
    credit = new CompanySharedState(this.props.companyId);
    cashOut = new CashOut();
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

    override render() {
      const { companies, sharedCompany, load } = this.credit;
      const { creditScreen } = TestIds;
      return (
        <ScreenView title={i18n.credit.creditScreenTitle} testId={creditScreen.id} testIdCollection={creditScreen}>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <CardView borderColor="level4" radius={24}>
              <LoadView
                load={{ state: companies.state, value: sharedCompany, refresh: load }}
                waiting={<CreditInfoSkeleton />}
                failed={<ErrorView message={i18n.exceptions.UnknownException} onTryAgain={() => void load()} />}
              >
                {(company) => (
                  <>
                    <CompanyPicker credit={this.credit} />
                    <CreditInfo key={company.id} credit={this.credit} company={company} cashOut={this.cashOut} />
                  </>
                )}
              </LoadView>
            </CardView>
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal, paddingTop: 5 } });
