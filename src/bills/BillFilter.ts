import { makeAutoObservable } from 'mobx';
import { Const, i18n } from '@/foundation';
import { Bills } from './Bills';
import type { Bill } from './Bill';

const ALL = -1;

/** The chips above a list of saved bills: one for each kind that the person has saved, and one for all bills. */
export class BillFilter {
  constructor(private chosen = ALL) {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get chips() {
    const types = new Set<string>(Bills.getInstance().bills.map(({ billType }) => billType));
    const kinds = Const.billsItem.filter(({ type }) => type.some((each) => types.has(each)));
    return [{ key: ALL, title: i18n.general.all }, ...kinds.map(({ key, title }) => ({ key, title }))];
  }

  /** The key of the chosen chip. When the last bill of its kind has gone, all bills are shown. */
  get key() {
    return this.chips.some(({ key }) => key === this.chosen) ? this.chosen : ALL;
  }

  choose({ key }: { key: number }) {
    this.chosen = key;
  }

  /** A chip shows only bills of its kind's first type: the others stand among all bills. */
  shows({ billType }: Bill) {
    return this.key === ALL || Const.billsItem.find(({ key }) => key === this.key)?.type[0] === billType;
  }
}
