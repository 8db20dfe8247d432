import { ClothData } from '#clientCore/data/ClothData';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { type SuitInfo, SuitsInfo } from '#clientCore/data/SuitsInfo';
import { Person } from '#clientCore/person/Person';
import { ignoreDoubleTap } from '#core/component/busy';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Circle } from '#engine/Circle';
import { Events } from '#engine/Events';
import { DrawRewardModuleUI } from '#ui/drawReward/DrawRewardModuleUI';

const PERSON_SCALE = 0.7;
/** The radius of the round mirror that frames the figure. It is scaled together with the figure. */
const MIRROR_RADIUS = 480;
/** The figure's child index in `boxMain` and in `boxSuit`. It lies above the first two pictures of the box. */
const PERSON_DEPTH = 2;

/** Shows a new piece of clothing, and how much of its suit the player owns. `alert.showDrawClothReward` opens it. */
export class DrawRewardModule extends viewOf(DrawRewardModuleUI) {
  private clothId = 0;
  private readonly person = new Person(LocalInfo.sex, LocalInfo.getFaceIdArr());

  constructor() {
    super();
    this.person.pos(this.imgPos.x, this.imgPos.y).scale(PERSON_SCALE);
    this.person.mask = Object.assign(new Circle(), { radius: MIRROR_RADIUS });
    this.boxMain.addChildAt(this.person, PERSON_DEPTH);
    // A tap on the margins of wide screens counts too.
    this.hitArea = { contains: () => true };
  }

  override init(clothId: number): void {
    this.clothId = clothId;
    this.show();
    this.boxMain.visible = false;
    this.ani1.once(Events.LABEL, this, () => (this.boxMain.visible = true));
    this.ani1.once(Events.COMPLETE, this, this.endIntro);
    this.ani1.play(0, false);
  }

  override addEventListeners(): void {
    this.onClick(this, this.goOn);
  }

  protected override closeOver(): void {
    this.ani1.stop();
    this.person.destroy();
  }

  /** Null if the piece belongs to no suit. */
  private get suit(): SuitInfo | null {
    const suitId = ClothData.getCloth(this.clothId)?.suitId ?? 0;
    return xls.get('suits').has(suitId) ? SuitsInfo.getSuitInfo(suitId) : null;
  }

  private show(): void {
    const { clothId, suit } = this;
    this.imgCloth.skin = ItemsInfo.getItemIconUrl(clothId);
    this.txtName.text = xls.get('itemCloth').get(clothId)?.name ?? '';
    this.boxProgress.visible = suit !== null;
    this.txtCaptions.text = suit ? '' : ItemsInfo.getItemDesc(clothId);
    if (suit) this.showSuit(suit);
    else this.person.upByIdArr([...LocalInfo.wearingClothIdArr, clothId]);
  }

  private showSuit({ suitInfo, clothes = [] }: SuitInfo): void {
    const owned = clothes.filter((id) => LocalInfo.checkHaveCloth(id)).length;
    this.txtSuit.text = this.txtSuit1.text = `${suitInfo.name}套装`;
    this.listStar.array = this.listStar1.array = Array.from({ length: suitInfo.quality });
    this.txtNum.text = owned;
    this.txtTotal.text = clothes.length;
    this.imgMask.x = (owned / Math.max(1, clothes.length) - 1) * this.imgMask.width;
    this.person.replaceByIdArr(clothes);
  }

  private goOn(): void {
    ignoreDoubleTap();
    if (this.boxAni.visible) this.endIntro();
    else if (!this.boxSuit.visible && this.suit?.allGet) this.showCompleteSuit();
    else this.destroy();
  }

  private endIntro(): void {
    this.ani1.stop();
    this.boxAni.visible = false;
    this.boxMain.visible = true;
    this.playOtherAni();
  }

  /** Plays both animations, or neither if one has not loaded yet. */
  private playOtherAni(): void {
    const both = [this.aniBall, this.aniNew];
    const haveCome = both.every(({ clips }) => clips.length > 0);
    for (const each of both) {
      each.visible = haveCome;
      each.play(0, false);
    }
  }

  private showCompleteSuit(): void {
    this.boxSuit.visible = true;
    this.person.mask?.dispose();
    this.boxSuit.addChildAt(this.person, PERSON_DEPTH).pos(this.width / 2, this.height / 2);
  }
}
