/** The red points of the mailbox. */
export const ATTACHMENT_WAITS = 4501;
export const MAIL_UNREAD = 4502;

export const MAIL_TYPE = { MAIL: 1, LETTER: 2 } as const;
