/*
 * Shows the inputs for codes and the card scanner. The parent steers the ticket, the countdown and
 * the one-time code through refs, calling methods on the mounted instances from its press
 * handlers. What they report ends up in two texts, one for the codes and one for the scanner.
 */
import { useRef, useState } from 'react';
import { i18n } from '@/foundation';
import { QorButton, QorText } from '@/kit/QorKit';
import { OTPInput, TicketInput } from '@/kit/SharedComponents';
import { CounterDown } from '@/kit/fields/CounterDown';
import { CardScanner } from '@/kit/scanner/CardScanner';
import { Example, Row } from './Example';

export const Codes = () => {
  // Null until the input is mounted; the `!` in the handlers relies on their running after that.
  // It reads the finished ticket and also sets the accepted or refused look, for no code is
  // checked here.
  const ticket = useRef<InstanceType<typeof TicketInput>>(null);
  const counter = useRef<InstanceType<typeof CounterDown>>(null);
  // onPress only starts the timer through this ref; it asks no bank for a code.
  const code = useRef<InstanceType<typeof OTPInput>>(null);
  // Shared by three blocks but drawn under TicketInput, so 'again' and 'code complete' appear up
  // there and replace the ticket.
  const [told, tell] = useState('');
  const [scanned, setScanned] = useState('');
  // Builds a new scanner for every press. `void` drops what show() returns.
  const scan = () =>
    void new CardScanner({
      scannerTextType: 'LIST',
      onCardScannerCompleted: setScanned,
      // Closing also replaces the result of an earlier scan.
      onCardScannerCanceled: () => setScanned('closed'),
    }).show();
  return (
    <>
      <Example name="TicketInput" use="The code of a text message that Zef itself has sent, a box for each digit.">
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
        <QorText hasEnglish>{told}</QorText>
      </Example>
      <Example name="CounterDown" use="Below it: how long the code is valid, and then a link that sends another one.">
        <CounterDown ref={counter} duration={120} onTryAgainClick={() => tell('again')} />
        <QorButton size="small" type="secondary" text="شروع شمارش" onPress={() => void counter.current!.start()} />
      </Example>
      <Example name="OTPInput" use="The one-time code of a card's bank, which the person asks for.">
        <OTPInput
          ref={code}
          title={i18n.payment.secondPin}
          maxLength={6}
          otpObjectStorage={{ amount: 1000, source: 'gallery', destination: undefined }}
          onPress={() => code.current!.startTimer()}
          onComplete={() => tell('code complete')}
        />
      </Example>
      <Example name="CardScanner" use="Reads the numbers of cards and IBANs with the camera, one or a whole list.">
        <QorButton size="small" type="secondary" text="اسکن فهرست" onPress={scan} />
        <QorText hasEnglish numberOfLines={9} testId="scanned">
          {scanned}
        </QorText>
      </Example>
    </>
  );
};
