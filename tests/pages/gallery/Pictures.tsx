import { Icons, Images, getTheme } from '@/foundation';
import { BankPicture } from '@/kit/BankPicture';
import { QorIcon, QorImage } from '@/kit/QorKit';
import { QorCircleIconView } from '@/kit/QorIcon';
import { AnimationView, BankLogo } from '@/kit/SharedComponents';
import { CategoryIcon } from '@/kit/charts/CategoryIcon';
import { Row, Example } from './Example';

export const Pictures = () => (
  <>
    <Example name="QorIcon" use="A sign of the icon font. looks.html shows all of them.">
      <Row>
        <QorIcon icon={Icons.receiptList} size={24} />
        <QorIcon icon={Icons.tick} size={24} dynamicColor="success" />
        <QorIcon icon={Icons.warning} size={24} color={getTheme().general.alertI} />
      </Row>
    </Example>
    <Example name="QorCircleIconView" use="An icon that stands for itself, above a text that explains it.">
      <Row>
        <QorCircleIconView icon={Icons.failed} />
        <QorCircleIconView icon={Icons.tick} bgColor="active" color={getTheme().text.success} />
        <QorCircleIconView icon={Icons.tick} bgColor="active" color={getTheme().text.success} diameter={50} size={20} />
        <CategoryIcon category={{ icon: Icons.food, color: getTheme().pfm.khordokhorak }} size={50} />
      </Row>
    </Example>
    <Example name="QorImage" use="A picture, with another one for the dark theme.">
      <Row>
        <QorImage svg={Images.homeEmpty.light} svgDark={Images.homeEmpty.dark} style={{ width: 150, height: 110 }} />
        <BankPicture swiftCode="SABCIR" style={{ width: 50, height: 50 }} />
      </Row>
    </Example>
    <Example name="BankLogo" use="A bank, and whether something is wrong there.">
      <Row>
        <BankLogo swiftCode="MELIIR" />
        <BankLogo swiftCode="SABCIR" hasError />
        <BankLogo swiftCode="BEGNIR" hasError hasNormalError />
        <BankLogo swiftCode="BEGNIR" loading />
        <BankLogo swiftCode="MELIIR" noBackground />
        <BankLogo swiftCode={undefined} />
      </Row>
    </Example>
    <Example name="AnimationView" use="A moving picture. This one plays again when it is tapped.">
      <AnimationView source={Images.animations.success} canReplay style={{ width: 90, height: 90 }} />
    </Example>
  </>
);
