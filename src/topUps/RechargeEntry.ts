import { makeAutoObservable } from 'mobx';
import { StringUtils } from '@/foundation';
import { MOBILE_LENGTH } from '@/kit/fields/typing';
import { Load } from '@/model/Load';
import { User } from '@/model/User';
import { type FavoriteMobile, type MobileProvider, Services, type SimType } from '@/services';
import type { Line, RechargeItems, TopUp } from './RechargeItems';
import { providerOf } from './operators';

/** A number in the list below the field. The person's own isn't saved, so it has no id. */
export type SavedNumber = Omit<FavoriteMobile, 'id'> & { id?: number };

const simTypeOf = ({ info, type }: SavedNumber): SimType | undefined =>
  [info?.type ?? type].find((each) => each === 'CREDIT' || each === 'PERMANENT');

/** The number and the operator that a person chooses first. The later screens come back to it. */
export class RechargeEntry {
  phoneNumber = User.getInstance().mobile ?? '';
  provider = providerOf(this.phoneNumber);
  readonly favorites = new Load(async () => (await Services.recharge.favoriteMobile.get()).userMobileDtos);
  /** What the person went back to change. */
  private changing: TopUp | undefined;

  /** `screenId` is the screen to which the later ones return. */
  constructor(readonly screenId: string) {
    makeAutoObservable(this, { screenId: false, favorites: false }, { autoBind: true });
  }

  get isOwnNumber() {
    return this.phoneNumber === User.getInstance().mobile;
  }

  /** A pasted number that is too long is not cut: it would become somebody else's. */
  type(text: string) {
    const number = StringUtils.mobileDigits(text);
    if (number.length <= MOBILE_LENGTH || number.length < this.phoneNumber.length) this.setNumber(number);
  }

  setNumber(number: string) {
    this.phoneNumber = number;
    this.provider = providerOf(number);
  }

  setProvider(provider: MobileProvider) {
    this.provider = provider;
  }

  /** The line of a number in the list, or of the one in the field. */
  lineOf(row?: SavedNumber): Line {
    const phoneNumber = row?.mobile ?? this.phoneNumber;
    const provider = row?.provider ?? (phoneNumber === this.phoneNumber ? this.provider : providerOf(phoneNumber));
    const saved = row?.id ? row : this.find({ phoneNumber, provider });
    return { phoneNumber, provider, favoriteMobileId: saved?.id, simType: saved && simTypeOf(saved) };
  }

  private find({ phoneNumber, provider }: Pick<Line, 'phoneNumber' | 'provider'>) {
    return this.favorites.value?.find((each) => each.mobile === phoneNumber && each.provider === provider);
  }

  /**
   * The id of a saved number. Since the line was chosen, the number may have been saved or removed. Some are saved without
   * their operator.
   */
  savedIdOf(line: Line) {
    const { value: saved } = this.favorites;
    if (!saved) return line.favoriteMobileId;
    return (saved.find(({ id }) => id === line.favoriteMobileId) ?? this.find(line))?.id;
  }

  /** Remembers a top-up that the person goes back to change. A package is chosen anew. */
  change(rechargeItems: RechargeItems) {
    this.changing = 'rechargeType' in rechargeItems ? rechargeItems : undefined;
  }

  /** The earlier choice for the same line. One for a saved number starts afresh. */
  earlierTopUp({ phoneNumber, provider, favoriteMobileId }: Line) {
    const { changing } = this;
    const isSame = changing?.phoneNumber === phoneNumber && changing.provider === provider;
    return isSame && !favoriteMobileId ? changing : undefined;
  }

  async removeFavorite(id: number) {
    await this.favorites.confirm(
      Services.recharge.favoriteMobile.delete({ id }),
      (saved) => !saved.some((each) => each.id === id),
    );
    void this.favorites.start();
  }

  /** Saves a number, and returns its id. */
  async addFavorite(title: string, line: Line) {
    const { phoneNumber: mobile, provider, simType } = line;
    const answer = await this.favorites.confirm(
      Services.recharge.favoriteMobile.add({
        title,
        mobile,
        provider: provider || undefined,
        type: simType || undefined,
      }),
      () => Boolean(this.find(line)),
    );
    const id = answer?.id ?? this.find(line)!.id;
    void this.favorites.start();
    return id;
  }
}
