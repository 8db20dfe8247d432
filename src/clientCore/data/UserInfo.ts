/** The player's own record. */
export class UserInfo {
  uid = 0;
  nick = '';
  constellation = 0;
  exp = 0;
  userLv = 0;
  /** How many materials the warehouse holds. */
  pkgSize = 0;
}
