/*
 * Turns an action and a role's favour level into the name of a sound, plays it, and announces its
 * text. `voiceName` picks the name, and `playSound` stops the former sound, starts the new one and
 * sends `VOICE_SHOW_TALK`. The one shared instance holds the current channel.
 */
import { RoleManager } from '#clientCore/data/RoleManager';
import { EventManager } from '#core/event/EventManager';
import { SoundManager } from '#core/sound/SoundManager';
import * as xls from '#core/xls/xls';
import type { SoundChannel } from '#engine/sound';
import { VOICE_SHOW_TALK } from './events';

type Action = 'changeRole' | 'clickRole' | 'gift' | 'favorLvUp';

/** The voice lines for reaching a favour level, from level 1 on. */
const LEVEL_LINES = [
  '',
  'friendly1',
  'friendly1',
  'friendly1',
  'story1',
  'friendly2',
  'friendly2',
  'story2',
  'friendly3',
  'story3',
];
/** The hours of the day at which the roles' greeting changes. */
const GREETING_HOURS = [5, 11, 14];
const GIFT_GAINS = [15, 36];
const CHAT_LEVELS = [5, 8];

/**
 * Counts the steps that the value has reached; a value equal to a step counts.
 */
const reached = (steps: number[], value: number) => steps.filter((step) => value >= step).length;

function voiceName(action: Action, level: number, gain: number): string {
  switch (action) {
    case 'changeRole':
      // At 12 o'clock two hours are reached, which gives 'greeting2'. Before 5 none is, and the 0
      // becomes 3, so the night shares the last greeting.
      return `greeting${reached(GREETING_HOURS, new Date().getHours()) || GREETING_HOURS.length}`;
    case 'gift':
      // A gain of 14 gives 'gift1', 15 gives 'gift2' and 36 gives 'gift3'.
      return `gift${1 + reached(GIFT_GAINS, gain)}`;
    case 'favorLvUp':
      // The level is held within the list: 0 counts as level 1, and levels above 10 use the last
      // line.
      return LEVEL_LINES[Math.min(Math.max(level, 1), LEVEL_LINES.length) - 1];
    case 'clickRole':
      // Each step opens another pair to draw from: level 6 has reached one step, so the result is
      // 'chat3' or 'chat4'.
      return `chat${2 * reached(CHAT_LEVELS, level) + (Math.random() < 0.5 ? 1 : 2)}`;
  }
}

/** Plays the roles' voice lines, one at a time. */
export class RoleChainVoice {
  static readonly instance = new RoleChainVoice();
  private channel?: SoundChannel;

  playSound(roleId: number, action: Action, gain = 0): void {
    const role = RoleManager.instance.getRoleById(roleId);
    if (!role) return;
    const name = voiceName(action, role.faverLv, gain);
    this.destory();
    this.channel = SoundManager.instance.playSound(`res/sound/role/${roleId}/${name}.ogg`);
    const line = xls
      .get('characterVoice')
      .getValues()
      .find(({ characterId, oggId }) => characterId === roleId && oggId === name);
    // The event is sent even if no row matches. The empty text then clears the words of the former
    // line.
    EventManager.event(VOICE_SHOW_TALK, line?.voiceText ?? '');
  }

  /**
   * Stops the sound but leaves the object usable, and does nothing if no line has been played yet.
   */
  destory(): void {
    this.channel?.stop();
  }
}
