import { post } from '../endpoint';
import { send } from '../operation';

export const notificationEndpoints = {
  register: post('/api/notification/register'),
};

export const notification = {
  register: send<{ notificationToken: string }, void>(notificationEndpoints.register),
};
