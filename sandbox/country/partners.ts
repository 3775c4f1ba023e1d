import { logo } from './logos';

/** Companies whose services people pay for in the app. */
export const partners = [
  { id: 201, title: 'کاروان', logo: logo('wheel'), darkLogo: logo('wheel-dark') },
  { id: 202, title: 'فانوس', logo: logo('lantern'), darkLogo: logo('lantern-dark') },
] as const;
