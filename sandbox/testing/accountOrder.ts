import { generateKeyPairSync, sign } from 'node:crypto';
import type { Phone } from './Phone';

export interface Identity {
  authenticationInfo: { digitalSignature: string | null; rawData: string };
  trackingCode: string;
}
interface Card {
  pan: string;
  cvv2: string;
  expires: string;
}

const at = 'POST /api/bank/5';
export const newDeposit = { currency: 'IRR', depositBranchCode: '2001', depositType: 'PASANDAZ' };
/** 100,000 for the deposit, 150,000 for opening it, 120,000 for the identity check, 250,000 for the card. */
export const total = 620_000;

/** Shows somebody's face, and signs as their phone does from then on. */
export async function enrol(phone: Phone): Promise<Identity> {
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  const { data } = await phone.ask<{ traceId: string }>('POST /face/enrolment', {
    body: {
      nationalCode: phone.nationalId,
      phoneNumber: phone.mobile,
      publicKey: publicKey.export({ type: 'spki', format: 'der' }).toString('base64'),
      picture: 'AAAA',
    },
  });
  const text = Buffer.from(`${phone.mobile}+${phone.nationalId}`);
  const signature = sign('sha256', text, { key: privateKey, dsaEncoding: 'ieee-p1363' });
  return {
    authenticationInfo: { digitalSignature: signature.toString('base64'), rawData: phone.mobile },
    trackingCode: data.traceId,
  };
}

/** A card to pay with. People who have added no bank have one too. */
export async function cardOf(phone: Phone) {
  const people = await phone.ask<{ nationalId: string; deposits: { cards: Card[] }[] }[]>('GET /sandbox/people');
  const [deposit] = people.data.find(({ nationalId }) => nationalId === phone.nationalId)!.deposits;
  return deposit!.cards[0]!;
}

export async function pinFor(phone: Phone, { pan }: Card) {
  await phone.ask(`${at}/otp/payment`, {
    sealed: 'request',
    body: {
      cardInfoDto: { pan },
      amount: total,
      paymentType: 'PAYMENT_SERVICE',
      paymentDetail: { paymentServiceDetail: { paymentServiceId: 'QUV-ACCOUNT-OPENING' } },
    },
  });
  return phone.code();
}

/** Orders an account at the partner bank. Returns why it was refused, if it was. */
export const order = async (phone: Phone, identity: Identity, { pan, cvv2, expires }: Card, pin: string) =>
  (
    await phone.ask(`${at}/enrollment/customer/definition/order`, {
      sealed: 'request',
      body: {
        ...identity,
        createCustomerInfo: { birthLocationCode: '1001', issueLocationCode: '30001', jobCode: 101, religionCode: 1 },
        inaugurateDepositInfo: newDeposit,
        activateContactInfo: { activate: false },
        registerCardInfo: { activate: true, postalCode: '۱۲۳۴۵۶۷۸۹۰', address: 'تهران' },
        paymentCardInfo: { pan, pin, cvv2, expireDate: expires },
      },
    })
  ).data.errorCode;
