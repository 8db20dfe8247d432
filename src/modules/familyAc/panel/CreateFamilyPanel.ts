/*
 * Collects what a new family needs and sends it through `FamilyAcSCommand`. The badge is chosen in
 * another module, which reports it by a global event, so this panel listens for that event and
 * redraws its preview. Creation runs as a callback of the cost dialog, after the two text checks
 * have passed.
 */
import * as alert from '#clientCore/alert/alert';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { showBadge } from '#clientCore/family/showBadge';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { globalEvent } from '#core/event/globalEvent';
import { StringUtils } from '#core/util/StringUtils';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { pb } from '#pb';
import { CreateFamilyUI } from '#ui/familyAc/panel/CreateFamilyUI';
import { FamilyAcSCommand } from '../FamilyAcSCommand';

/** Name, declaration and badge of a new family. The panel keeps them when it is closed and opened again. */
export class CreateFamilyPanel extends viewOf(CreateFamilyUI) {
  /**
   * Read during construction, so the `family` table has to be loaded by then. It must also stay
   * above `badge`, whose initial value comes from it.
   */
  private readonly rules = xls.get('family').get(1)!;
  private badge = { badgeBase: this.rules.badgeBase.v1, badgeType: this.rules.badgeType.v1 };

  constructor() {
    super();
    this.txCost.text = this.rules.createCost.v2;
    this.imgIco.skin = ItemsInfo.getItemIconUrl(this.rules.createCost.v1);
    this.inputName.on(
      Events.BLUR,
      this,
      () => (this.inputName.text = StringUtils.filterEmoji(this.inputName.text)),
    );
    showBadge(this.imgBoard, this.imgBadge, this.badge);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnChange, () => ModuleManager.open('familyBadge.FamilyBadgePanel'));
    this.onClick(this.btnCreate, this.onCreate);
    this.onEvent(globalEvent.UPDATE_FAMILY_BADGE, this.changeBadge);
  }

  private changeBadge(badgeBase: number, badgeType: number): void {
    this.badge = { badgeBase, badgeType };
    showBadge(this.imgBoard, this.imgBadge, this.badge);
  }

  private onCreate(): Promise<void> | undefined {
    // Filters again, so the result doesn't depend on the blur handler. Trimming comes last because
    // a removed emoji can leave a space at the end, and a name of nothing but spaces becomes empty
    // and is refused below.
    const familyName = StringUtils.filterEmoji(this.inputName.text).trim();
    const declaration = this.inputMint.text.trim();
    // If the request is rejected, the lines after it are skipped and the panel stays open with its
    // text.
    const create = async () => {
      await FamilyAcSCommand.ins.createFamily(
        new pb.cs_create_family({ familyName, declaration, ...this.badge }),
      );
      this.destroy();
      ModuleManager.closeModuleByName('familyAc');
      alert.showFWords(`家族「${familyName}」创建成功~`);
    };
    if (familyName === '') alert.showFWords('家族名称不能为空^_^');
    else if (declaration === '') alert.showFWords('家族宣言不能为空^_^');
    else return alert.useLeaf(this.rules.createCost.v2, create);
  }
}
