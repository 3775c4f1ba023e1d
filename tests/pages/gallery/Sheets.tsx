/*
 * Draws the gallery page for what opens over a screen: sheets, questions, notifications, sharing,
 * a tour and an introduction. The tables `sheets` and `questions` pair a button's text with the
 * options or the function behind it, and `Buttons` turns such a table into a row of buttons.
 * Nothing opens by itself except what is drawn inline; a tap calls the function from the table.
 * The refs `zone` and `intro` are shared by the module, so the page is meant to be mounted once at
 * a time.
 */
import { type ReactNode, createRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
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
import { CardView, Intro } from '@/kit/SharedComponents';
import { TokenIsNotValidModal } from '@/kit/TokenIsNotValidModal';
import { showChoices } from '@/kit/fields/showChoices';
import { AlertView } from '@/kit/overlays/AlertView';
import { ModalActionListItem } from '@/kit/overlays/ModalActionListItem';
import { RemovalQuestion } from '@/kit/overlays/RemovalQuestion';
import { askForAmount } from '@/kit/overlays/askForAmount';
import { askForName } from '@/kit/overlays/askForName';
import { QorBanner } from '@/kit/share/QorBanner';
import { showShare } from '@/kit/share/QorShare';
import { showContactsDenied } from '@/kit/showContactsDenied';
import { showPageBlocked } from '@/kit/showPageBlocked';
import { startTour } from '@/kit/tour/startTour';
import { ErrorBankType } from '@/model/Bank';
import { Example, Row } from './Example';

const Body = ({ children }: { children: ReactNode }) => (
  <View style={{ padding: 15 }}>
    <QorText>{children}</QorText>
  </View>
);

/**
 * Shared by several entries below, so a change here reaches them all. The sheet arrives as an
 * argument, which is why one constant can close whichever sheet it is shown in.
 */
const confirm = { text: 'تایید', onPress: (sheet: { close: () => void }) => sheet.close() };
/** By the option that makes the difference. */
const sheets: Record<string, ModalOptions> = {
  listData: {
    type: ModalTypes.List,
    listData: [
      { icon: Icons.linerEdit, title: 'ویرایش', onPress: () => {} },
      { icon: Icons.deleteOutline, title: 'حذف', color: '#FF4730', onPress: () => {} },
    ],
  },
  innerView: { innerView: () => <Body>هر چه لازم است</Body>, buttons: [confirm] },
  toggleContent: {
    // Content is given as a function that returns elements, so the table itself holds no drawn
    // elements and can be built when the module loads.
    innerView: () => <Body>هر بار که باز شود</Body>,
    toggleContent: { title: 'دیگر نشان نده' },
    buttons: [confirm],
  },
  'draggable: false': { draggable: false, innerView: () => <Body>فقط با ضربدر یا کنار آن بسته می‌شود</Body> },
  'closeable: false': {
    closeable: false,
    // The text tells the person that only this button closes the sheet, so the entry must keep
    // `confirm`: it is the one thing here that calls `close`.
    innerView: () => <Body>فقط با این دکمه بسته می‌شود</Body>,
    buttons: [confirm],
  },
  'showHeader: false': { showHeader: false, innerView: () => <Body>بدون عنوان</Body> },
  centerScreenModal: { centerScreenModal: true, innerView: () => <Body>کارتی در میان صفحه</Body>, buttons: [confirm] },
  fullscreen: { fullscreen: true, draggable: false, innerView: () => <Body>تمام صفحه</Body>, buttons: [confirm] },
};

/**
 * The keys are also the texts on the buttons, so renaming a key changes what the page shows.
 */
const questions = {
  askForName: () =>
    askForName({ title: 'نام سپرده', placeholder: 'نام', maxLength: 30, onName: (_, sheet) => sheet.close() }),
  askForAmount: () =>
    askForAmount({
      // The button follows the field: with an empty or zero value it reads as a plain
      // confirmation, and with 50000 it shows that amount as `rials` formats it.
      button: ({ value }) => ({ text: value ? rials(value) : 'تایید' }),
      // The amount is dropped, and the callback closes the sheet itself through its second
      // argument.
      onAmount: (_, sheet) => sheet.close(),
    }),
  showChoices: () =>
    showChoices({
      title: 'شهر',
      items: ['تهران', 'کرج'],
      // A city serves as its own key, which works as long as no name occurs twice in `items`.
      keyOf: (city) => city,
      chosen: 'کرج',
      renderItem: (city) => <QorText>{city}</QorText>,
      // The choice isn't kept and `chosen` is a constant, so the next opening starts from the same
      // city again.
      onChoose: () => {},
    }),
  showConfirm: () => showConfirm({ message: 'مطمئن هستید؟', closeable: true }),
  showContactsDenied,
  showPageBlocked: () => showPageBlocked('ورود به بانک', '/about.html', () => {}),
};

/**
 * The buttons stand in the order in which the keys were written. The text is the React key as
 * well, which is sound because an object can't hold the same key twice.
 */
const Buttons = ({ actions }: { actions: Record<string, () => void> }) => (
  <Row>
    {Object.entries(actions).map(([text, onPress]) => (
      <QorButton key={text} size="small" type="secondary" text={text} onPress={onPress} />
    ))}
  </Row>
);

/**
 * Passed to `showShare` as the picture's content, while `textContent` there returns the same word
 * as a plain string.
 */
const receipt = () => <QorText>رسید</QorText>;
/**
 * Marks the view around the button that starts the tour. That button lies inside the view, so the
 * ref is filled by the time anyone can press it.
 */
const zone = createRef<ViewInstance>();
/**
 * Filled when `Intro` mounts. The `!` at its uses relies on that: both are press handlers on a
 * page that has `Intro` mounted.
 */
const intro = createRef<InstanceType<typeof Intro>>();

/**
 * In the `showModal` example the shared title comes before the spread options, so an entry that
 * brought its own title would win. The notification buttons are made from the values of
 * `typeNotification`, so a new kind gets a button without a change here.
 */
export const Sheets = () => (
  <>
    <Example name="showModal" use="Opens a sheet, which offers a few actions or asks for one thing. Its options:">
      <Buttons
        actions={Object.fromEntries(
          Object.entries(sheets).map(([option, options]) => [option, () => showModal({ title: 'عنوان', ...options })]),
        )}
      />
    </Example>
    <Example name="askForName, showChoices …" use="The usual questions have a function each.">
      <Buttons actions={questions} />
    </Example>
    <Example
      name="RemovalQuestion, AlertView, TokenIsNotValidModal"
      use="What a sheet says before something is removed, about a problem, and about a bank."
    >
      <CardView bgColor="background" borderColor="level4" style={styles.sheet}>
        <RemovalQuestion icon={Icons.user} question="سارا محمدی حذف شود؟" hint="سهم او می‌ماند." />
      </CardView>
      <CardView bgColor="background" borderColor="level4" style={styles.sheet}>
        <AlertView>دسترسی به مخاطبین داده نشده است.</AlertView>
      </CardView>
      <CardView bgColor="background" borderColor="level4" style={styles.sheet}>
        <TokenIsNotValidModal bankId={6} errorType={ErrorBankType.REVOKED_ERROR} />
      </CardView>
    </Example>
    <Example name="ModalActionListItem" use="An action in a sheet that holds more than a list of them.">
      <View>
        <ModalActionListItem icon={Icons.linerEdit} title="ویرایش" onPress={() => {}} />
        <ModalActionListItem icon={Icons.deleteOutline} title="حذف" color="#FF4730" onPress={() => {}} />
      </View>
    </Example>
    <Example name="showNotification" use="What has happened, where the screen doesn't show it. An error goes first.">
      <Buttons
        actions={Object.fromEntries(
          Object.values(typeNotification).map((type) => [type, () => showNotification(type, 'انتقال انجام شد')]),
        )}
      />
    </Example>
    <Example name="showShare" use="Shares a picture, a PDF or a text. A QorBanner at the end names the app.">
      <Buttons actions={{ showShare: () => showShare({ textContent: () => 'رسید', imageContent: receipt }) }} />
      <QorBanner />
    </Example>
    <Example name="startTour" use="Shows a newcomer what the parts of a screen are for.">
      <View ref={zone}>
        <Buttons
          actions={{ startTour: () => void startTour({ steps: [{ zone, text: 'با این دکمه راهنما باز می‌شود.' }] }) }}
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
              // The ref is read at the press and not while the items are built, for on the first
              // render it is still null. The button below the example brings the pages back with
              // `show`.
              onButtonPress: () => intro.current!.hide(),
            },
          ]}
        />
      </View>
      <Buttons actions={{ show: () => intro.current!.show() }} />
    </Example>
  </>
);

/**
 * Takes the padding off the cards that stand for sheets, so that their content alone decides its
 * distance from the edge. The constant may follow `Sheets` because it is read only when the page
 * renders, after the module has run.
 */
const styles = StyleSheet.create({ sheet: { padding: 0 } });
