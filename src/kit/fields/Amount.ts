import { Const, Language, StringUtils } from '@/foundation';

/** An amount of money: whole rials, and 0 while none has been entered. */
export class Amount {
  constructor(
    readonly value = 0,
    readonly currency: string = Const.currency.IRR,
  ) {}

  /** In tomans, as people say it. Only Persian has words for it. */
  get inWords() {
    if (Language.isEnglish || !this.value) return '';
    return StringUtils.convertIRRAmountToLetters(String(this.value)).replace(/ +/g, ' ');
  }
}
