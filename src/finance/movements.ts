import { type PFMDetailItem, type PFMStatementRequest, Services } from '@/services';
import { names } from '@/model/Enumerations';
import { Loads } from '@/model/Loads';

/** The person's own account of a movement: its number is that of a card, an IBAN or a deposit. */
export const SourcePfmType = names('PAN', 'IBAN', 'DEPOSIT');

export interface Movement extends PFMDetailItem {
  /** The server gives movements no id, so this is its place in the answer. */
  key: number;
}

/** The movements of a month, loaded by the id of their category. */
export const createMovements = (month: PFMStatementRequest) =>
  new Loads(async (categoryId: number): Promise<Movement[]> => {
    const { categoryDetails } = await Services.pfm.detail({ categoryId: String(categoryId), ...month });
    if (!categoryDetails) throw new Error('An answer without movements');
    return categoryDetails.map((item, key) => ({ ...item, key }));
  });
