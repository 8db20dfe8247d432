/** Basic data of the player who uses this client. */
export class UserInfo {
  uid = 0;
  nick = '';
  constellation = 0;
  exp = 0;
  userLv = 0;
  /** Number of items that fit into the warehouse. */
  pkgSize = 0;
}
