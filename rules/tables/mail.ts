declare module '../tables' {
  interface GlobalRow {
    /** Maximum number of mails that a player keeps. The oldest ones are deleted. */
    mailMaxNum: number;
    /** Number of days after which a mail is deleted. */
    mailSaveDay: number;
  }
}

export {};
