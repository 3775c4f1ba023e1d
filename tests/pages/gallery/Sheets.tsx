import { type ReactNode, createRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import {
  Icons,
  Images,
  type ModalOptions,
  ModalTypes,
  rials,
  showConfirm,
  showModal,
  showNotification,
  typeNotification,
} from '@/foundation';
import { QorButton, QorText } from '@/kit/QorKit';
import { Intro } from '@/kit/SharedComponents';
import { showChoices } from '@/kit/fields/showChoices';
import { AlertView } from '@/kit/overlays/AlertView';
import { RemovalQuestion } from '@/kit/overlays/RemovalQuestion';
import { askForAmount } from '@/kit/overlays/askForAmount';
import { askForName } from '@/kit/overlays/askForName';
import { showShare } from '@/kit/share/QorShare';
import { startTour } from '@/kit/tour/startTour';
import { Row, Example } from './Example';

const Body = ({ children }: { children: ReactNode }) => (
  <View style={{ padding: 15 }}>
    <QorText>{children}</QorText>
  </View>
);

const confirm = { text: 'تایید', onPress: (sheet: { close: () => void }) => sheet.close() };
const sheets: Record<string, ModalOptions> = {
  فهرست: {
    type: ModalTypes.List,
    listData: [
      { icon: Icons.linerEdit, title: 'ویرایش', onPress: () => {} },
      { icon: Icons.deleteOutline, title: 'حذف', color: '#FF4730', onPress: () => {} },
    ],
  },
  'با کلید': {
    innerView: () => <Body>هر بار که باز شود</Body>,
    toggleContent: { title: 'دیگر نشان نده' },
    buttons: [confirm],
  },
  'با ضربدر': { draggable: false, innerView: () => <Body>فقط با ضربدر یا کنار آن بسته می‌شود</Body> },
  میانی: { centerScreenModal: true, innerView: () => <Body>کارتی در میان صفحه</Body>, buttons: [confirm] },
  'تمام صفحه': { fullscreen: true, draggable: false, innerView: () => <Body>تمام صفحه</Body>, buttons: [confirm] },
};

const questions = {
  نام: () => askForName({ title: 'نام سپرده', placeholder: 'نام', maxLength: 30, onName: (_, sheet) => sheet.close() }),
  مبلغ: () =>
    askForAmount({
      button: ({ value }) => ({ text: value ? rials(value) : 'تایید' }),
      onAmount: (_, sheet) => sheet.close(),
    }),
  'یکی از چند': () =>
    showChoices({
      title: 'شهر',
      items: ['تهران', 'کرج'],
      keyOf: (city) => city,
      chosen: 'کرج',
      renderItem: (city) => <QorText>{city}</QorText>,
      onChoose: () => {},
    }),
  'حذف؟': () =>
    showModal({
      title: 'حذف عضو',
      innerView: () => <RemovalQuestion icon={Icons.user} question="سارا محمدی حذف شود؟" hint="سهم او می‌ماند." />,
      buttons: [
        { ...confirm, text: 'حذف', type: 'delete' },
        { ...confirm, text: 'انصراف', type: 'secondary' },
      ],
    }),
  هشدار: () =>
    showModal({ innerView: () => <AlertView>دسترسی به مخاطبین داده نشده است.</AlertView>, buttons: [confirm] }),
  'بله یا نه': () => showConfirm({ message: 'مطمئن هستید؟', closeable: true }),
};

const Buttons = ({ actions }: { actions: Record<string, () => void> }) => (
  <Row>
    {Object.entries(actions).map(([text, onPress]) => (
      <QorButton key={text} size="small" type="secondary" text={text} onPress={onPress} />
    ))}
  </Row>
);

const receipt = () => <QorText>رسید</QorText>;
const zone = createRef<ViewInstance>();
const intro = createRef<InstanceType<typeof Intro>>();

export const Sheets = () => (
  <>
    <Example name="showModal" use="A sheet offers a few actions or asks for one thing.">
      <Buttons
        actions={Object.fromEntries(
          Object.entries(sheets).map(([title, options]) => [title, () => showModal({ title, ...options })]),
        )}
      />
    </Example>
    <Example
      name="askForName, askForAmount, showChoices, RemovalQuestion, AlertView, showConfirm"
      use="The usual questions have a function or a body each."
    >
      <Buttons actions={questions} />
    </Example>
    <Example name="showNotification" use="What has happened, where the screen doesn't show it. An error goes first.">
      <Buttons
        actions={Object.fromEntries(
          Object.values(typeNotification).map((type) => [type, () => showNotification(type, 'انتقال انجام شد')]),
        )}
      />
    </Example>
    <Example name="showShare" use="Shares a picture, a PDF or a text.">
      <Buttons
        actions={{
          اشتراک: () => showShare({ textContent: () => 'رسید', imageContent: receipt }),
        }}
      />
    </Example>
    <Example name="startTour" use="Shows a newcomer what the parts of a screen are for.">
      <View ref={zone}>
        <Buttons
          actions={{ راهنما: () => void startTour({ steps: [{ zone, text: 'با این دکمه راهنما باز می‌شود.' }] }) }}
        />
      </View>
    </Example>
    <Example name="Intro" use="Pages over the whole screen, which turn by themselves.">
      <View style={{ height: 440 }}>
        <Intro
          ref={intro}
          items={[
            { text: 'همهٔ بانک‌های شما در یک برنامه', animation: Images.animations.success },
            { text: 'انتقال وجه در چند ثانیه', animation: Images.animations.badge },
            {
              text: 'آماده‌اید؟',
              image: Images.bankPlaceholder,
              buttonText: 'شروع',
              onButtonPress: () => intro.current!.hide(),
            },
          ]}
        />
      </View>
      <Buttons actions={{ معرفی: () => intro.current!.show() }} />
    </Example>
  </>
);
