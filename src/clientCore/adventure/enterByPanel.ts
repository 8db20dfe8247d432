import { ModuleManager } from '#clientCore/frame/ModuleManager';
import type { BaseModule } from '#core/base/BaseModule';
import { BC } from '#core/event/BC';
import { Events } from '#engine/Events';
import type { StageInfo } from './StageInfo';

/** Opens the info panel of a battle over `screen`. Calls `start` when the player presses the start button there. */
export async function enterByPanel(
  screen: BaseModule,
  stage: StageInfo,
  start: () => unknown,
): Promise<void> {
  const panel = await screen.wait(ModuleManager.open('fightInfo.FightInfoModule', stage));
  BC.addEvent(screen, panel, Events.ENTER, screen, start);
}
