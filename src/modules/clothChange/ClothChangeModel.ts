/*
 * Holds the state that the wardrobe's views share, and sends its changes to the server. `setUp`
 * starts each visit with a new doll and no slots, and `reqUserSaveImages` then fills the slots.
 * Edits touch only the doll until `saveCloth` sends them. Looks are recorded after the server has
 * replied, and `keep` passes each one to `ImageSaver` for its small picture.
 */
import { ClothData } from '#clientCore/data/ClothData';
import type { ClothInfo } from '#clientCore/data/ClothInfo';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { saveWornClothes } from '#clientCore/data/saveWornClothes';
import { CLOTH_TYPE } from '#clientCore/person/CLOTH_TYPE';
import { Person } from '#clientCore/person/Person';
import * as net from '#core/net/net';
import { arraysAreEqual } from '#core/util/arraysAreEqual';
import * as xls from '#core/xls/xls';
import { pb } from '#pb';
import type { ClothSaveRow } from '#rules/clothSave';
import { ImageSaver } from './ImageSaver';

/**
 * `srvData` is null while the slot holds no look.
 */
export interface LookSlot {
  xlsInfo: ClothSaveRow;
  srvData: pb.User_image | null;
}

const DOLL_SCALE = 0.625;
const { Hair, Eyebrow, Eye, Mouth, Cloth, Skirt, Wing } = CLOTH_TYPE;
/** Kinds of clothes that can be replaced, but not taken off. */
const BASE_KINDS: readonly number[] = [Hair, Eyebrow, Eye, Mouth, Cloth, Skirt, Wing];

const basePieces = (ids: readonly number[]) =>
  ids.filter((id) => BASE_KINDS.includes(ClothData.getCloth(id)?.clothType ?? 0));

/**
 * The data of the wardrobe: the doll, the clothes and the saved looks. It is kept when the screen closes, as replies
 * may come later.
 */
export class ClothChangeModel {
  static readonly instance = new ClothChangeModel();
  person!: Person;
  private owned: ClothInfo[] = [];
  /** The clothes that were saved last, or are being saved. */
  private lastSave: number[] = [];
  private slots: LookSlot[] = [];

  /**
   * Must run before any use of `person`, which has no value until then. Emptying the slots makes
   * the next request build new slot objects.
   */
  setUp(): void {
    const worn = LocalInfo.wearingClothIdArr;
    this.owned = LocalInfo.allClothes;
    this.person = new Person(LocalInfo.sex, basePieces(worn)).scale(DOLL_SCALE);
    this.person.upByIdArr(worn);
    this.lastSave = worn;
    this.slots = [];
  }

  // ---- clothes

  get hasClothChanged(): boolean {
    // Compares with the last save, even one still under way, so the doll counts as unchanged while
    // its clothes are being sent.
    return !arraysAreEqual(this.lastSave, this.person.getWearginIds());
  }

  /** The pieces of a kind, the best quality first. */
  getInfoByType(kind: number): ClothInfo[] {
    return this.owned
      .filter(({ clothType }) => clothType === kind)
      .sort((one, other) => other.xlsInfo.quality - one.xlsInfo.quality);
  }

  /** Dresses the doll in these pieces only. Kinds that are missing get their defaults. */
  wearOnly(ids: readonly number[]): void {
    this.person.replaceByIdArr(ids);
  }

  setNewStateOff({ id, serverInfo }: ClothInfo): void {
    // The flag is cleared before the request goes out, so a second tap on the same piece sends
    // nothing.
    if (!serverInfo?.isnew) return;
    serverInfo.isnew = 0;
    void net.sendAndWait(new pb.cs_change_clothes_isnew_status({ clothesid: [id] }));
  }

  async saveCloth(): Promise<void> {
    if (!this.hasClothChanged) return;
    const ids = this.person.getWearginIds();
    // Set before the wait, so that a second call with the same clothes returns early instead of
    // sending them twice.
    this.lastSave = ids;
    try {
      await saveWornClothes(ids);
    } catch (reason) {
      // If a later save or `setUp` has replaced the array meanwhile, this failure must not undo
      // it. The check is by identity: when save A fails after save B began, `lastSave` is B's
      // array and stays.
      if (this.lastSave === ids) this.lastSave = LocalInfo.wearingClothIdArr;
      throw reason;
    }
    // From now on, the saved base pieces are the ones that the doll falls back to.
    this.person.resetDefaultCloth(basePieces(ids));
  }

  // ---- saved looks

  async reqUserSaveImages(): Promise<void> {
    const [{ userImage }] = await Promise.all([
      net.sendAndWait(new pb.cs_get_user_image()),
      xls.load('clothSave'),
    ]);
    // Slots that exist already are reused and only emptied, since the list of looks holds the same
    // objects and must see the new data. Looks that the server no longer reports stay null.
    this.slots = xls
      .get('clothSave')
      .getValues()
      .map((xlsInfo) => Object.assign(this.getImagesInfoById(xlsInfo.id) ?? { xlsInfo }, { srvData: null }));
    for (const look of userImage) this.keep(look);
  }

  getAllImages(): readonly LookSlot[] {
    return this.slots;
  }

  getImagesInfoById(posId: number): LookSlot | null {
    return this.slots.find(({ xlsInfo }) => xlsInfo.id === posId) ?? null;
  }

  /** Saves the doll's current clothes as a look. */
  async setImageClothes(posId: number, name: string): Promise<void> {
    const look = { posId, name, clothesid: this.person.getWearginIds() };
    const { gettime } = await net.sendAndWait(new pb.cs_save_user_image(look));
    // The reply brings only the time, so the look is put together from what was sent.
    this.keep(new pb.User_image({ ...look, gettime }));
  }

  async renameImage(posId: number, name: string): Promise<void> {
    await net.sendAndWait(new pb.cs_modify_user_image_name({ posId, name }));
    const look = this.getImagesInfoById(posId)?.srvData;
    if (look) look.name = name;
  }

  async delectImage(posId: number): Promise<void> {
    await net.sendAndWait(new pb.cs_delete_user_image({ posId }));
    const slot = this.getImagesInfoById(posId);
    if (slot) slot.srvData = null;
  }

  private keep(look: pb.User_image): void {
    const slot = this.getImagesInfoById(look.posId);
    // A look without a row in the table is ignored, as is one whose reply comes while the slots
    // are empty.
    if (!slot) return;
    slot.srvData = look;
    ImageSaver.instance.setImage(look.posId, look.clothesid);
  }
}
