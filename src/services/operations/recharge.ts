import { get, post, remove } from '../endpoint';
import { ask, send } from '../operation';

export const rechargeEndpoints = {
  mobile: {
    suggestedAmounts: post('/api/mobile-recharge/suggested-amounts'),
  },
  internet: {
    packages: post('/api/mobile-recharge/internet-packages'),
  },
  favorite: {
    getFavoriteMobile: get('/api/favorite/mobile'),
    addFavoriteMobile: post('/api/favorite/mobile'),
    deleteFavoriteMobile: remove('/api/favorite/mobile/{0}'),
  },
  payment: {
    credit: post('/api/mobile-recharge/payment/mavolin'),
    wallet: post('/api/mobile-recharge/payment/wallet'),
    deposit: post('/api/mobile-recharge/payment/payment-service'),
  },
};

export const recharge = {
  payment: {
    credit: send<object>(rechargeEndpoints.payment.credit),
    wallet: send<object>(rechargeEndpoints.payment.wallet),
    deposit: send<object>(rechargeEndpoints.payment.deposit),
  },
  favoriteMobile: {
    get: ask<void>(rechargeEndpoints.favorite.getFavoriteMobile),
    add: send<object>(rechargeEndpoints.favorite.addFavoriteMobile),
    delete: ask<{ id: number }>(rechargeEndpoints.favorite.deleteFavoriteMobile, 'id'),
  },
  mobileSuggestedAmounts: send<{ provider: string }>(rechargeEndpoints.mobile.suggestedAmounts),
  internetPackages: send<{ provider: string; simType: string }>(rechargeEndpoints.internet.packages),
};
