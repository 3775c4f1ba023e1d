export const groupExpenses = {
  sorvanik: { newGroupAction: 'NEW_GROUP', editGroupAction: 'EDIT_GROUP' },
} as const;
