// Every component of the kit in its states, and with "#list" a list that loads page after page.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { observable } from 'mobx';
import { observer } from 'mobx-react';
import { Component, type ReactNode, createRef, useRef, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { Icons, Images, StringUtils, getTheme, i18n, showNotification } from '@/foundation';
import { TimerCircular } from '@/credit/otp/TimerCircular';
import { LoginForm } from '@/auth/login/LoginForm';
import { ReferralCodeInputModal } from '@/auth/signup/ReferralCodeInputModal';
import { AmountInput } from '@/kit/fields/AmountInput';
import { AmountView } from '@/kit/AmountView';
import { AnimationView } from '@/kit/AnimationView';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { Chips, ChipsSkeleton } from '@/kit/lists/Chips';
import { CounterDown } from '@/kit/fields/CounterDown';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { GradientView } from '@/kit/GradientView';
import { Intro } from '@/kit/pages/Intro';
import { Loading } from '@/kit/Loading';
import { MultiStepView } from '@/kit/pages/MultiStepView';
import { OTPInput } from '@/kit/fields/OTPInput';
import { QorBadge } from '@/kit/QorBadge';
import { ButtonGroup, QorButton } from '@/kit/QorButton';
import { QorCheckBox, QorRadioButton } from '@/kit/fields/QorCheckBox';
import { QorDatePicker } from '@/kit/fields/QorDatePicker';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import { QorCircleIconView, QorIcon } from '@/kit/QorIcon';
import { QorListView } from '@/kit/lists/QorListView';
import { QorPicker } from '@/kit/fields/QorPicker';
import { QorScrollView } from '@/kit/lists/QorScrollView';
import { QorSwitch } from '@/kit/fields/QorSwitch';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { QorView } from '@/kit/QorView';
import { SingleSelect } from '@/kit/fields/SingleSelect';
import { QorSkeletonCircle, QorSkeletonLine } from '@/kit/Skeleton';
import { TicketInput } from '@/kit/fields/TicketInput';
import { Pages } from '@/model/Pages';
import { Navigation, NavigationHost } from '@/native';
import { registerOverlays } from '@/shell/start';

const Section = observer(function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View testID={title} style={{ padding: 15, gap: 10 }}>
      <QorText fontWeight="extraBold" hasEnglish style={{ textAlign: 'left' }}>
        {title}
      </QorText>
      {children}
    </View>
  );
});
const Row = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 }}>{children}</View>
);

const types = ['primary', 'secondary', 'tertiary', 'quaternary', 'link', 'delete', 'hint'] as const;
const long = 'انتقال وجه از حساب کوتاه‌مدت به حساب پس‌انداز بلندمدت نزد بانک اقتصاد نوین شعبهٔ مرکزی';

const Texts = () => (
  <Section title="Texts">
    {(['light', 'regular', 'semiBold', 'extraBold'] as const).map((fontWeight) => (
      <QorText key={fontWeight} fontWeight={fontWeight}>
        موجودی شما در سال 1402
      </QorText>
    ))}
    <QorText hasEnglish>{1402}</QorText>
    <QorText>{'مبلغ ~~۱۲٬۰۰۰ ریال~~ از حساب شما برداشت می‌شود.'}</QorText>
    <QorText isSecondary>{long.repeat(2)}</QorText>
    <QorText numberOfLines={1} testId="moving">
      {long}
    </QorText>
    <QorText numberOfLines={1} isCut testId="cut">
      {long}
    </QorText>
    <Row>
      {(
        [
          'secondary',
          'third',
          'success',
          'darkSuccess',
          'error',
          'warning',
          'secondWarning',
          'link',
          'gray400',
        ] as const
      ).map((color) => (
        <QorText key={color} color={color}>
          {color}
        </QorText>
      ))}
    </Row>
    <Row>
      {(['default', 'green', 'red', 'yellow', 'orange'] as const).map((color) => (
        <QorBadge key={color} color={color}>
          در انتظار
        </QorBadge>
      ))}
    </Row>
  </Section>
);

const Pictures = () => (
  <Section title="Pictures">
    <Row>
      <QorIcon icon={Icons.receiptList} size={24} />
      <QorIcon icon={Icons.tick} size={24} dynamicColor="success" />
      <QorCircleIconView icon={Icons.failed} />
      <QorCircleIconView icon={Icons.tick} bgColor="active" color={getTheme().text.success} diameter={50} size={20} />
    </Row>
    <Row>
      <BankLogo swiftCode="MELIIR" />
      <BankLogo swiftCode="SABCIR" hasError />
      <BankLogo swiftCode="BEGNIR" hasError hasNormalError />
      <BankLogo swiftCode="BEGNIR" loading />
      <BankLogo swiftCode="MELIIR" noBackground />
      <BankLogo swiftCode={undefined} />
      <AnimationView source={Images.animations.success} style={{ width: 60, height: 60 }} />
    </Row>
    <Row>
      {['set1', 'set2', 'set3', 'set4', ''].map((set) => (
        <GradientView key={set} colorSet={set} angle={90} style={{ width: 56, height: 40 }} />
      ))}
    </Row>
  </Section>
);

const Buttons = () => {
  const [pressed, press] = useState('');
  return (
    <Section title="Buttons">
      {types.map((type) => (
        <Row key={type}>
          <QorButton type={type} text="ادامه" onPress={() => press(type)} />
          <QorButton type={type} size="small" text="ویرایش" startIcon={Icons.refresh} />
          <QorButton type={type} size="XSmall" text="بعدی" endIcon={Icons.calendar} />
          <QorButton type={type} text="ادامه" disabled onPress={() => press('disabled')} />
        </Row>
      ))}
      <QorButton text={long} />
      <ButtonGroup buttons={[{ text: 'تایید' }, { text: 'انصراف', type: 'secondary' }]} />
      <ButtonGroup buttons={[{ text: 'پرداخت', startIcon: Icons.money }]} />
      <QorText>{pressed}</QorText>
    </Section>
  );
};

const Choices = () => {
  const [isOn, turn] = useState(false);
  const [chosen, choose] = useState(StringUtils.formatAmount(1_000_000));
  const sums = [500_000, 1_000_000, 2_000_000, 5_000_000]
    .map(StringUtils.formatAmount)
    .map((title) => ({ title, currency: 'IRR', selected: title === chosen }));
  return (
    <Section title="Choices">
      <Row>
        <QorCheckBox label="قوانین را می‌پذیرم" selected={false} onPress={() => {}} />
        <QorCheckBox label="پذیرفته" selected onPress={() => {}} />
      </Row>
      <Row>
        <QorRadioButton label="کارت" selected={false} onPress={() => {}} />
        <QorRadioButton label="سپرده" selected onPress={() => {}} />
      </Row>
      <QorSwitch isOn={isOn} onChange={(wasOn) => turn(!wasOn)} label="ورود با اثر انگشت" />
      <Row>
        <QorSwitch isOn label="روشن" />
        <QorSwitch isOn disabled label="غیرفعال" />
        <QorSwitch readonly isOn={isOn} label="فقط نمایش" />
      </Row>
      <SingleSelect items={sums} itemsPerRow={2} onSelectedChange={({ title }) => choose(title)} />
      <QorText>{chosen}</QorText>
    </Section>
  );
};

const provinces = ['تهران', 'کرج', 'بندرعباس', 'کهگیلویه و بویراحمد'].map((title) => ({ title }));

const Fields = () => {
  const [name, setName] = useState('');
  const [day, setDay] = useState(new Date(2024, 8, 21));
  const [province, setProvince] = useState<(typeof provinces)[number]>();
  const [amount, setAmount] = useState(0);
  return (
    <Section title="Fields">
      <QorTextInput
        label="نام و نام خانوادگی"
        required
        placeholder="مثلا علی رضایی"
        value={name}
        onChangeText={setName}
      />
      <QorTextInput placeholder="بدون برچسب" required subText="راهنمای این فیلد" endIcon={Icons.search} />
      <QorTextInput
        label="کد ملی"
        isNumber
        value="0012345678"
        status="error"
        staticSubText="کد ملی درست نیست."
        subText="این دیده نمی‌شود"
      />
      <QorTextInput label="رمز" isSecure value="123456" status="success" />
      <QorTextInput
        placeholder="کد تخفیف"
        innerButton={{ text: 'اعمال', size: 'small', type: 'secondary' }}
        innerButtonWidth={90}
      />
      <QorTextInput placeholder="کد تخفیف" loadingBtn />
      <QorTextInput value="فقط خواندنی" editable={false} />
      <AmountInput onChangeInput={setAmount} minimumAmount={500_000} testIdCollection={{ id: 'amount' }} />
      <QorText testId="digits" hasEnglish>
        {amount}
      </QorText>
      <QorDatePicker value={day} onChangeText={setDay} />
      <QorPicker
        data={provinces}
        chosen={province}
        onSelectItem={setProvince}
        renderItem={({ title }) => <QorText>{title}</QorText>}
        modalTitle="استان"
        icon={Icons.receiptList}
        searchableList
      />
    </Section>
  );
};

const Codes = () => {
  const ticket = useRef<InstanceType<typeof TicketInput>>(null);
  const [expiresAt, setExpiresAt] = useState<number>();
  const [sentUntil, setSentUntil] = useState<number>();
  const [told, tell] = useState('');
  return (
    <Section title="Codes">
      <TicketInput ref={ticket} size={4} onInputFinished={() => tell(`ticket ${ticket.current!.getTicket()}`)} />
      <Row>
        <QorButton
          size="small"
          type="secondary"
          text="accept"
          onPress={() => ticket.current!.setMultipleConfigs({ status: 'success' })}
        />
        <QorButton
          size="small"
          type="secondary"
          text="refuse"
          onPress={() => ticket.current!.setMultipleConfigs({ status: 'error', refusal: 'کد نادرست است' })}
        />
      </Row>
      <OTPInput
        title={i18n.payment.secondPin}
        maxLength={6}
        expiresAt={expiresAt}
        onPress={async () => setExpiresAt(Date.now() + 120_000)}
        onComplete={() => tell('code complete')}
      />
      <CounterDown endsAt={sentUntil} onTryAgainClick={() => tell('again')} />
      <QorButton size="small" type="secondary" text="شروع شمارش" onPress={() => setSentUntil(Date.now() + 120_000)} />
      <QorText hasEnglish>{told}</QorText>
    </Section>
  );
};

const invitation = new ReferralCodeInputModal(() => {
  showNotification('success', invitation.getReferralCodeInput() || i18n.referralCode.noReferralCode);
  invitation.close();
});

const SigningIn = () => (
  <Section title="Signing in">
    {['Fingerprint', 'FaceID', 'DevicePasscode'].map((biometricType) => (
      <LoginForm
        key={biometricType}
        biometricType={biometricType}
        loginHandler={async ({ username }) => username}
        onLoginSuccess={(username) => showNotification('success', String(username))}
        onLoginFailed={() => showNotification('error', i18n.errors.loginFailed)}
      />
    ))}
    <QorButton text={i18n.referralCode.referralCode} type="secondary" onPress={() => invitation.show(undefined)} />
  </Section>
);

const Amounts = () => (
  <Section title="Amounts">
    <Row>
      <AmountView amount={0} currencyActive />
      <AmountView amount={-1_250_000} color="red" currencyActive size={15} />
      <AmountView amount="1250000" color="green" size={15} fontWeight="semiBold" />
    </Row>
    <View style={{ width: 150 }}>
      <AmountView amount={123_456_789_012} size={28} currencyActive />
    </View>
    <AmountView maskable amount={123_456_789} size={28} currencyActive />
    <AmountView maskable loading amount={1} />
  </Section>
);

const Lists = () => {
  const [isLoading, load] = useState(false);
  return (
    <Section title="Lists">
      <CardView>
        <QorListView
          showItemSeparator
          data={[
            {
              id: 1,
              title: 'دستگاه‌های فعال',
              subTitle: 'دو دستگاه',
              iconStart: Icons.settings,
              iconEnd: Icons.chevronLeft,
              isLoading,
              onPress: () => load(true),
            },
            { title: 'نسخه', iconStart: Icons.refresh, update: 'به‌روزرسانی', frontTitle: '1.0.0' },
            { title: 'پیام‌ها', upTitle: 'امروز', iconStart: Icons.receiptList },
          ]}
        />
      </CardView>
      <Row>
        <QorSkeletonCircle diameter={50} bgColor="surface" />
        <View style={{ gap: 10 }}>
          <QorSkeletonLine bgColor="surface" />
          <QorSkeletonLine bgColor="surface" width={220} />
        </View>
      </Row>
      <EmptyListView />
      <EmptyListView size="small" message="هنوز تراکنشی ندارید" />
      <ErrorView size="small" onTryAgain={() => {}} />
    </Section>
  );
};

const Bars = () => {
  const [chosen, choose] = useState(0);
  const names = ['همه', 'کارت', 'سپرده', 'شبا', 'اشخاص', 'مخاطبین', 'علاقه‌مندی'];
  return (
    <Section title="Chips">
      <Chips
        items={names.map((title, key) => ({ key, title }))}
        activeKey={chosen}
        hasPlus
        onTabChange={({ key }) => choose(key)}
      />
      <ChipsSkeleton />
    </Section>
  );
};

const Moving = () => {
  const steps = useRef<MultiStepView>(null);
  const loading = useRef<InstanceType<typeof Loading>>(null);
  const [turns, setTurns] = useState(0);
  return (
    <Section title="Moving">
      <Loading visible width={60} height={60} />
      <QorView bgColor="surface" brColor="level4" style={{ height: 120, borderRadius: 16 }}>
        <MultiStepView ref={steps}>
          {['گام نخست', 'گام دوم', 'گام سوم'].map((step) => (
            <QorText key={step}>{step}</QorText>
          ))}
        </MultiStepView>
        <Loading ref={loading} type="cover" width={50} height={50} />
      </QorView>
      <Row>
        <QorButton size="small" text="گام سوم" onPress={() => steps.current!.changeStep(2)} />
        <QorButton size="small" text="پوشش" onPress={() => loading.current!.setVisible(true)} />
      </Row>
      <Row>
        <TimerCircular durationMs={120_000} spentAngle={90} />
        <TimerCircular
          key={turns}
          durationMs={3000}
          size={48}
          borderWidth={3}
          gap={4}
          borderColor={getTheme().general.primary}
          fillColor={getTheme().general.primary}
          clockwise={false}
          onComplete={() => setTurns(turns + 1)}
        />
        <QorText>{turns}</QorText>
      </Row>
    </Section>
  );
};

class Gallery extends Component {
  scroll = createRef<QorScrollView>();
  intro = createRef<InstanceType<typeof Intro>>();

  override render() {
    return (
      <QorView style={{ flex: 1 }}>
        <QorScrollView ref={this.scroll} keyboardShouldPersistTaps="handled">
          {[Texts, Pictures, Buttons, Choices, Fields, Codes, SigningIn, Amounts, Lists, Bars, Moving].map((Part) => (
            <Part key={Part.name} />
          ))}
          <Section title="Over everything">
            <Row>
              {(['info', 'success', 'error', 'warning'] as const).map((type) => (
                <QorButton
                  key={type}
                  size="small"
                  type="secondary"
                  text={type}
                  onPress={() => showNotification(type, 'انتقال با موفقیت انجام شد')}
                />
              ))}
              <QorButton size="small" text="معرفی" onPress={() => this.intro.current!.show()} />
              <QorButton size="small" text="بالا" onPress={() => this.scroll.current!.scrollToTop()} />
            </Row>
          </Section>
        </QorScrollView>
        <Intro
          ref={this.intro}
          startVisible={0}
          items={[
            { text: 'همهٔ بانک‌های شما در یک برنامه', animation: Images.animations.success },
            { text: 'انتقال وجه در چند ثانیه', animation: Images.animations.badge },
            {
              text: 'آماده‌اید؟',
              image: Images.bankPlaceholder,
              buttonText: 'شروع',
              onButtonPress: () => this.intro.current!.hide(),
            },
          ]}
        />
      </QorView>
    );
  }
}

/** A server with five pages, and a new row at the top each time that the list is loaded anew. */
const server = observable({ newest: 100, loads: 0 });
const rows = new Pages<number>(
  async (offset) => {
    if (!offset) server.newest++;
    server.loads++;
    const first = server.newest - offset;
    await new Promise((resolve) => setTimeout(resolve, 150));
    return {
      items: Array.from({ length: 20 }, (_, index) => first - index),
      next: offset < 80 ? offset + 20 : undefined,
    };
  },
  (row) => row,
);

const Paged = observer(
  class Paged extends Component {
    override componentDidMount() {
      void rows.start();
    }

    override render() {
      return (
        <QorView style={{ flex: 1 }}>
          <QorText testId="loads">{server.loads}</QorText>
          <QorFlatList
            testID="list"
            pages={rows}
            data={rows.items}
            keyExtractor={String}
            renderItem={({ item }) => (
              <CardView style={{ marginHorizontal: 15 }}>
                <QorText testId="row">{`تراکنش ${item}`}</QorText>
              </CardView>
            )}
            ListEmptyComponent={<EmptyListView />}
          />
        </QorView>
      );
    }
  },
);

registerOverlays();
Navigation.registerScreen('Gallery', async () => (location.hash === '#list' ? Paged : Gallery));
Navigation.onAppLaunched(() => void Navigation.setRoot({ stack: { id: 'root', screen: { name: 'Gallery' } } }));
createRoot(document.getElementById('root')!).render(<NavigationHost />);
Navigation.launch();
