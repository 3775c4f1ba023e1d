import { makeAutoObservable } from 'mobx';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Images, type Sheet, TestIds, i18n, showModal } from '@/foundation';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';

const CODE_LENGTH = 6;

/** The sheet in which new people type the code of the person who told them of Zef. `onContinue` gets what `show` was given. */
export class ReferralCodeInputModal<Data> {
  code = '';
  /** What is wrong with the code, until it is changed. */
  problem = '';
  private sheet: Sheet | undefined;

  constructor(private readonly onContinue: (data: Data) => unknown) {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  show(data: Data) {
    const { general, referralCode } = i18n;
    showModal({
      title: referralCode.referralCode,
      closeable: false,
      draggable: false,
      showHeader: false,
      innerView: (sheet) => {
        this.sheet = sheet;
        return <Body modal={this} />;
      },
      buttons: [
        { text: general.continue, onPress: () => this.proceed(data) },
        {
          text: referralCode.noReferralCode,
          type: 'secondary',
          testID: TestIds.referralCodeInputModal.noReferralCodeButton.id,
          onPress: () => {
            this.setReferralCodeInput();
            this.toggleLoading(true);
            return this.onContinue(data);
          },
        },
      ],
    });
  }

  private proceed(data: Data) {
    const { errorEnterReferralCode, errorMinEnterReferralCode } = i18n.referralCode;
    if (!this.code) this.problem = errorEnterReferralCode;
    else if (this.code.length < CODE_LENGTH) this.problem = errorMinEnterReferralCode;
    else return this.onContinue(data);
    return undefined;
  }

  getReferralCodeInput() {
    return this.code;
  }

  setReferralCodeInput(typed = '') {
    this.code = typed.toUpperCase();
    this.problem = '';
  }

  toggleLoading(isLoading: boolean) {
    this.sheet?.toggleLoading(isLoading);
  }

  close() {
    this.sheet?.close();
    this.sheet = undefined;
  }
}

const Body = observer(function Body({ modal }: { modal: ReferralCodeInputModal<never> }) {
  const { signupReferralCode, referralCode } = i18n.referralCode;
  return (
    <View style={styles.body}>
      <QorImage svg={Images.gift} style={styles.picture} />
      <QorText style={styles.text}>{signupReferralCode}</QorText>
      <View style={styles.field}>
        <QorTextInput
          value={modal.code}
          maxLength={CODE_LENGTH}
          autoCapitalize="characters"
          isEnglishDigit
          placeholder={referralCode}
          staticSubText={modal.problem}
          status={modal.problem ? 'error' : 'default'}
          onChangeText={modal.setReferralCodeInput}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 15, padding: Const.screenPaddingHorizontal, paddingTop: 30 },
  picture: { width: 150, height: 150 },
  text: { textAlign: 'center' },
  field: { alignSelf: 'stretch' },
});
