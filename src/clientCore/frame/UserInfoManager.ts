import { UserInfo } from '#clientCore/data/UserInfo';

/** Holds a player's record of its own. */
export class UserInfoManager {
  private static _instance?: UserInfoManager;
  readonly userInfo = new UserInfo();

  static getInstance(): UserInfoManager {
    UserInfoManager._instance ??= new UserInfoManager();
    return UserInfoManager._instance;
  }
}
