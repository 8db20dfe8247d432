import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { LoadingManager } from '#clientCore/frame/LoadingManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { ageOfScope } from '#rules/realName';
import { LOGIN_EXPIRED } from '#rules/refusals';
import { Channel, type Product } from './Channel';
import { ChannelConfig } from './ChannelConfig';
import { reportPayment, setAge } from './channelReports';
import { requestJson, requestText } from './services';
import { showPaymentPage } from './showPaymentPage';

/** Channel for the publisher's own accounts in the web client. */
export class VelmoraChannel extends Channel {
  /** Session id at the account service. */
  private sid = '';
  private isLoggingIn = false;
  /** The reply of the game's login service, requested while the account service still checks the age. */
  private loginReply?: Promise<string>;

  /** Waits for the login form, unless the player comes from the publisher's website and is already logged in there. */
  async start(onLogin: () => void): Promise<void> {
    this.sid = removeSessionFromAddress();
    if (this.sid) await this.queryAge();
    if (ChannelConfig.channelUserID) onLogin();
    else EventManager.on(globalEvent.SYN_ACCOUNT, this, this.signIn, [onLogin]);
  }

  loginServer(): Promise<string> {
    const reply = this.loginReply ?? this.requestLogin();
    this.loginReply = undefined;
    return reply;
  }

  private requestLogin(): Promise<string> {
    return requestText('/login/velmora', { sid: this.sid });
  }

  async queryAge(): Promise<number> {
    const answer = await requestJson('/UserIdentity/check', { sid: this.sid }).catch(() => null);
    if (!answer?.data) return 0;
    ChannelConfig.channelUserID = answer.data.uid;
    return setAge(ageOfScope(answer.data.ageScope));
  }

  override async pay({ id }: Product): Promise<void> {
    const fields = { token: GlobalConfig.token, productID: String(id) };
    const answer = await requestJson('/order/web', fields).catch(() => null);
    if (answer?.result === LOGIN_EXPIRED) this.offerLogin(answer.err_desc!);
    reportPayment(answer?.data ? await showPaymentPage(answer.data.orderID) : 'failed', id, answer?.err_desc);
  }

  /** Logs in with an account and a password. If the service refuses them, the player can try again. */
  private async signIn(onLogin: () => void, account: number, password: string | number): Promise<void> {
    if (this.isLoggingIn) return;
    this.isLoggingIn = true;
    LoadingManager.showSmall();
    const fields = { account: String(account), passwd: String(password) };
    const answer = await requestJson('/UserIdentity/authenticate', fields).catch(() => null);
    void LoadingManager.hideSmall(true);
    this.isLoggingIn = false;
    if (!answer?.data) {
      alert.showFWords(answer?.err_desc ?? '网络开小差啦，请再试一次~');
      return;
    }
    EventManager.off(globalEvent.SYN_ACCOUNT, this, this.signIn);
    ChannelConfig.channelUserID = answer.data.uid;
    this.sid = answer.data.sid;
    this.loginReply = this.requestLogin();
    // `loginServer` handles a failure.
    this.loginReply.catch(() => {});
    await this.queryAge();
    onLogin();
  }
}

/** Reads the session id from the page's address and removes it there, so that others cannot see it. */
function removeSessionFromAddress(): string {
  const address = new URL(location.href);
  const sid = address.searchParams.get('sid') ?? '';
  address.searchParams.delete('sid');
  if (sid) history.replaceState(null, '', address);
  return sid;
}
