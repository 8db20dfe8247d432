// Never run. The type check fails here when a wrong name, datum or event gets through.
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import type { BaseModule } from '#core/base/BaseModule';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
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
