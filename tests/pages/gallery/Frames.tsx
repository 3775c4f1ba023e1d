import { View } from 'react-native';
import { Icons, Images } from '@/foundation';
import { SplashComponent } from '@/auth/start/SplashComponent';
import { QorView } from '@/kit/QorKit';
import { TopBar } from '@/shell';
import { Example } from './Example';

/** What stands around the content of a screen. */
export const Frames = () => (
  <>
    <Example name="TopBar" use="Part of every ScreenView. It can point out its buttons, and have any ground behind it.">
      <TopBar
        title="پیام‌ها"
        subTitle="۳ پیام تازه"
        startActionButton={{ icon: Icons.add, label: 'پیام تازه' }}
        endActionButton={[
          { icon: Icons.notif, label: 'اعلان‌ها', hasBadge: true },
          { icon: Icons.info, label: 'راهنما', needRotate: true },
        ]}
      />
      <QorView bgColor="receiptOpacity">
        <TopBar
          isModal
          title="انتقال وجه"
          customBgColor="#31c48d22"
          messageQuestionButton={false}
          endActionButton={[
            { icon: Icons.search, label: 'جستجو', disabled: true },
            { icon: Icons.settings, label: 'تنظیمات', lottie: Images.animations.success, lottieStart: true },
          ]}
        />
      </QorView>
    </Example>
    <Example
      name="SplashComponent"
      use="The first screen. Here it asks to turn the VPN off, which no phone is told now."
    >
      <View style={{ height: 700, overflow: 'hidden' }}>
        <SplashComponent blockByVpn />
      </View>
    </Example>
  </>
);
