/** The views of the friend screen. Each view has other buttons in its rows. */
export const ViewType = {
  FRIEND_DELETE: 0,
  FRIEND_LIST: 1,
  FRIEND_FIND: 2,
  FRIEND_APPLY: 3,
  FRIEND_BLACK_LIST: 4,
} as const;
