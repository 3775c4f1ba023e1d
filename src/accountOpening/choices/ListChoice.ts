import { makeAutoObservable, observableRef } from 'mobx';
import { Load } from '@/model/Load';
import type { PickerSelection } from '@/model/UserDefinitionValues';

/** The lists of the bank, by the part of its answer that holds each. */
export const ListType = {
  RELIGION: 'religionList',
  JOB: 'jobTitleList',
  CITY: 'cityList',
  BIRTH_LOCATION: 'birthCertificateDomainList',
  ISSUE_LOCATION: 'issueLocationDtoList',
  DEPOSIT_TYPE: 'depositTypeList',
  BRANCH: 'branchList',
} as const;
type ListName = (typeof ListType)[keyof typeof ListType];

/** Something to choose from a list of the bank. */
export class ListChoice<Item extends object> {
  chosen: Item | undefined = undefined;
  readonly list: Load<Item[]>;
  /** The request that runs. Other callers wait for the same one. */
  private loading: Promise<boolean> | undefined;

  constructor(
    type: ListName,
    fetchData: () => Promise<{ [Name in ListName]?: Item[] }>,
    private readonly codeOf: (item: Item) => unknown,
  ) {
    this.list = new Load(async () => (await fetchData())[type] ?? []);
    makeAutoObservable<this, 'loading'>(
      this,
      { chosen: observableRef, list: false, loading: false },
      { autoBind: true },
    );
  }

  /** The list, or the stored choice alone until the list has come. */
  get items() {
    return this.list.value ?? (this.chosen ? [this.chosen] : []);
  }

  get selection(): PickerSelection<Item> | undefined {
    return this.chosen && { item: this.chosen, index: this.items.indexOf(this.chosen) };
  }

  /** While the list is loaded, nobody knows whether it still has the stored choice. */
  get isReady() {
    return Boolean(this.chosen) && !this.list.isLoading;
  }

  choose(item: Item) {
    this.chosen = item;
  }

  /** Shows a stored choice at once, and forgets it if the bank's list doesn't have it any more. */
  async restore(stored: PickerSelection<Item> | undefined) {
    if (!stored?.item || this.chosen) return;
    this.chosen = stored.item;
    await this.load();
  }

  /** Loads the list, unless it is there. Returns whether it is. */
  async load() {
    if (this.list.value?.length) return true;
    this.loading ??= this.list.refresh().finally(() => (this.loading = undefined));
    if (!(await this.loading)) return false;
    const { chosen } = this;
    this.chosen = chosen && this.list.value!.find((item) => this.codeOf(item) === this.codeOf(chosen));
    return true;
  }
}
