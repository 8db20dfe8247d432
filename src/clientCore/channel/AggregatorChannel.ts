/*
 * Connects the game with the shop's login, real-name check and payment in the phone app. Calls go
 * out through `NativeMgr`, and the answers come back in callbacks that turn the app's codes into
 * the game's own terms. `start` only stores the handler, so it must run before `login`. A
 * successful login keeps the user, fills `ChannelConfig` and runs the handler; only then can
 * `loginServer` send the user's token to the game's login service.
 */
import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import type { OrderEnd } from '#proto/services';
import { GROWN_UP } from '#rules/realName';
import { Channel, Milestone, type Product } from './Channel';
import { ChannelConfig } from './ChannelConfig';
import { reportPayment, setAge } from './channelReports';
import { type ChannelUser, NativeMgr } from './NativeMgr';
import { ServerManager } from './ServerManager';
import { addressOf, requestText } from './services';

/** Result codes of a payment in the app. Any other code means that the payment has failed. */
const PAYMENT_RESULTS: Record<number, OrderEnd> = { 10: 'paid', 33: 'cancelled' };
/**
 * Milliseconds to wait for the app's answer about the age.
 */
const AGE_TIMEOUT = 30000;

/**
 * Channel for app shops that have their own login and payment. The aggregator is a service between the game and all
 * these shops.
 */
export class AggregatorChannel extends Channel {
  /**
   * Set by a successful login, and required by `loginServer`.
   */
  private user?: ChannelUser;
  private onLogin = () => {};

  start(onLogin: () => void): void {
    this.onLogin = onLogin;
    // The app calls these by name on `window`. Reloading drops all state of the old account.
    Object.assign(window, { onLogout: alert.reloadPage, onSwitchAccount: alert.reloadPage });
  }

  override login(): void {
    NativeMgr.instance.login((answer) => {
      // After a failure, `onLogin` does not run and `ChannelConfig` stays as it was.
      if ('errorCode' in answer) {
        alert.showFWords('登录没有成功，请再试一次~');
        return;
      }
      this.user = answer;
      ChannelConfig.channelUserID = answer.userID;
      ChannelConfig.subChannelId = NativeMgr.instance.getLogicChannel();
      ChannelConfig.aggregatorChannel = true;
      // Not awaited, so the login goes on while the app looks up the age.
      if (!ChannelConfig.age) void this.queryAge();
      this.onLogin();
    });
  }

  /** Logs the player out in the app. The app then calls `onLogout`, which reloads the page. */
  override logout(): void {
    NativeMgr.instance.logout();
  }

  loginServer(): Promise<string> {
    const { userID, token, channelID } = this.user!;
    const subChannelID = String(ChannelConfig.subChannelId);
    return requestText('/login/aggregator/', {
      userID: String(userID),
      token,
      channelID: String(channelID),
      subChannelID,
    });
  }

  queryAge(): Promise<number> {
    return new Promise((resolve) => {
      // Without this, the promise would stay pending if the app never answered. A later answer no
      // longer changes the result, but still reaches `setAge`.
      const timeout = setTimeout(() => {
        alert.showFWords('查询实名信息失败~');
        resolve(0);
      }, AGE_TIMEOUT);
      NativeMgr.instance.queryAntiAddiction(({ status, age }) => {
        clearTimeout(timeout);
        // `status` 0: the shop has no real-name check, and its players count as adults. 1: `age` is known. 2: the
        // player is not verified.
        const known = [GROWN_UP, Number.parseInt(String(age), 10), 0][Number(status)];
        // Status 1 with age "17" gives 17. An unreadable age gives NaN and an unlisted status
        // gives undefined; both become 0, which means unknown.
        resolve(setAge(known || 0));
      });
    });
  }

  override pay({ id, name, cost }: Product): void {
    const { serverId, serverName } = GlobalConfig;
    const { uid, userInfo, userLv, vipLv } = LocalInfo;
    const { phoneOS } = NativeMgr.instance;
    const order = {
      productId: id,
      productName: name,
      productDesc: name,
      price: cost,
      currentCoin: spiritBeans(),
      serverId,
      serverName,
      roleId: uid,
      roleName: userInfo.nick,
      roleLevel: userLv,
      vipLev: vipLv,
      payNotifyUrl: new URL(addressOf('/order/paid'), location.href).href,
      extension: JSON.stringify({ phoneOS, productName: name, subChannelID: ChannelConfig.subChannelId }),
    };
    // The code may be a number or a text: "10" gives `paid`, while a missing code becomes NaN,
    // matches no entry and gives `failed`.
    NativeMgr.instance.pay(order, ({ code }) => {
      reportPayment(PAYMENT_RESULTS[Number.parseInt(String(code), 10)] ?? 'failed', id);
    });
  }

  override report(kind: number): void {
    const { uid, userInfo, createRoleTime, userLv, vipLv } = LocalInfo;
    // A new role is reported with fixed starting values. `SERVER` (1) sends no role data at all,
    // `ROLE` (2) sends level 1 and no money, and later milestones send the current values.
    const isNew = kind <= Milestone.ROLE;
    NativeMgr.instance.report({
      dataType: kind,
      serverID: GlobalConfig.serverId,
      serverName: GlobalConfig.serverName,
      roleID: uid,
      roleLevelUpTime: ServerManager.curServerTime,
      ...(kind >= Milestone.ROLE && {
        roleName: userInfo.nick,
        roleCreateTime: createRoleTime,
        roleLevel: isNew ? 1 : userLv,
        moneyNum: isNew ? 0 : spiritBeans(),
        vipLevel: isNew ? 0 : vipLv,
      }),
    });
  }

  override exit(): void {
    // Must come first, because the app may close on `exit`.
    this.report(Milestone.END);
    NativeMgr.instance.exit();
  }
}

function spiritBeans(): number {
  return ItemsInfo.getItemNum(MoneyManager.SPIRIT_BEAN_MONEY_ID);
}
