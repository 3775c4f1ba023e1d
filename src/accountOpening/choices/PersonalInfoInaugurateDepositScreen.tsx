/*
 * Shows four pickers, for city, place of issue, religion and job, all bound to one PersonalInfo.
 * Mounting restores the stored choices into it, the pickers change it, and the footer button stays
 * disabled until it reports itself complete. Pressing the button saves the choices and then leads
 * to the deposit form.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { Const, Icons, Metrics, i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { PersonalInfo } from './PersonalInfo';
import { QorPickerDynamicData } from './QorPickerDynamicData';

/** The first form for a new account: who the person is. */
export const PersonalInfoInaugurateDepositScreen = observer(
  class PersonalInfoInaugurateDepositScreen extends BaseScreen {
    /**
     * Made once for each mounted screen, so the pickers and the button read the same choices
     * through every render.
     */
    info = new PersonalInfo();

    override componentDidMount() {
      // Not awaited: the form is drawn at once, and the observer redraws it as the stored choices
      // come in.
      void this.info.restore();
    }

    next = async () => {
      // Awaited, so the deposit form opens after saving has finished. If saving rejects, the
      // person stays on this form.
      await this.info.save();
      this.navigateTo({ screen: Screens.defineCustomer.inaugurateDeposit.depositInfo });
    };

    override render() {
      const { inaugurateDeposit, dateLocation, issueLocation, religion, job } = i18n.defineCustomer;
      const { title, button } = inaugurateDeposit.personalInfo;
      const { info } = this;
      return (
        <ScreenView
          title={inaugurateDeposit.title}
          footerButtons={[{ text: button, disabled: !info.isComplete, onPress: this.next }]}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            <QorText fontWeight="semiBold" style={styles.heading}>
              {title}
            </QorText>
            <QorPickerDynamicData
              choice={info.city}
              title={dateLocation}
              icon={Icons.birthDay}
              labelOf={({ name }) => name}
            />
            <QorPickerDynamicData
              choice={info.issueLocation}
              title={issueLocation}
              icon={Icons.location}
              labelOf={({ name }) => name}
            />
            <QorPickerDynamicData
              choice={info.religions}
              title={religion}
              icon={Icons.religion}
              labelOf={({ religionName }) => religionName}
            />
            <QorPickerDynamicData
              choice={info.job}
              title={job}
              icon={Icons.career}
              labelOf={({ jobTitleName }) => jobTitleName}
            />
          </ScrollView>
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({
  content: { padding: Const.screenPaddingHorizontal },
  heading: { fontSize: Metrics.fontSize.L, marginBottom: 16 },
});
