/** Id of the red point for mails whose items are not claimed yet. */
export const ATTACHMENT_WAITS = 4501;
/** Id of the red point for unread mails. */
export const MAIL_UNREAD = 4502;

export const MAIL_TYPE = { MAIL: 1, LETTER: 2 } as const;
