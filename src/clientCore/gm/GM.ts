import * as alert from '#clientCore/alert/alert';
import { ChannelConfig } from '#clientCore/channel/ChannelConfig';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { SceneManager } from '#clientCore/scene/SceneManager';
import { GameConfig } from '#core/base/GameConfig';
import * as net from '#core/net/net';
import { LoadScript } from '#core/res/LoadScript';
import { getSkillEffect } from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { GMUI } from '#ui/gm/GMUI';
import { rewardInfoOf } from './rewardInfoOf';

/** What the panel uses of the battle's script. */
interface AnimationFactory {
  playEffect(path: string, onLabel: () => void, label: string): Sprite;
  getBoneEffect(path: string): Sprite;
}

/** The developers' panel: mails with rewards, battle effects, a made-up person, and the player's age. */
export class GM extends viewOf(GMUI) {
  /** The user id of the next made-up person. */
  private static $ID = 0;
  /** There is one, so that it keeps what was typed. */
  private static panel?: GM;

  static show(): void {
    GM.panel ??= new GM();
    if (!GM.panel.displayed) void DialogMgr.ins.open(GM.panel);
  }

  hide(): void {
    DialogMgr.ins.close(this);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.hide);
    // Before the player has signed in there is no sender, no battle table and no map.
    if (!GameConfig.enterGame) return;
    this.onClick(this.btnSend, this.sendMail);
    this.onClick(this.btnSkill, () => void this.playSkill());
    this.onClick(this.btnEffect, () => void this.playEffect());
    this.onClick(this.btnPerson, this.addMapPerson);
    this.onClick(this.btnAge, this.setAge);
  }

  private sendMail(): void {
    const [uid, type, title, content, reward] = [
      this.txtUid,
      this.txtType,
      this.txtTitle,
      this.txtValue,
      this.txtReward,
    ].map(({ text }) => text);
    if (!uid || !type || !title || !content) return;
    const rewardInfo = reward ? rewardInfoOf(reward) : undefined;
    if (reward && !rewardInfo) {
      alert.showFWords('奖励格式为：id/num;id/num');
      return;
    }
    const numbers = {
      recvid: Number.parseInt(uid, 10),
      send: LocalInfo.uid,
      type: Number.parseInt(type, 10),
    };
    net.send(new pb.cs_send_mail({ ...numbers, title, content, rewardInfo }));
  }

  private async playSkill(): Promise<void> {
    const id = Number(this.txtSkill.text);
    const factory = await animationFactory();
    const skill = xls.get('SkillBase').get(id);
    if (!skill) {
      alert.showFWords(`不存在技能ID为：${id}`);
      return;
    }
    const play = (effect: string, label: string) =>
      new Promise<void>((reached) => {
        // Most skills have no cast.
        if (effect) centre(factory.playEffect(getSkillEffect(effect), reached, label));
        else reached();
      }).then(() => alert.showFWords(label));
    await play(skill.castEffect, 'complete');
    await play(skill.effectIdx, 'hit');
  }

  private async playEffect(): Promise<void> {
    const effect = this.txtEffect.text;
    if (effect) centre((await animationFactory()).getBoneEffect(getSkillEffect(effect)));
  }

  private addMapPerson(): void {
    const people = PeopleManager.getInstance();
    const { x, y } = people.player;
    const look = { curClothes: [...LocalInfo.wearingClothIdArr], nick: '啦啦啦', sex: LocalInfo.sex };
    people.addPersonNow(new pb.UserBase({ userid: GM.$ID++, ...look, x, y }));
  }

  private setAge(): void {
    const age = Number.parseInt(this.txtAge.text, 10);
    if (!Number.isNaN(age)) LocalInfo.age = ChannelConfig.age = age;
  }
}

/** Loads the battle's tables too. */
async function animationFactory(): Promise<AnimationFactory> {
  await SceneManager.ins.register();
  return (await LoadScript('scene')).AnimationFactory as AnimationFactory;
}

/** Above every layer. */
function centre(effect: Sprite): void {
  stage.addChild(effect).pos(stage.width / 2, stage.height / 2);
}
