/*
 * Draws the gallery page for icons, emblems, bank logos and pictures, both still and moving. Each
 * block puts live components into an `Example` with a name and a sentence on their use, and lays
 * variants side by side in a `Row`, so that one prop can be judged against its neighbour. The page
 * keeps no state. Theme colours are read with `getTheme()` while it renders and not when the
 * module loads, so a new render picks up the theme of that moment.
 */
import { Icons, Images, getTheme } from '@/foundation';
import { BankPicture } from '@/kit/BankPicture';
import { QorIcon, QorImage } from '@/kit/QorKit';
import { QorCircleIconView } from '@/kit/QorIcon';
import { AnimationView, BankLogo } from '@/kit/SharedComponents';
import { CategoryIcon } from '@/kit/charts/CategoryIcon';
import { Emblem } from '@/kit/overlays/Emblem';
import { Example, Look, Row } from './Example';

/**
 * Neighbours are chosen to differ in little: the last two warning icons differ only in
 * `keepsColor`, and the first two MELIIR logos only in `noBackground`. Keep such pairs equal in
 * the rest, or the comparison no longer shows what the prop does. The logo with an undefined
 * `swiftCode` covers the case where the bank isn't known. `BankPicture` is wrapped in a `Look`
 * because it is another component inside the `BankLogo` example.
 */
export const Pictures = () => (
  <>
    <Example name="QorIcon" of={QorIcon} use="A sign of the icon font. looks.html shows all of them.">
      <Row>
        <QorIcon icon={Icons.receiptList} size={24} />
        <QorIcon icon={Icons.tick} size={24} dynamicColor="success" />
        <QorIcon icon={Icons.warning} size={24} color={getTheme().general.alertI} />
        <QorIcon icon={Icons.warning} size={24} color={getTheme().general.alertI} keepsColor />
      </Row>
    </Example>
    <Example
      name="QorCircleIconView"
      of={QorCircleIconView}
      use="An icon that stands for itself, above a text that explains it."
    >
      <Row>
        <QorCircleIconView icon={Icons.failed} />
        <QorCircleIconView icon={Icons.tick} bgColor="active" color={getTheme().text.success} diameter={50} size={20} />
      </Row>
    </Example>
    <Example name="CategoryIcon" use="A category of expenses, in its colour.">
      <CategoryIcon category={{ icon: Icons.food, color: getTheme().pfm.khordokhorak }} size={50} />
    </Example>
    <Example
      name="Emblem"
      of={Emblem}
      use="At the top of a sheet: what it is about, and what is about to happen to it. RemovalQuestion has one."
    >
      <Row>
        <Emblem icon={Icons.user} />
        <Emblem icon={Icons.sorvanik} about="leaving" />
        <Emblem icon={Icons.card} about="adding" />
      </Row>
    </Example>
    <Example name="QorImage" of={QorImage} use="A picture, with another one for the dark theme.">
      <QorImage svg={Images.homeEmpty.light} svgDark={Images.homeEmpty.dark} style={{ width: 190, height: 140 }} />
    </Example>
    <Example name="BankLogo" of={BankLogo} use="A bank, and whether something is wrong there.">
      <Row>
        <BankLogo swiftCode="MELIIR" />
        <BankLogo swiftCode="MELIIR" noBackground />
        <BankLogo swiftCode="SABCIR" hasError />
        <BankLogo swiftCode="BEGNIR" hasError hasNormalError />
        <BankLogo swiftCode="BEGNIR" loading />
        <BankLogo swiftCode={undefined} />
        <Look options="BankPicture">
          <BankPicture swiftCode="MELIIR" style={{ width: 50, height: 50 }} />
        </Look>
      </Row>
    </Example>
    <Example name="AnimationView" of={AnimationView} use="A moving picture, which can play again when it is tapped.">
      <Row>
        <AnimationView source={Images.animations.success} canReplay style={{ width: 90, height: 90 }} />
        <AnimationView source={Images.animations.loading} loop speed={0.5} style={{ width: 60, height: 60 }} />
      </Row>
    </Example>
  </>
);
