import { createContext } from 'react';
import { Amount } from '@/kit/fields/Amount';
import { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import { PreviewSharedState } from './PreviewSharedState';

/** What the parts of a preview know together. Outside a preview it is empty. */
export const SharedContext = createContext(
  new PreviewSharedState(new MyselfContactInfo(), new ContactInfo(), new Amount(0)),
);

/** Hands a preview to all parts of its screen. */
export const SharedProvider = SharedContext.Provider;
