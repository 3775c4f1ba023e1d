import { computed, makeObservable } from 'mobx';
import { secondsUntil } from '@/kit/fields/secondsUntil';
import type { OtpTransactionData } from '@/services';
import { OtpGenerator } from './OtpGenerator';

/** The code with which a waiting purchase is confirmed. The phone works it out by itself. */
export class PurchaseCode {
  private readonly code: string;
  private readonly endsAt: number;

  constructor(
    readonly purchase: OtpTransactionData,
    secretKey: string,
  ) {
    const { otpExpirationDurationSeconds: duration, remainingTtl = duration } = purchase;
    const now = Date.now();
    this.endsAt = purchase.remainingTtl === undefined ? Infinity : now + remainingTtl * 1000;
    // The code belongs to the moment from which it is good, not to the one at which it is read.
    const startedAt = now - (duration - remainingTtl) * 1000;
    this.code = OtpGenerator.generate({ ...purchase, secretKey, timeStepSeconds: duration, now: startedAt });
    makeObservable(this, { isExpired: computed });
  }

  get isExpired() {
    return secondsUntil(this.endsAt) <= 0;
  }

  /** Null once the code has expired. */
  getCode() {
    return Date.now() < this.endsAt ? this.code : null;
  }

  /** In two groups, to be read aloud. */
  get written() {
    return `${this.code.slice(0, 3)} ${this.code.slice(3)}`;
  }
}
