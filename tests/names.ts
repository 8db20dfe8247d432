// Never run. The type check fails here when a wrong name, datum or event gets through.
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import type { Announced } from '#core/base/announced';
import type { BaseModule } from '#core/base/BaseModule';
import type { Built } from '#core/base/moduleNames';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';

declare const screen: BaseModule;
declare const builtButStillAnnounced: Extract<Announced, Built>;
builtButStillAnnounced satisfies never;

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

EventManager.event('ios_pay_failed', 'cancelled');
// @ts-expect-error a misspelt event
EventManager.event('LOGIN_SUCESS');
// @ts-expect-error the same, when it is heard
BC.addEvent(screen, EventManager, 'LOGIN_SUCESS', screen, () => {});
// @ts-expect-error an event without what it carries
EventManager.event('ios_pay_failed');
// @ts-expect-error a handler that expects something else
screen.onEvent('ios_pay_failed', (code: number) => code);
