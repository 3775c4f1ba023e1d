import { Const, Language, StringUtils } from '@/foundation';

/** An amount of money in whole rials. 0 means that nothing has been entered. */
export class Amount {
  constructor(
    readonly value = 0,
    readonly currency: string = Const.currency.IRR,
  ) {}

  /** The amount in tomans, written out. Empty in English. */
  get inWords() {
    if (Language.isEnglish || !this.value) return '';
    return StringUtils.convertIRRAmountToLetters(String(this.value)).replace(/ +/g, ' ');
  }
}
