/*
 * Turns one buff record from the server into what the player sees and into changes of the
 * fighter's values. `BuffList` creates a buff, calls `start` once, and then calls `follow` to
 * place the effect and the icon, since neither gets a position here. A newer record for the same
 * buff id leads to a new object, which inherits only `maxLayer`. The icon and the effect live on
 * shared layers, so `dispose` has to remove both.
 */
import { getBuffIcon, getSkillEffect } from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import type * as xls from '#core/xls/xls';
import type { pb } from '#pb';
import { BuffType, EffectType } from '#rules/scene';
import { BuffIconUI } from '#ui/fight/BuffIconUI';
import { AnimationFactory } from '../animation/AnimationFactory';
import type { BoneRender } from '../animation/BoneRender';
import { BattleManager } from '../battle/BattleManager';
import { FontManager } from '../font/FontManager';
import { WORD } from '../font/FontTex';
import { layers } from '../map/layers';
import type { BoneFighter } from '../unit/BoneFighter';

const BuffIcon = viewOf(BuffIconUI);

/** A buff with this many layers or more has no icon. */
const HIDDEN_FROM = 30;
/**
 * The words that `showWord` leaves out. 0 stands for no word, and the words for anger appear together with their
 * numbers.
 */
const UNSAID_WORDS: number[] = [0, WORD.ANGER_UP, WORD.ANGER_DOWN];

/** One buff on one fighter. */
export class Buff {
  icon?: InstanceType<typeof BuffIcon>;
  private effect?: BoneRender;

  constructor(
    private readonly binder: BoneFighter,
    private readonly msg: pb.cur_buff,
    private readonly config: xls.Row<'BuffBase'>,
    /** The number of layers when the fighter first got the buff. */
    readonly maxLayer: number,
  ) {}

  /** Shows the buff, and applies its current effects. */
  start(): void {
    if (this.msg.death === 1) this.binder.dieSign = true;
    this.showIcon();
    this.showEffect();
    this.showWord();
    for (const change of this.msg.buffType) this.showHurt(change);
    // This comes after the changes on purpose: a change of the maximum sets hp to `curBlood`, and
    // a deadly buff must still end at 0.
    if (this.msg.death === 1) this.binder.hp = 0;
  }

  follow(): void {
    // The effect may already be disposed while the buff itself goes on, so it is checked before
    // each move.
    if (this.effect && !this.effect.disposed) this.effect.pos(this.binder.x, this.binder.y);
  }

  dispose(): void {
    this.icon?.dispose();
    this.effect?.dispose();
  }

  private showIcon(): void {
    const { layer } = this.msg;
    // Without an icon the buff takes no slot, and `BuffList.follow` closes the gap in the row.
    if (!this.config.buffIcon || layer >= HIDDEN_FROM) return;
    this.icon = layers.buffLayer.addChild(new BuffIcon());
    this.icon.ico.skin = getBuffIcon(this.config.buffIcon);
    if (layer > 1) this.icon.txtLayer.text = layer;
  }

  private showEffect(): void {
    const { effectId, effectContinued } = this.config;
    if (!effectId) return;
    this.effect = AnimationFactory.getBoneEffect(getSkillEffect(effectId), effectContinued === 1);
    layers.upEffect.addChild(this.effect);
  }

  private showWord(): void {
    const { v1: word, v2: always } = this.config.battleWord;
    // For example, if the buff first came with 2 layers, a record with 1 or 2 layers shows the
    // word, and one with 3 stays silent unless `always` is 1.
    const isNews = always === 1 || this.msg.layer <= this.maxLayer;
    if (isNews && !UNSAID_WORDS.includes(word)) FontManager.showWord(word, this.binder);
  }

  private showHurt({ type, num }: pb.buff_type): void {
    const { binder } = this;
    switch (type) {
      case BuffType.DAMAGE:
        if (num) BattleManager.changeHp(EffectType.DAMAGE, binder, num);
        break;
      case BuffType.CURE:
        if (num) BattleManager.changeHp(EffectType.CURE, binder, num);
        break;
      case BuffType.SHIELD:
        // The shield is replaced by the number, whereas anger below is raised or lowered by it.
        binder.shield = num;
        break;
      case BuffType.ADD_ANGER:
        FontManager.showWord(WORD.ANGER_UP, binder, `+${num}`);
        binder.anger += num;
        break;
      case BuffType.MINUS_ANGER:
        FontManager.showWord(WORD.ANGER_DOWN, binder, `-${num}`);
        binder.anger -= num;
        break;
      case BuffType.MAX_HP_CHANGE:
        binder.maxHp = num;
        binder.hp = this.msg.curBlood;
    }
  }
}
