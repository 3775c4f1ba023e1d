import { Const } from '@/foundation';

/** An amount of money: whole rials, and 0 while none has been entered. */
export class Amount {
  constructor(
    readonly value = 0,
    readonly currency: string = Const.currency.IRR,
  ) {}
}
