// Screens that open each other, and sheets, dialogs and messages over them.
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { observer } from 'mobx-react';
import { type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { Icons, type ModalOptions, ModalTypes, showConfirm, showModal, showNotification } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorButton } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { Navigation, NavigationHost } from '@/native';
import { BaseScreen, PageView, ScreenView } from '@/shell';
import { SCREENS_ROOT, TAB_IDS } from '@/shell/ids';
import { registerSystemAppearanceListener } from '@/shell/navigationTheme';
import { registerOverlays } from '@/shell/start';

const name = 'Numbered';
/**
 * `Numbered` is declared further down. That works because `ref` reads it when called, not when
 * this object is made. The same entry serves the registration, the screen's own links and the
 * `numbered` global.
 */
const entry = { name, ref: async () => Numbered };
const titleOf = (number: number) => `صفحهٔ ${number}`;

const Text = ({ children }: { children: ReactNode }) => (
  <QorText numberOfLines={4} style={{ textAlign: 'center', margin: 15 }}>
    {children}
  </QorText>
);

/**
 * Each key is both the text of a button on the screen and the title of the sheet that it opens.
 * The options are spread after the title, so an entry with a `title` of its own would replace it.
 */
const sheetOf: Record<string, ModalOptions> = {
  فهرست: {
    type: ModalTypes.List,
    listData: [
      { icon: Icons.calendar, title: 'ویرایش', onPress: () => {} },
      { icon: Icons.deleteOutline, title: 'حذف', color: '#F44336', onPress: () => {} },
    ],
    toggleContent: { title: 'همیشه همین', initialStatus: true, onChangeToggleStatus: () => {} },
  },
  فرم: {
    // The labels are also the React keys, so no two fields may have the same one.
    innerView: () => (
      <View style={{ margin: 15, gap: 10 }}>
        {['نام', 'نام خانوادگی', 'شهر', 'خیابان', 'کوچه', 'پلاک'].map((label) => (
          <QorTextInput key={label} label={label} />
        ))}
      </View>
    ),
    buttons: [{ text: 'ذخیره', onPress: (sheet) => sheet.close() }],
  },
  بلند: {
    // Forty rows with margins are taller than a phone's screen, so this content can't be shown all
    // at once.
    innerView: () => Array.from({ length: 40 }, (_, index) => <Text key={index}>سطر {index + 1}</Text>),
    buttons: [{ text: 'باشد' }, { text: 'انصراف', type: 'secondary' }],
  },
  ثابت: {
    closeable: false,
    // The sheet starts with `closeable: false`. Its button doesn't close it but calls
    // `setCloseable(true)` on the sheet that it is handed.
    innerView: () => <Text>این برگه تا پایان کار بسته نمی‌شود.</Text>,
    buttons: [{ text: 'آزاد کردن', onPress: (sheet) => sheet.setCloseable(true) }],
  },
  'بی دستگیره': { draggable: false, innerView: () => <Text>با ضربدر بسته می‌شود.</Text> },
  'بی سربرگ': { showHeader: false, innerView: () => <Text>بدون سربرگ</Text> },
  'تمام صفحه': {
    fullscreen: true,
    draggable: false,
    innerView: () => <Text>تمام صفحه</Text>,
    buttons: [{ text: 'پایین صفحه' }],
  },
  میانی: { centerScreenModal: true, innerView: () => <Text>کارتی در میان صفحه</Text>, buttons: [{ text: 'باشد' }] },
};

/**
 * One class plays two parts. With `pages` it shows two tabs, otherwise a numbered screen whose
 * footer opens the same entry again with the next number.
 */
const Numbered = observer(
  class Numbered extends BaseScreen<{ number?: number; pages?: boolean }, { page?: number }> {
    /**
     * Empty until `onTabChange` first reports a page, so until then nothing follows the comma in
     * the text of a tab.
     */
    override state: { page?: number } = {};

    override render() {
      // The root screen is set without props and is therefore number 1. Its footer button passes
      // 2, that screen's passes 3, and so on.
      const { number = 1, pages } = this.props;
      // Returns before the numbered screen is built, so `number` plays no part here. The first tab
      // has index 0 and gets no badge; the second gets 12.
      if (pages) {
        return (
          <ScreenView useTab title="برگه‌ها" subTitle="دو برگه" onTabChange={(page) => this.setState({ page })}>
            {['دریافتی', 'پرداختی'].map((title, index) => (
              <PageView key={title} title={title} badge={index ? 12 : undefined}>
                <Text>
                  برگهٔ {title}، {this.state.page}
                </Text>
              </PageView>
            ))}
          </ScreenView>
        );
      }
      return (
        <ScreenView
          hasPadding
          title={titleOf(number)}
          footerButtons={[
            { text: 'بعدی', onPress: () => this.navigateTo({ screen: entry, props: { number: number + 1 } }) },
          ]}
        >
          <CardView style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
            {Object.entries(sheetOf).map(([title, options]) => (
              <QorButton
                key={title}
                size="small"
                type="secondary"
                text={title}
                onPress={() => showModal({ title, ...options })}
              />
            ))}
          </CardView>
          <CardView onPress={() => showConfirm({ closeable: true, message: 'مطمئن هستید؟' })}>
            <QorText>پرسش</QorText>
          </CardView>
          <CardView onPress={() => this.navigateTo({ screen: entry, isModal: true, props: { pages: true } })}>
            <QorText>برگه‌ها</QorText>
          </CardView>
        </ScreenView>
      );
    }
  },
);

// As globals, these can be reached by a script that is evaluated in the page, which can't use the
// module's imports.
Object.assign(globalThis, { showConfirm, showModal, showNotification, BaseScreen, numbered: entry });
registerOverlays();
// Has to come before `setRoot`, which knows the screen by its name alone.
Navigation.registerScreen(name, entry.ref);
registerSystemAppearanceListener();
createRoot(document.getElementById('root')!).render(<NavigationHost />);
// The promise isn't awaited, so the module ends before the root screen need be there.
void Navigation.setRoot({ stack: { id: SCREENS_ROOT, screen: { name, id: TAB_IDS.MAIN } } });

declare global {
  // These have to be `var`: a `let` or `const` wouldn't become a property of `globalThis` for
  // TypeScript.
  var BaseScreen: typeof import('@/shell').BaseScreen;
  var numbered: typeof entry;
  var showConfirm: typeof import('@/foundation').showConfirm;
  var showModal: typeof import('@/foundation').showModal;
  var showNotification: typeof import('@/foundation').showNotification;
}
