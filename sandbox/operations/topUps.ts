/*
 * Sells top-ups and internet packages for mobile phones, and keeps each user's list of favourite
 * numbers. The payment routes differ in the kind of account that pays; they find that account,
 * check the signature, check the offer and then let the ledger move the money to the operator's
 * company. What can be offered comes from the operators' table, which the suggestions and
 * assureOffer both read. Favourites lie in one list in the state, told apart by national id.
 */
import type { MobileProvider, RechargeAnswer, SimType } from '@/services/operations/recharge';
import { largestTopUp, operators, packagesOf, smallestTopUp } from '../country/operators';
import { assureSigned, signatureFields } from '../signatures';
import type { Api, Sandbox } from '../wire/Api';
import { matching, mobileNumber, optional, type Reader, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { sourceFields, type SourceKind, sourceOf } from './sources';

/**
 * Makes a reader that refuses unknown operators with the given code, since the routes answer the
 * same mistake with different codes.
 */
const operator =
  (errorCode: string): Reader<MobileProvider> =>
  (value) => {
    // Looks at own keys alone, so an inherited name such as "toString" isn't taken for an
    // operator.
    if (typeof value === 'string' && Object.hasOwn(operators, value)) return value as MobileProvider;
    throw new Refusal(errorCode);
  };
const simType = optional(matching<SimType>(/^(PERMANENT|CREDIT)$/));

/** Money and internet packages for mobile phones, and the numbers that a user needs often. */
export function topUps(api: Api, sandbox: Sandbox) {
  const { state, ledger } = sandbox;

  api.user(
    'POST /api/mobile-recharge/suggested-amounts',
    { fields: { provider: operator('InvalidMobileProviderException') } },
    ({ data: { provider } }) => {
      // An operator without top-up amounts is known but sells none, hence a different refusal from
      // the one for an unknown name.
      const { topUps: amounts } = operators[provider];
      if (!amounts) throw new Refusal('UnsupportedMobileProviderException');
      return { minimumAmount: smallestTopUp, ...amounts };
    },
  );

  api.user(
    'POST /api/mobile-recharge/internet-packages',
    { fields: { provider: operator('InvalidMobileProviderException'), simType } },
    ({ data: { provider, simType: chosen } }) => ({ packages: packagesOf(provider, chosen) }),
  );

  const fields = {
    ...sourceFields,
    ...signatureFields,
    mobileNumber,
    amount: whole,
    portedToProvider: operator('UnsupportedMobileProviderException'),
    serviceType: matching(/^(NORMAL|AMAZING|INTERNET_PACKAGE)$/, 'InvalidRechargeMobileServiceException'),
    internetPackageCode: optional(text),
  };

  /** Refuses what the operator doesn't sell for this amount. */
  const assureOffer = (provider: MobileProvider, service: string, amount: number, code?: string) => {
    // A package has a fixed price, so the amount must equal it exactly. The limits and the step
    // below don't apply, which is why this branch returns early.
    if (service === 'INTERNET_PACKAGE') {
      const offer = packagesOf(provider).find((each) => each.code === code);
      if (!offer) throw new Refusal('InvalidRechargeMobileServiceException');
      if (offer.amount !== amount) throw new Refusal('InvalidAmountException');
      return;
    }
    const { topUps: amounts, step } = operators[provider];
    if (!amounts) throw new Refusal('UnsupportedMobileProviderException');
    if (service === 'AMAZING' && !amounts.amazing) throw new Refusal('AmazingRechargeNotSupportedException');
    // Both limits are themselves allowed. The amount must also be a multiple of the operator's
    // step: with a step of 5000, 12000 leaves 2000 and is refused.
    if (amount < smallestTopUp || amount > largestTopUp || amount % step) throw new Refusal('InvalidAmountException');
  };

  // The third part is the first item of the signed data, so a signature made for one way of paying
  // doesn't match another.
  const ways: [source: SourceKind, address: string, signedAs: string][] = [
    ['DEPOSIT', 'payment-service', 'MOBILE_RECHARGE_WITH_PAYMENT_SERVICE'],
    ['CREDIT', 'mavolin', 'MOBILE_RECHARGE_WITH_MAVOLIN'],
    ['WALLET', 'wallet', 'MOBILE_RECHARGE_WITH_WALLET'],
  ];

  for (const [source, address, signedAs] of ways) {
    api.user(
      `POST /api/mobile-recharge/payment/${address}`,
      { fields, isPayment: true, answersRepeats: true },
      async (call): Promise<RechargeAnswer> => {
        const {
          mobileNumber: number,
          amount,
          portedToProvider: provider,
          serviceType,
          internetPackageCode,
        } = call.data;
        // Has to come first, because the id that it returns is part of what the phone has signed.
        const { account: from, id } = await sourceOf(source, api, sandbox, call);
        // The items and their order must be those that the phone signed. The returned function is
        // handed to ledger.move with the movement, so a refusal by assureOffer in between comes
        // before it is passed on.
        const useUp = assureSigned(state, call, [signedAs, id, serviceType, number, amount]);
        assureOffer(provider, serviceType, amount, internetPackageCode);
        const isPackage = serviceType === 'INTERNET_PACKAGE';
        // Tells packages from top-ups in the payment's details, while the outer payment type is
        // the same for both.
        const type = isPackage ? 'MOBILE_INTERNET_PACKAGE' : 'MOBILE_RECHARGE';
        const traceNumber = ledger.move(
          {
            from,
            to: ledger.till(operators[provider].company),
            amount,
            orderedBy: call.user.nationalId,
            kind: 'PURCHASE',
            category: 22,
            description: isPackage ? 'بستهٔ اینترنت' : 'شارژ موبایل',
            payment: {
              type: 'MOBILE_RECHARGE',
              other: {
                type,
                value: number,
              },
            },
          },
          useUp,
        );
        return { traceNumber };
      },
    );
  }

  const favorites = (nationalId: string) => state.favoriteMobiles.filter((each) => each.nationalId === nationalId);

  api.user('GET /api/favorite/mobile', {}, ({ user }) => ({
    userMobileDtos: favorites(user.nationalId).map(({ id, title, mobile, provider, type }) => ({
      id,
      title,
      mobile,
      provider,
      type,
    })),
  }));

  api.user(
    'POST /api/favorite/mobile',
    {
      fields: {
        title: text,
        mobile: mobileNumber,
        provider: optional(operator('InvalidMobileProviderException')),
        type: simType,
      },
    },
    ({ user: { nationalId }, data }) => {
      // A favourite is the pair of number and operator. The same number may be kept again with
      // another operator, and a missing operator equals a missing one, so a number can be stored
      // once without any.
      const isKnown = favorites(nationalId).some(
        ({ mobile, provider }) => mobile === data.mobile && provider === data.provider,
      );
      if (isKnown) throw new Refusal('DuplicateEntityException');
      const id = ++state.lastId;
      state.favoriteMobiles.push({ id, nationalId, ...data });
      return { id };
    },
  );

  api.user('DELETE /api/favorite/mobile/:id', { fields: { id: whole } }, ({ user, data }) => {
    // Searches the user's own favourites, so the id of somebody else's is refused as not found.
    const favorite = favorites(user.nationalId).find(({ id }) => id === data.id);
    if (!favorite) throw new Refusal('EntityNotFoundException');
    state.favoriteMobiles = state.favoriteMobiles.filter((each) => each !== favorite);
  });
}
