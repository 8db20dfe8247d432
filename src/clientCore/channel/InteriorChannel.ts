import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { Channel } from './Channel';
import { ChannelConfig } from './ChannelConfig';
import { askText } from './services';
import { tellAge } from './tell';

/** Channel for developers on the internal network. They can enter any account and age, without a password. */
export class InteriorChannel extends Channel {
  start(onLogin: () => void): void {
    EventManager.once(globalEvent.SYN_ACCOUNT, this, (account, age) => {
      ChannelConfig.channelUserID = account;
      tellAge(Number(age));
      onLogin();
    });
  }

  loginServer(): Promise<string> {
    const { channelUserID, age } = ChannelConfig;
    return askText('/login/test', { account: String(channelUserID), age: String(age) });
  }

  async queryAge(): Promise<number> {
    return ChannelConfig.age;
  }
}
