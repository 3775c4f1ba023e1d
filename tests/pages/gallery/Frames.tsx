import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Icons, Images, Metrics } from '@/foundation';
import { SplashComponent } from '@/auth/start/SplashComponent';
import { QorText, QorView } from '@/kit/QorKit';
import { PageView, ScreenView, TopBar } from '@/shell';
import { Example, Look } from './Example';

/** A screen in small. */
const Window = ({ options, height = 300, children }: { options: string; height?: number; children: ReactNode }) => (
  <Look options={options}>
    <QorView brColor="level5" style={{ height, borderRadius: Metrics.radius.L, overflow: 'hidden' }}>
      {children}
    </QorView>
  </Look>
);

/** What stands around the content of a screen. */
export const Frames = () => (
  <>
    <Example
      name="ScreenView"
      use="Every screen is drawn in it: a top bar, the content or pages, and buttons at the foot."
    >
      <Window options="title  subTitle  hasPadding  endActionButton  footerButtons">
        <ScreenView
          title="پیام‌ها"
          subTitle="۳ پیام تازه"
          hasPadding
          endActionButton={{ icon: Icons.search, label: 'جستجو' }}
          footerButtons={[{ text: 'تایید' }, { text: 'انصراف', type: 'secondary' }]}
        >
          <QorText>محتوا</QorText>
        </ScreenView>
      </Window>
      <Window options="useTab  isModal">
        <ScreenView title="انتقال" useTab isModal>
          <PageView title="کارت‌ها">
            <QorText style={{ margin: 15 }}>دو کارت</QorText>
          </PageView>
          <PageView title="سپرده‌ها" badge={3}>
            <QorText style={{ margin: 15 }}>سه سپرده</QorText>
          </PageView>
        </ScreenView>
      </Window>
    </Example>
    <Example name="TopBar" of={TopBar} use="Alone where a screen draws its own. Its buttons can point themselves out.">
      <TopBar title="خدمات" messageQuestionButton={false} />
      <TopBar title="خدمات" disabledBack />
      <TopBar
        title="پیام‌ها"
        startActionButton={{ icon: Icons.add, label: 'پیام تازه' }}
        endActionButton={{ icon: Icons.notif, label: 'اعلان‌ها', hasBadge: true }}
      />
      <TopBar
        title="راهنما"
        messageQuestionButton={false}
        endActionButton={[
          { icon: Icons.info, label: 'راهنما', needRotate: true },
          { icon: Icons.settings, label: 'تنظیمات', lottie: Images.animations.success, lottieStart: true },
        ]}
      />
      <QorView bgColor="receiptOpacity">
        <TopBar title="رسید" isModal customBgColor="any" messageQuestionButton={false} />
      </QorView>
    </Example>
    <Example
      name="SplashComponent"
      use="The first screen. Here it asks to turn the VPN off, which no phone is told now."
    >
      <View style={{ height: 700, borderRadius: Metrics.radius.L, overflow: 'hidden' }}>
        <SplashComponent blockByVpn />
      </View>
    </Example>
  </>
);
