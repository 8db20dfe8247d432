import { BoneMgr } from '#clientCore/bone/BoneMgr';
import type { BaseModule } from '#core/base/BaseModule';
import { onCleanup } from '#core/base/lifetime';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';

type HowTo = BaseModule & { boxShow: Sprite; btnStart: Sprite };

/**
 * Shows in a repeated animation how a game is played. The start button appears after the first run, or at once if the
 * file is missing.
 */
export function demonstrate(dialog: HowTo, path: string): void {
  const play = (isLoop: boolean) => {
    const bone = BoneMgr.ins.play(path, 0, isLoop, dialog.boxShow);
    onCleanup(dialog, path, () => bone.dispose());
    return bone;
  };
  play(false).once(Events.COMPLETE, dialog, () => {
    play(true);
    dialog.btnStart.visible = true;
  });
}
