// This file is never run. It has wrong names, data, events and fields, each of which must be a type error.
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import type { BaseModule } from '#core/base/BaseModule';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { feature } from '#server/core/feature';
import { scenes } from './Scene';

declare const screen: BaseModule;

void ModuleManager.open('gallery.SeedModule', 2, { openWhenClose: 'gallery.MeadowModule', openData: 1 });
// @ts-expect-error a misspelt name
void ModuleManager.open('gallery.SeedsModule');
// @ts-expect-error a datum of the wrong kind
void ModuleManager.open('gallery.SeedModule', { spot: 2 });
// @ts-expect-error a datum that the screen does not take
void ModuleManager.open('worldMap.WorldMapModule', 2);
// @ts-expect-error a wrong datum for the next module
void ModuleManager.open('gallery.SeedModule', 2, { openWhenClose: 'gallery.MeadowModule', openData: '1' });
// @ts-expect-error the same, set by the screen
screen.openAfterClose('gallery.MeadowModule', '1');
// @ts-expect-error a misspelt namespace
ModuleManager.closeModuleByName('galery');

// @ts-expect-error a scene of a misspelt module
scenes({}, { seed: { open: 'gallery.SeedsModule' } });
// @ts-expect-error a scene whose datum does not fit the module that all have in common
scenes({ open: 'gallery.SeedModule' }, { seed: { datum: '2' } });
// @ts-expect-error or its own
scenes({ open: 'gallery.SeedModule' }, { map: { open: 'worldMap.WorldMapModule', datum: 2 } });

EventManager.event('ios_pay_failed', 'cancelled');
// @ts-expect-error a misspelt event
EventManager.event('LOGIN_SUCESS');
// @ts-expect-error the same, when it is heard
BC.addEvent(screen, EventManager, 'LOGIN_SUCESS', screen, () => {});
// @ts-expect-error an event without what it carries
EventManager.event('ios_pay_failed');
// @ts-expect-error a handler that expects something else
screen.onEvent('ios_pay_failed', (code: number) => code);

declare const purse: { id: number; coins: number };
new pb.Item({ id: 1, cnt: 2 });
// @ts-expect-error a record with a field that its message does not have
new pb.Item(purse);
// @ts-expect-error the same in a list
new pb.sc_get_mail_reward({ item: [{ ...new pb.Item(), ...purse }] });
// @ts-expect-error a misspelt field beside a right one
update(purse, { id: 2, coin: 3 });
feature({
  handlers: {
    get_mail_reward: () => ({ item: [] }),
    // @ts-expect-error the same in a reply
    get_flower_baby_interactive_time: () => ({ feedTime: 1, feedTimes: 2 }),
    // @ts-expect-error what hides the same on another path
    get_user_base_info: (_, { uid }) => (uid > 0 ? {} : purse),
  },
});
// @ts-expect-error a misspelt request
feature({ handlers: { read_mails: () => ({}) } });
