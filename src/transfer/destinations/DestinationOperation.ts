import type { ContactInfo } from '@/model/Contacts';

/** What can be done with the saved destinations. */
export const DestinationOperation = { Add: 'add', Delete: 'delete', Edit: 'edit' } as const;
export type DestinationOperation = (typeof DestinationOperation)[keyof typeof DestinationOperation];

/** Called after each attempt to change a saved destination, also a failed one. */
export type SavedChange = (item: ContactInfo, operation: DestinationOperation) => void;
