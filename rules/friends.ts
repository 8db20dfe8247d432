/** Values of `isFriend`: has sent a friend request, or is a friend. */
export const APPLIES = 1;
export const IS_FRIEND = 2;

/** The answers to an application. */
export const AGREE = 1;
export const REFUSE = 2;

/** The red point of applications. */
export const APPLICATIONS = 1101;
