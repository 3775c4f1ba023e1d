import { textRules } from './data';

/** What the fields for the title of a group and of an expense have in common. */
export const titleField = ({ title, setTitle }: { title: string; setTitle: (title: string) => void }) => ({
  ...textRules(),
  value: title,
  onChangeText: setTitle,
});
