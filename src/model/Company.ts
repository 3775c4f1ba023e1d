import { makeAutoObservable } from 'mobx';

/** A company that grants the user a cash credit line. */
export class Company {
  /** The available credit hasn't arrived yet. */
  reload = true;
  /** The available credit has arrived at least once. */
  isKnown = false;

  constructor(
    public companyId = 0,
    public companyName = '',
    /** In rials. */
    public availableCredit = 0,
    /** Base64 PNG, as is `darkLogo`. */
    public logo = '',
    public profileColor = '',
    public darkLogo = '',
    /** Cash-out from this credit line is offered. */
    public withdrawEnabled = false,
    public withdrawCommissionFactor = 0,
    public profileDarkColor = '',
  ) {
    makeAutoObservable(this);
  }
}
