import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { Channel } from './Channel';
import { ChannelConfig } from './ChannelConfig';
import { setAge } from './channelReports';
import { requestText } from './services';

/** Channel for developers on the internal network. They can enter any account and age, without a password. */
export class InteriorChannel extends Channel {
  start(onLogin: () => void): void {
    EventManager.once(globalEvent.SYN_ACCOUNT, this, (account, age) => {
      ChannelConfig.channelUserID = account;
      setAge(Number(age));
      onLogin();
    });
  }

  loginServer(): Promise<string> {
    const { channelUserID, age } = ChannelConfig;
    return requestText('/login/test', { account: String(channelUserID), age: String(age) });
  }

  async queryAge(): Promise<number> {
    return ChannelConfig.age;
  }
}
