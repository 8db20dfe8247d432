/*
 * Draws one row of the friend screen, from either a friend or a bare profile. The profile part is
 * drawn for both kinds, the online state and the gift only for a friend, and the view type then
 * picks the one box of buttons to show. The row also keeps its gift state, which the screen reads
 * when the gift button is tapped.
 */
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { TimeUtil } from '#core/util/TimeUtil';
import { viewOf } from '#core/view/viewOf';
import { pb } from '#pb';
import { FEMALE, MALE } from '#rules/sex';
import { FriendItemUI } from '#ui/friends/FriendItemUI';

/** The state of the daily gift: given, ready to claim, or ready to give. */
export const Gift = { GIVEN: 0, CLAIM: 1, GIVE: 2 } as const;
/**
 * Indexed by the values of Gift, so the order of both must agree.
 */
const GIFT_SKINS = ['icon_yizengsong', 'icon_linqutili', 'icon_zengsongtili'];

const [ONLINE, OFFLINE] = ['#3dd64c', '#ff0416'];

/** A friend, or the profile of any other player, such as an applicant. */
export type Row = pb.friend_t | pb.UserBase;

/**
 * A friend must carry its profile here, as uidOf reads the id from the result without a check.
 */
export const userOf = (row: Row): pb.UserBase => (row instanceof pb.friend_t ? row.userBaseInfo! : row);
export const uidOf = (row: Row): number => userOf(row).userid;

export class FriendItem extends viewOf(FriendItemUI) {
  gift: number = Gift.GIVEN;

  setInfo(row: Row, viewType: number): void {
    this.showUser(userOf(row));
    if (row instanceof pb.friend_t) this.showFriend(row);
    else {
      // The same cell may have shown an offline friend before, so the grey head and the points are
      // reset.
      this.imgHead.gray = false;
      this.txtFriendShip.text = 0;
    }
    // Ordered like ViewType: view 2, FRIEND_FIND, shows boxAdd.
    const boxes = [this.boxDelete, this.boxList, this.boxAdd, this.boxApply, this.boxBlackList];
    for (const [index, box] of boxes.entries()) box.visible = index === viewType;
  }

  private showUser(user: pb.UserBase): void {
    const { headImage, nick, sex, exp, vipExp, familyName, love, wisdom, beauty } = user;
    this.imgHead.skin = ItemsInfo.getItemIconUrl(headImage);
    this.vipBg.visible = this.vipLevel.visible = vipExp > 0;
    this.vipLevel.value = LocalInfo.parseVipInfoByExp(vipExp).lv;
    this.imgWoman.visible = sex === FEMALE;
    this.imgMan.visible = sex === MALE;
    this.txName.text = nick;
    this.txFamily.text = familyName || '无';
    this.txLev.text = `Lv:${LocalInfo.parseLvInfoByExp(exp).lv}`;
    this.txtLoveNum.text = `${GlobalConfig.lovePointInfo(love).lv}(级)`;
    this.txtWisdomNum.text = `${GlobalConfig.wisdomPointInfo(wisdom).lv}(级)`;
    this.txtBeautyNum.text = `${GlobalConfig.beatuyPointInfo(beauty).lv}(级)`;
  }

  private showFriend({ isOnline, friendShip, isGift, giveTime }: pb.friend_t): void {
    this.imgHead.gray = isOnline === 0;
    this.txtFriendShip.text = friendShip;
    this.txLine.text = isOnline ? '在线' : '离线';
    this.txLine.color = isOnline ? ONLINE : OFFLINE;
    // A gift to claim comes first, even if the player has already given one today. Once there is
    // none to claim, the day of giveTime decides between GIVEN and GIVE.
    this.gift = isGift ? Gift.CLAIM : TimeUtil.isToday(giveTime) ? Gift.GIVEN : Gift.GIVE;
    this.btnGive.skin = `friends/${GIFT_SKINS[this.gift]}.png`;
  }
}
