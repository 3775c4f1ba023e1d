/*
 * Draws the kit's buttons for the gallery, grouped in Example blocks. Where a block names its
 * component in `of`, each look of that component gets a caption made from its props; ButtonGroup,
 * ShowAll and TryAgain are not named so and stand without one. Presses from several blocks write
 * to one state, which a single line of text shows.
 */
import { useState } from 'react';
import { Icons, getTheme } from '@/foundation';
import { IconButton } from '@/kit/IconButton';
import { QorButton, QorText } from '@/kit/QorKit';
import { ButtonGroup } from '@/kit/SharedComponents';
import { TryAgain } from '@/kit/TryAgain';
import { ShowAll } from '@/kit/lists/ShowAll';
import { Example, Row } from './Example';

/**
 * Each entry is the React key, the `type` prop and the word that a press reports, so none may
 * stand here twice. Without `as const` they would be plain strings and lose their literal types.
 */
const types = ['primary', 'secondary', 'tertiary', 'quaternary', 'link', 'delete', 'hint'] as const;

export const Buttons = () => {
  // The word of the last press, or a dash before the first. Its line stands in the QorButton
  // block, even for presses on the icons further down. The disabled button has a handler as well,
  // so 'disabled' would appear there if it ever fired.
  const [pressed, press] = useState('—');
  return (
    <>
      <Example
        name="QorButton"
        of={QorButton}
        use="Does something. One primary button says what the screen is for. A text that is too long moves."
      >
        <Row>
          {types.map((type) => (
            <QorButton key={type} type={type} text="ادامه" onPress={() => press(type)} />
          ))}
        </Row>
        <Row>
          <QorButton size="small" text="ویرایش" startIcon={Icons.linerEdit} />
          <QorButton size="XSmall" text="بعدی" endIcon={Icons.left} />
        </Row>
        <Row>
          <QorButton
            type="secondary"
            text="تلاش مجدد"
            textColor={getTheme().general.alertI}
            startIcon={Icons.refresh}
            iconStartColor={getTheme().general.alertI}
          />
          <QorButton type="secondary" text="شرایط" borderColor="grayTwo" address="/privacy.html" />
        </Row>
        <Row>
          <QorButton disabled text="ادامه" onPress={() => press('disabled')} />
          <QorButton disabled type="tertiary" text="ادامه" startIcon={Icons.add} />
        </Row>
        <QorButton text="انتقال وجه از حساب کوتاه‌مدت به حساب پس‌انداز بلندمدت نزد بانک اقتصاد نوین" />
        <QorText hasEnglish isSecondary>
          {pressed}
        </QorText>
      </Example>
      <Example name="ButtonGroup" use="At the foot of a screen or sheet, which draw it themselves from their buttons.">
        <ButtonGroup buttons={[{ text: 'تایید' }, { text: 'انصراف', type: 'secondary' }]} />
        <ButtonGroup buttons={[{ text: 'پرداخت', startIcon: Icons.money }]} />
      </Example>
      <Example name="IconButton" of={IconButton} use="At the end of a row. Its label is for those who listen.">
        <Row>
          <IconButton icon={Icons.menu} label="بیشتر" onPress={() => press('menu')} />
          <IconButton icon={Icons.copy} label="کپی" onPress={() => press('copy')} />
        </Row>
      </Example>
      <Example name="ShowAll" use="Beside the title of a few entries: leads to all of them.">
        <ShowAll onPress={() => press('all')} />
      </Example>
      <Example name="TryAgain" use="Where one detail could not be loaded. For a whole list there is ErrorView.">
        <TryAgain onPress={() => press('again')} />
      </Example>
    </>
  );
};
