import type { BranchAnswer, CodeAndName, DepositTypeAnswer, JobAnswer, ReligionAnswer } from '@/services';

/** An entry that was chosen from one of the bank's lists. */
export interface PickerSelection<Item> {
  item: Item;
  /** Its place in the list. */
  index: number;
}

/** What a person has chosen for their new account. It is kept on the phone, so that they can go on another day. */
export interface UserDefinitionValues {
  /** Where they were born. */
  city?: PickerSelection<CodeAndName>;
  /** Where their identity card was issued. */
  issueLocation?: PickerSelection<CodeAndName>;
  religions?: PickerSelection<ReligionAnswer>;
  job?: PickerSelection<JobAnswer>;
  depositType?: PickerSelection<DepositTypeAnswer>;
  branch?: PickerSelection<BranchAnswer>;
  /** The first money on the deposit, in rials. */
  amount?: string;
  smsActivation?: boolean;
  cardIssue?: boolean;
}
