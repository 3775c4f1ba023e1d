import { useState } from 'react';
import { Icons } from '@/foundation';
import { IconButton } from '@/kit/IconButton';
import { QorButton, QorText } from '@/kit/QorKit';
import { ButtonGroup } from '@/kit/SharedComponents';
import { TryAgain } from '@/kit/TryAgain';
import { ShowAll } from '@/kit/lists/ShowAll';
import { Row, Example } from './Example';

const types = ['primary', 'secondary', 'tertiary', 'quaternary', 'link', 'delete', 'hint'] as const;

export const Buttons = () => {
  const [pressed, press] = useState('');
  return (
    <>
      <Example name="QorButton" use="Does something. One primary button says what the screen is for.">
        {types.map((type) => (
          <Row key={type}>
            <QorButton type={type} text="ادامه" onPress={() => press(type)} />
            <QorButton type={type} size="small" text="ویرایش" startIcon={Icons.linerEdit} />
            <QorButton type={type} size="XSmall" text="بعدی" endIcon={Icons.left} />
            <QorButton type={type} text="ادامه" disabled onPress={() => press('disabled')} />
          </Row>
        ))}
        <QorButton text="انتقال وجه از حساب کوتاه‌مدت به حساب پس‌انداز بلندمدت نزد بانک اقتصاد نوین" />
        <QorText hasEnglish>{pressed}</QorText>
      </Example>
      <Example name="ButtonGroup" use="At the foot of a screen or sheet, which draw it themselves from their buttons.">
        <ButtonGroup buttons={[{ text: 'تایید' }, { text: 'انصراف', type: 'secondary' }]} />
        <ButtonGroup buttons={[{ text: 'پرداخت', startIcon: Icons.money }]} />
      </Example>
      <Example name="IconButton" use="At the end of a row. Its label is for those who listen.">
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
