export const groupExpenses = {
  /** What the screen of a group's title, icon and members is opened for. */
  sorvanik: { newGroupAction: 'NEW_GROUP', editGroupAction: 'EDIT_GROUP' },
} as const;
