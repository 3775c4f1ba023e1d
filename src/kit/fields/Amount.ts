import { Const } from '@/foundation';

/** An amount of money as it was entered. */
export class Amount {
  constructor(
    public value?: string | number,
    public currency: string = Const.currency.IRR,
  ) {}
}
