import * as alert from '#clientCore/alert/alert';
import { showItems } from '#clientCore/alert/itemViews';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { bySex } from '#clientCore/data/rewardsOf';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { globalEvent } from '#core/event/globalEvent';
import { serverTime } from '#core/net/serverClock';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { timer } from '#engine/timer';
import { dayOf } from '#rules/day';
import { COOKIE, nextCard, PetCard, PetOccasion } from '#rules/flowerPet';
import { FlowerPetModuleUI } from '#ui/flowerPet/FlowerPetModuleUI';
import type { ProgressBarUI } from '#ui/flowerPet/panel/ProgressBarUI';
import { FlowerPetSCommand, showGifts } from './FlowerPetSCommand';
import { PetFigure } from './PetFigure';
import { chestOf, isSuitPromoted, isYearCardPromoted, showOffer } from './showOffer';

/** An action with a waiting time: feeding or touching the pet. */
interface Care {
  /** The `type` in the request. */
  type: number;
  clip: 'feed' | 'touch';
  tooSoon: string;
  button: ViewOf<typeof ProgressBarUI>;
  /** The time when the player last did this, in seconds. */
  lastTime: number;
}

const { FEED, TOUCH, GIVE_COOKIE } = PetOccasion;
const TALK_TIME = 3000;
const LINES = [
  '欢迎回家哦，美丽的Lumeria~',
  '等我长大了，就可以送你更好的礼物啦！',
  '我也想跟你一起去看看外面的世界呢~',
  '如果升级到更高级的Mossel，就可以帮朋友们照顾花园了哦~',
];

const EXP_BAR = 362;
const CHEST_CELL = 152;
const CHEST_MARGINS = 12;
/** The panel of the next card counts as shown while its y is smaller than this. */
const PANEL_LINE = 500;
const TOP_ANGLE = -90;

/**
 * The screen for looking after the pet and buying its cards. With "show" it opens on the year card, if that is
 * promoted.
 */
export class FlowerPetModule extends viewOf(FlowerPetModuleUI) {
  private readonly command = FlowerPetSCommand.ins;
  private readonly pet = new PetFigure(this.petView.petSp, showGifts);
  private readonly nextPet = new PetFigure(this.privilegeView.petSp);
  private readonly feeding: Care = {
    type: FEED,
    clip: 'feed',
    tooSoon: '喂食CD中~',
    button: this.feedView,
    lastTime: 0,
  };
  private readonly touching: Care = {
    type: TOUCH,
    clip: 'touch',
    tooSoon: '抚摸CD中~',
    button: this.touchView,
    lastTime: 0,
  };
  /** The pet's level when it was last drawn. With another level, the pet has a new form. */
  private level = 0;
  /** The pet's card when it was last drawn. With another card, the pet has a new form. */
  private card = 0;

  override init(datum?: 'show'): void {
    this.ani1.gotoAndStop(datum === 'show' && isYearCardPromoted() ? this.ani1.frameCount - 1 : 0);
    this.feedView.ico.skin = 'flowerPet/feed.png';
    // The picture is named after the figure at the back; the player's own figure is in front.
    this.petView.imgSuit.skin = `unpack/flowerPet/${bySex('male', 'female')}.png`;
    const { petType, freeExp } = FlowerPetInfo;
    this.addPreLoad(BoneMgr.ins.preload(pathConfig.getPetAnimate(petType, FlowerPetInfo.getLv(freeExp))));
    this.addPreLoad(this.loadState());
  }

  override addEventListeners(): void {
    this.onClick(this.btnBack, this.destroy);
    this.onClick(this.feedView, () => this.care(this.feeding));
    this.onClick(this.touchView, () => this.care(this.touching));
    this.onClick(this.btnCookie, () => void this.giveCookie());
    this.onClick(this.btnBox, this.openChest);
    this.onClick(this.btnFollow, this.changeFollowing);
    this.onClick(this.petView.imgBG, this.talk);
    this.onClick(this.btnShow, this.slidePanel);
    this.onDeliberateClick(this.privilegeView.btnBuy, () => this.command.buyNextCard());
    this.ani1.on(Events.COMPLETE, this, this.showPromotion);
    this.onEvent(globalEvent.ITEM_BAG_CHANGE, this.showCookies);
    this.onEvent(globalEvent.FLOWER_PET_CHANGE, this.onExperience);
    this.onEvent(globalEvent.FLOWER_PET_VIP_CHANGE_NOTICE, this.onCard);
    this.onStale(() => this.wait(this.loadState()).then(() => this.showPet()));
  }

  override initOver(): void {
    this.btnShow.visible = GlobalConfig.isPayFunctionOpen;
    this.petView.boxTalk.visible = false;
    this.showPet();
    this.showCookies();
    this.showFollowing();
    this.everySecond(this.showWaits);
  }

  protected override closeOver(): void {
    this.pet.dispose();
    this.nextPet.dispose();
  }

  private async loadState(): Promise<void> {
    const [times, hasChest] = await Promise.all([this.command.getInteractiveTime(), this.command.hasChest()]);
    this.feeding.lastTime = times.feedTime;
    this.touching.lastTime = times.dautTime;
    this.rewardView.visible = hasChest;
  }

  // ---- the pet's forms

  private onExperience(): void {
    if (FlowerPetInfo.getLv(FlowerPetInfo.freeExp) !== this.level) {
      PeopleManager.getInstance().updatePetForm();
      this.resetForNewForm();
    }
    this.showPet();
  }

  /** A card that ends, or is only renewed, brings no new chest. */
  private onCard(): void {
    const { petType } = FlowerPetInfo;
    if (petType !== this.card && petType !== PetCard.NONE) this.resetForNewForm();
    this.showPet();
  }

  /** In a new form, the pet can be fed and touched at once, and has a new chest. */
  private resetForNewForm(): void {
    this.feeding.lastTime = this.touching.lastTime = 0;
    this.rewardView.visible = true;
  }

  // ---- drawing

  private showPet(): void {
    const { petType, freeExp, expireTime } = FlowerPetInfo;
    this.card = petType;
    this.level = FlowerPetInfo.getLv(freeExp);
    this.pet.show(petType, this.level);
    this.nextPet.show(nextCard(petType), this.level);
    this.boxTime.visible = petType !== PetCard.NONE;
    this.txTime.text = dayOf(expireTime) - dayOf(serverTime());
    this.showLevel();
    this.showChest();
    this.showWaits();
    showOffer(this.privilegeView);
    this.showPromotion();
  }

  /** The bar shows all experience as a share of the total that the next level needs. */
  private showLevel(): void {
    const { boxBar, txLv, imgBar, imgStar } = this.petView;
    const { freeExp } = FlowerPetInfo;
    const next = xls
      .get('babyFree')
      .getValues()
      .find(({ exp }) => exp > freeExp);
    boxBar.visible = this.card === PetCard.NONE;
    txLv.text = this.level;
    imgBar.width = EXP_BAR * (next ? freeExp / next.exp : 1);
    imgStar.x = imgBar.x + imgBar.width;
  }

  private showChest(): void {
    const { rewardView } = this;
    const { list, bg } = rewardView;
    const items = chestOf(this.card, this.level);
    list.width = items.length * (CHEST_CELL + list.spaceX) - list.spaceX;
    rewardView.width = list.width * list.scaleX;
    bg.width = rewardView.width + CHEST_MARGINS;
    showItems(list, items);
  }

  private showWaits(): void {
    for (const care of [this.feeding, this.touching]) {
      const waited = Math.min(Math.max(this.shareWaited(care), 0.01), 1);
      care.button.bar.startAngle = TOP_ANGLE + 360 * waited;
      care.button.bar.endAngle = TOP_ANGLE + 360;
    }
  }

  private showCookies(): void {
    const cookies = ItemsInfo.getItemNum(COOKIE);
    this.txCookie.text = cookies;
    this.txCookie.color = cookies > 0 ? '#ffffff' : '#ff0000';
  }

  private showFollowing(): void {
    this.btnFollow.skin = `flowerPet/${FlowerPetInfo.followStatus === 1 ? 'takeBack' : 'follow'}.png`;
  }

  // ---- the panel of the next card

  private get isPanelShown(): boolean {
    return this.privilegeView.y < PANEL_LINE;
  }

  private slidePanel(): void {
    this.ani1.reversed = this.isPanelShown;
    this.ani1.play();
  }

  private showPromotion(): void {
    const isShown = this.isPanelShown && isSuitPromoted();
    this.petView.boxSuit.visible = isShown;
    this.petView.boxOther.visible = this.boxBtn.visible = !isShown;
  }

  // ---- looking after the pet

  private shareWaited({ type, lastTime }: Care): number {
    return (serverTime() - lastTime) / (FlowerPetInfo.getCd(type - FEED, this.level) * 60);
  }

  private async care(care: Care): Promise<void> {
    if (this.shareWaited(care) < 1) {
      alert.showFWords(care.tooSoon);
      return;
    }
    const { time, itemInfo } = await this.interact(care.type);
    care.lastTime = time;
    this.showWaits();
    this.pet.act(care.clip, itemInfo);
  }

  /** The pet brings the gifts. If the screen closes before the reply, they are shown at once. */
  private interact(type: number): ReturnType<FlowerPetSCommand['interactivePet']> {
    const reply = this.command.interactivePet(type);
    const seen = this.wait(reply);
    seen.catch(async () => showGifts((await reply).itemInfo));
    return seen;
  }

  private async giveCookie(): Promise<void> {
    if (ItemsInfo.getItemNum(COOKIE) <= 0) {
      alert.showFWords('饼干数量不足~');
      return;
    }
    const { itemInfo } = await this.interact(GIVE_COOKIE);
    this.pet.act('eat', itemInfo);
  }

  private async openChest(): Promise<void> {
    if (!this.rewardView.visible) {
      alert.showFWords('奖励已领取了哦~');
      return;
    }
    await this.wait(this.command.getRewards());
    this.rewardView.visible = false;
  }

  private async changeFollowing(): Promise<void> {
    await this.wait(this.command.setFollow(1 - FlowerPetInfo.followStatus));
    this.showFollowing();
  }

  private talk(): void {
    this.petView.txDesc.text = LINES[Math.floor(Math.random() * LINES.length)];
    this.petView.boxTalk.visible = true;
    timer.once(TALK_TIME, this, this.fallSilent);
    this.pet.talk();
  }

  private fallSilent(): void {
    this.petView.boxTalk.visible = false;
  }
}
