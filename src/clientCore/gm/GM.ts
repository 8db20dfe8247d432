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

/** Functions of the battle script that this panel uses. */
interface AnimationFactory {
  playEffect(path: string, onLabel: () => void, label: string): Sprite;
  getBoneEffect(path: string): Sprite;
}

/**
 * Panel for developers. It sends mails with rewards, plays battle effects, adds a fake player and sets the player's
 * age.
 */
export class GM extends viewOf(GMUI) {
  /** User id of the next fake player. */
  private static $ID = 0;
  /** Created once, so that its text fields keep their content. */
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
    // The other buttons need a player, the battle tables and a map, which exist only after the login.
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
        // Most skills have no cast effect.
        if (effect) showInCentre(factory.playEffect(getSkillEffect(effect), reached, label));
        else reached();
      }).then(() => alert.showFWords(label));
    await play(skill.castEffect, 'complete');
    await play(skill.effectIdx, 'hit');
  }

  private async playEffect(): Promise<void> {
    const effect = this.txtEffect.text;
    if (effect) showInCentre((await animationFactory()).getBoneEffect(getSkillEffect(effect)));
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

/** Loads the battle script and its tables. */
async function animationFactory(): Promise<AnimationFactory> {
  await SceneManager.ins.register();
  return (await LoadScript('scene')).AnimationFactory as AnimationFactory;
}

/** Shows an effect in the middle of the stage, above all layers. */
function showInCentre(effect: Sprite): void {
  stage.addChild(effect).pos(stage.width / 2, stage.height / 2);
}
