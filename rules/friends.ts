/** Value of `isFriend` for a player who has sent a friend request. */
export const APPLIES = 1;
/** Value of `isFriend` for a friend. */
export const IS_FRIEND = 2;

/** Answer that accepts a friend request. */
export const AGREE = 1;
/** Answer that refuses a friend request. */
export const REFUSE = 2;

/** Id of the red point for new friend requests. */
export const APPLICATIONS = 1101;
