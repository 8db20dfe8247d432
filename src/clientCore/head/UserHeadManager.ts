import { LocalInfo } from '#clientCore/data/LocalInfo';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import { askWithRetry, replyOrChange } from '#core/net/lostReply';
import * as net from '#core/net/net';
import { HashMap } from '#core/util/HashMap';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import { update } from '#proto/fields';
import { HEAD_KIND } from '#rules/head';

/** A head portrait or a frame, and whether the player owns it. */
export interface HeadEntry {
  readonly xlsInfo: xls.Row<'userHeadFrame'>;
  have: boolean;
}

const HEAD = 1;

/** Head portraits for the player's sex, and the frames for them. */
export class UserHeadManager {
  static readonly instance = new UserHeadManager();
  /** True if a head portrait was unlocked since the player last opened the list of portraits. */
  headNew = false;
  /** True if a frame was unlocked since the player last opened the list of frames. */
  frameNew = false;
  private readonly heads = new HashMap<HeadEntry>();
  private readonly frames = new HashMap<HeadEntry>();

  /**
   * Loads the portraits and frames, and unlocks those that the player has earned. The player's level, clothes and pet
   * card (a subscription) must be loaded before.
   */
  async setup(): Promise<void> {
    EventManager.on(globalEvent.CLOTH_CHANGE, this, this.onClothChange);
    EventManager.on(globalEvent.FLOWER_PET_VIP_CHANGE_NOTICE, this, this.onPetVipChange);
    EventManager.on(globalEvent.USER_LEVEL_UP, this, this.checkAfterExpChange);
    await Promise.all([xls.load('userHead'), xls.load('userHeadFrame')]);
    const heads = xls.get('userHead').getValues();
    fillEntries(
      this.heads,
      heads.filter(({ sex }) => sex === LocalInfo.sex),
    );
    fillEntries(this.frames, xls.get('userHeadFrame').getValues());
    this.onClothChange();
    this.checkAfterExpChange();
    this.onPetVipChange();
    this.headNew = false;
    this.frameNew = false;
    await this.loadBought();
  }

  private async loadBought(): Promise<void> {
    const { headImages, headFrames } = await net.sendAndWait(new pb.cs_get_head_images_and_frames());
    for (const id of headImages) markOwned(this.heads, id);
    for (const id of headFrames) markOwned(this.frames, id);
  }

  /** Head portraits: those that the player owns, then those marked as new in the table, then all others. */
  get headList(): HeadEntry[] {
    return sorted(this.heads);
  }

  get frameList(): HeadEntry[] {
    return sorted(this.frames);
  }

  getOneInfoById(id: number): HeadEntry | null {
    return this.heads.get(id) ?? this.frames.get(id);
  }

  async save(headImageId: number, headFrameId: number): Promise<void> {
    await askWithRetry(new pb.cs_set_head_image_or_frame({ headImageId, headFrameId }));
    update(LocalInfo.srvUserInfo!, { headImage: headImageId, headFrame: headFrameId });
    EventManager.event(globalEvent.USER_HEAD_IMAGE_CHANGE);
  }

  /** Buys a head portrait (`type` 1) or a frame (`type` 2). */
  async buy(type: number, id: number): Promise<void> {
    const request = new pb.cs_buy_head_image_or_frame({ type, itemId: id });
    const isOwned = () => this.getOneInfoById(id)?.have;
    await replyOrChange(net.sendAndWait(request), isOwned, () => this.loadBought());
    markOwned(type === HEAD ? this.heads : this.frames, id);
  }

  // ---- unlocked automatically

  checkAfterExpChange(): void {
    this.unlock(HEAD_KIND.LEVEL, (level) => LocalInfo.userLv >= level);
  }

  onClothChange(): void {
    const suits = SuitsInfo.getAllMySuit();
    this.unlock(HEAD_KIND.SUIT, (suit) => suits.includes(suit));
  }

  onPetVipChange(): void {
    this.unlock(HEAD_KIND.PET_CARD, (card) => FlowerPetInfo.petType >= card);
  }

  private unlock(kind: number, isMet: (need: number) => boolean): void {
    const unlockIn = (entries: HashMap<HeadEntry>): boolean => {
      const gained = entries
        .getValues()
        .filter(({ have, xlsInfo: { require } }) => !have && require.v1 === kind && isMet(require.v2));
      for (const entry of gained) entry.have = true;
      return gained.length > 0;
    };
    if (unlockIn(this.heads)) this.headNew = true;
    if (unlockIn(this.frames)) this.frameNew = true;
  }
}

function fillEntries(entries: HashMap<HeadEntry>, rows: readonly xls.Row<'userHeadFrame'>[]): void {
  entries.clear();
  for (const xlsInfo of rows) entries.add(xlsInfo.headId, { xlsInfo, have: false });
}

function markOwned(entries: HashMap<HeadEntry>, id: number): void {
  const entry = entries.get(id);
  if (entry) entry.have = true;
}

function sorted(entries: HashMap<HeadEntry>): HeadEntry[] {
  const rank = ({ have, xlsInfo }: HeadEntry) => (have ? 0 : xlsInfo.newTag ? 1 : 2);
  return entries.getValues().sort((a, b) => rank(a) - rank(b));
}
