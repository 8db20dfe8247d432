import * as alert from '#clientCore/alert/alert';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import type { BaseModule } from '#core/base/BaseModule';
import type { ViewOf } from '#core/view/viewOf';
import type { List } from '#engine/List';
import type { pb } from '#pb';
import type { DapeiRenderUI } from '#ui/clothChange/DapeiRenderUI';
import { ClothChangeModel, type LookSlot } from './ClothChangeModel';
import { getUnlockCondition } from './getUnlockCondition';
import { ImageSaver } from './ImageSaver';
import { RenameImagePanel } from './RenameImagePanel';

type LookCell = ViewOf<typeof DapeiRenderUI>;

const isOpen = ({ xlsInfo }: LookSlot) => getUnlockCondition(xlsInfo.condition).unlocked;

/** Sort key: free slots come first, then those with a look, then locked ones. */
function rankOf(slot: LookSlot): number {
  if (!isOpen(slot)) return 2;
  return slot.srvData?.clothesid.length ? 1 : 0;
}

/** The wardrobe's slots for looks. They keep the order that they had when it opened. */
export class LookList {
  private readonly model = ClothChangeModel.instance;
  private renamePanel?: RenameImagePanel;

  constructor(
    private readonly panel: BaseModule,
    private readonly list: List<LookCell>,
    private readonly wear: (clothes: readonly number[]) => void,
  ) {
    panel.bindList(list, {
      render: (cell, slot: LookSlot) => this.showSlot(cell, slot),
      taps: {
        btnDelete: ({ srvData }) => this.askToDelete(srvData!),
        btnEdit: ({ xlsInfo }) => this.askForName(xlsInfo.id),
      },
      onTap: (slot) => this.choose(slot),
      // A tap on a free slot saves the clothes at once, and a slot may lie below the button that closes a question.
      isDeliberate: true,
    });
    panel.onEvent('reconnected', () => this.redrawAfter(this.model.reqUserSaveImages()));
    list.array = this.model
      .getAllImages()
      .toSorted((one, other) => rankOf(one) - rankOf(other) || one.xlsInfo.id - other.xlsInfo.id);
  }

  private showSlot(cell: LookCell, { xlsInfo, srvData }: LookSlot): void {
    const { unlocked, txt } = getUnlockCondition(xlsInfo.condition);
    const doll = unlocked && srvData ? ImageSaver.instance.getImage(xlsInfo.id) : null;
    cell.imgHalo.skin = unlocked ? 'clothTab/halo_5.png' : 'clothTab/halo_1.png';
    cell.imgLock.visible = !unlocked;
    cell.txtCondition.text = txt;
    cell.imgAdd.visible = unlocked && !srvData;
    cell.btnEdit.visible = cell.btnDelete.visible = cell.imgShadow.visible = doll !== null;
    cell.boxName.visible = srvData !== null;
    cell.txtName.text = srvData?.name ?? '';
    cell.imgRole.removeChildren();
    if (doll) cell.imgRole.addChild(doll);
  }

  private choose(slot: LookSlot): Promise<void> | undefined {
    if (!isOpen(slot)) return;
    const { xlsInfo, srvData } = slot;
    if (!srvData) return this.redrawAfter(this.model.setImageClothes(xlsInfo.id, `我的搭配${xlsInfo.id}`));
    this.ask(`是否要换上搭配:${srvData.name}?`, () => this.wear(srvData.clothesid));
  }

  private askToDelete({ posId, name }: pb.User_image): void {
    // The question lies over the delete button of another look. After a slow reply, the player may still be tapping.
    const act = () => this.redrawAfter(this.model.delectImage(posId)).finally(() => this.list.markChanged());
    this.ask(`是否要删除搭配:${name}?`, act);
  }

  private askForName(posId: number): void {
    this.renamePanel ??= new RenameImagePanel((id, name) =>
      this.redrawAfter(this.model.renameImage(id, name)),
    );
    this.renamePanel.show(posId);
    DialogMgr.ins.openOver(this.panel, this.renamePanel);
  }

  /**
   * Asks the player before it acts. Does nothing if the wardrobe has closed meanwhile, as its doll no longer exists.
   */
  private ask(question: string, act: () => unknown): void {
    alert.showSmall(question, { callBack: { funArr: [() => this.panel.closed || act()] } });
  }

  private async redrawAfter(change: Promise<void>): Promise<void> {
    await this.panel.wait(change);
    this.list.refresh();
  }
}
