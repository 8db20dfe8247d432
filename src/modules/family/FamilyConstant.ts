declare module '#core/event/EventManager' {
  interface GlobalEvents {
    UPDATE_POST: [uid: number, post: number];
    MEMBERS_CHANGED: [];
    MEMBERS_RENEWED: [];
    DONATE_COMPLETE: [];
    UPDATE_ORDER: [];
  }
}

export const FamilyConstant = {
  /** The names of the posts, by number. */
  POST: ['无职位', '族长', '副族长', '长老', '精英', '族员'],
  UPDATE_POST: 'UPDATE_POST',
  /** The list of members is out of date. */
  MEMBERS_CHANGED: 'MEMBERS_CHANGED',
  /** The list of members has been loaded again. */
  MEMBERS_RENEWED: 'MEMBERS_RENEWED',
  DONATE_COMPLETE: 'DONATE_COMPLETE',
  UPDATE_ORDER: 'UPDATE_ORDER',
} as const;
