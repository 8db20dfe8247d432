/*
 * Shows the name, level and values of one player, and lets the player rename themselves on their
 * own profile. `init` must run before a listener fires, as `isOwn` and the handlers read `user`.
 * The `editable` flag of the name field holds the state of the renaming: one click unlocks the
 * field, the next click or Enter sends the name, and `reset` locks it again. A click elsewhere on
 * the stage gives up the edit and hides the panel about a value.
 */
import * as alert from '#clientCore/alert/alert';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { MapManager } from '#clientCore/map/MapManager';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { ignoreDoubleTap } from '#core/component/busy';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { askWithRetry } from '#core/net/lostReply';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { personTabUI } from '#ui/selfInfo/personTabUI';
import type { ValueRenderUI } from '#ui/selfInfo/ValueRenderUI';
import { ValuePanel } from './ValuePanel';
import { type Value, valuesOf } from './values';

const ACCEPTED = 0;

/** The player's name, and their progress in the game. */
export class PersonTab extends viewOf(personTabUI) {
  private user!: pb.UserBase;
  private readonly valuePanel = this.addChild(new ValuePanel());
  private readonly values = this.bindList(this.list, {
    render: showValue,
    // A value without `about` opens no panel.
    onTap: (value) => value.about && this.valuePanel.show(value, stage.pointer),
  });

  override init(user: pb.UserBase): void {
    this.user = user;
    const { lv, currExp, nextLvNeed, expPercent } = LocalInfo.parseLvInfoByExp(user.exp);
    this.txtNick.text = user.nick;
    this.txtId.text = user.userid;
    this.txtAchievimentNum.text = user.achievement;
    this.txtLv.text = lv;
    // `nextLvNeed` is what is still missing, so the sum is the size of the level: 30 gained and 70
    // missing show as 30/100.
    this.txtExp.text = `${currExp}/${currExp + nextLvNeed}`;
    // Moves the mask left by the missing share. At 0.25 and a width of 200, x is -150; at 1 it is
    // 0.
    this.imgProMask.x = (expPercent - 1) * this.imgPro.width;
    this.imgHead.skin = ItemsInfo.getItemIconUrl(user.headImage);
    this.imgFrame.skin = ItemsInfo.getItemIconUrl(user.headFrame);
    this.txtFamilyName.text = user.familyName || '还没有加入家族';
    this.txtServerInfo.text = `当前所在服务器：${GlobalConfig.serverShowName}`;
    this.values.array = valuesOf(user);
    const ownParts = [
      this.txtServerInfo,
      this.btnAchievement,
      this.btnHomeHot,
      this.imgChangeNick,
      this.imgChangeHead,
    ];
    for (const part of ownParts) part.visible = this.isOwn;
    this.btnVisit.visible = !this.isOwn;
  }

  override addEventListeners(): void {
    for (const part of [this.imgHead, this.imgChangeHead]) this.onClick(part, this.onOpenHead);
    this.onClick(this.btnAchievement, () => leaveFor('collection.CollectionModule'));
    this.onClick(this.btnVisit, this.onVisitClick);
    this.onClickOrEnter(this.imgChangeNick, this.txtNick, this.onChangeNick);
    BC.addEvent(this, stage, Events.CLICK, this, this.onStageClick);
  }

  private get isOwn(): boolean {
    return this.user.userid === LocalInfo.uid;
  }

  private onStageClick({ target }: SpriteEvent): void {
    // Taps on the list are left out, as the same click would otherwise hide the panel that `onTap`
    // opens.
    if (!target.isWithin(this.values)) this.valuePanel.visible = false;
    // The field and its button are left out, as a click there continues the edit or sends the
    // name.
    if (this.txtNick.editable && target !== this.txtNick && target !== this.imgChangeNick) this.reset();
  }

  private onOpenHead(): void {
    // The head is shown on every profile, but only the player's own can be changed.
    if (this.isOwn) leaveFor('chooseHead.ChooseHeadModule');
  }

  private onVisitClick(): void {
    ModuleManager.closeModuleByName('selfInfo');
    void MapManager.enterHome(this.user.userid);
  }

  // ---- a new name

  private onChangeNick(): Promise<void> | undefined {
    const { txtNick } = this;
    const nick = txtNick.text.trim();
    if (txtNick.editable && nick) {
      // Locked while the request runs, so that a click elsewhere does not make `onStageClick`
      // reset the text.
      txtNick.editable = false;
      // Runs after success and failure alike. `rename` has stored the new name by then if it was
      // accepted; otherwise the old one returns.
      return rename(nick).finally(() => this.reset());
    }
    // Reached with an unlocked but empty field, or with a locked one. Both cases end with the
    // field unlocked and focused.
    alert.showFWords(txtNick.editable ? '角色名不能为空哦^_^' : '输入想要修改的名字吧');
    // A second tap right after this one would find the field unlocked and send the unchanged name.
    ignoreDoubleTap();
    txtNick.editable = true;
    txtNick.focus = true;
    return undefined;
  }

  private reset(): void {
    this.txtNick.editable = false;
    this.txtNick.text = this.user.nick = LocalInfo.userInfo.nick;
  }
}

function leaveFor(name: 'chooseHead.ChooseHeadModule' | 'collection.CollectionModule'): void {
  ModuleManager.closeModuleByName('selfInfo');
  void ModuleManager.open(name);
}

async function rename(uname: string): Promise<void> {
  // Must be read before the nick is overwritten below. An unchanged name is still sent, but
  // success is then not announced.
  const isNew = uname !== LocalInfo.userInfo.nick;
  const { result } = await askWithRetry(new pb.cs_set_user_name({ uname }));
  if (result !== ACCEPTED) return alert.showFWords('修改昵称错误');
  // Both copies change before the event is fired, so that its listeners read the new name.
  LocalInfo.userInfo.nick = LocalInfo.srvUserInfo!.nick = uname;
  PeopleManager.getInstance().player.updateName(uname);
  if (isNew) alert.showFWords('改名成功！');
  EventManager.event(globalEvent.CHANGE_USER_NICK);
}

function showValue(cell: ViewOf<typeof ValueRenderUI>, value: Value): void {
  // A total of 0 gives a share of 0 instead of a division by zero. A share of 30/120 becomes an
  // arc of 90 degrees.
  const share = value.currLvTotalPoint > 0 ? value.currLvPoint / value.currLvTotalPoint : 0;
  cell.imgIcon.skin = `selfInfo/icon_${value.type}.png`;
  cell.imgBar.skin = `selfInfo/ring_${value.type}.png`;
  cell.imgBar.visible = share > 0;
  cell.pie.endAngle = cell.pie.startAngle + 360 * share;
  cell.txtTitle.text = value.title;
  cell.txtPoint.text = value.point;
  cell.txtLv.text = `Lv${value.lv}`;
}
