/** First and last name in one text, whichever of them is known. */
export const fullName = ({ firstname, lastname }: { firstname?: string; lastname?: string }) =>
  [firstname, lastname].filter(Boolean).join(' ');
