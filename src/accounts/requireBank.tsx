import { observer } from 'mobx-react';
import { useEffect } from 'react';
import { type ButtonSpec, Icons, Images, type Sheet, i18n, onlyHere, showModal } from '@/foundation';
import { NothingView } from '@/kit/lists/NothingView';
import { BankUtils } from '@/model/BankUtils';
import { Banks } from '@/model/Banks';
import { addBank } from '@/shell';

/**
 * Whether the person may go on to what needs a bank. If they have none, or none can be reached, a sheet says so and offers
 * what helps. `goOn` is called once a bank can be used, unless they have closed the sheet or left the screen.
 */
export function requireBank(goOn = () => {}) {
  if (BankUtils.mayUseBank()) return true;
  const { words, button } = hindrance();
  const goOnHere = onlyHere(goOn);
  showModal({
    title: words.title,
    showHeader: false,
    innerView: (sheet) => <Hindrance sheet={sheet} />,
    buttons: [button],
    onClose: () => BankUtils.getBankAvailable() && goOnHere(),
  });
  return false;
}

/** Why the person can't go on, and the button that helps. */
function hindrance() {
  const { usable, markStale } = Banks.getInstance();
  if (usable === 'no') {
    const { sourceRequired, sourceRequiredHint } = i18n.transferScreen;
    const add = (sheet: Sheet) => sheet.close(() => addBank());
    return {
      words: { picture: Images.homeEmpty, title: sourceRequired, text: sourceRequiredHint },
      button: { text: i18n.pfm.addBankTitle, startIcon: Icons.add, onPress: add } satisfies ButtonSpec,
    };
  }
  const { mainError, mainErrorDescription } = i18n.homeScreen.errors;
  return {
    words: { picture: Images.errorAllBanks, title: mainError, text: mainErrorDescription },
    button: { text: i18n.general.tryAgain, startIcon: Icons.refresh, onPress: markStale } satisfies ButtonSpec,
  };
}

/** Keeps the sheet up to date: it waits while the banks are loading, and goes once one can be used. */
const Hindrance = observer(function Hindrance({ sheet }: { sheet: Sheet }) {
  const { usable } = Banks.getInstance();
  const { words, button } = hindrance();
  useEffect(() => {
    if (usable === 'yes') {
      // Somebody who presses Back just now means this sheet. It holds the key, so that the screen below stays.
      sheet.setCloseable(false);
      sheet.close();
      return;
    }
    sheet.toggleLoading(usable === 'unknown');
    sheet.setTitle(words.title);
    sheet.setButtons([button]);
  }, [usable]);
  return <NothingView {...words} />;
});
