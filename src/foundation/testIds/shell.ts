/*
 * Test identifiers for the bottom tabs, the in-app notification and the support modal, which
 * belong to no single screen group.
 */
import { id } from './id';

export const bottomTabComponent = {
  mainTab: { id: id('mainTabId') },
  pfmTab: { id: id('pfmTabId') },
  transferTab: { id: id('transferTabId') },
  profileTab: { id: id('profileTabId') },
};

export const inAppNotification = {
  id: id('inAppNotificationId'),
  title: { id: id('titleOfNotificationId') },
};

export const supportModal = { id: id('supportModalId') };
