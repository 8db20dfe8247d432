/*
 * Asks for a new name for one saved look and hands it to the callback given at construction.
 * `show` must run before the player confirms, because it sets the `posId` that both the old name
 * and the rename depend on. Each input passes through `cutLookName`, and `onSure` refuses an empty
 * or unchanged name.
 */
import * as alert from '#clientCore/alert/alert';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { setActionKey } from '#core/component/busy';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { cutLookName } from '#rules/clothSave';
import { RenameImageUI } from '#ui/clothChange/RenameImageUI';
import { ClothChangeModel } from './ClothChangeModel';

/** Asks for the new name of a look. */
export class RenameImagePanel extends viewOf(RenameImageUI) {
  override sideClose = true;
  private posId = 0;

  /**
   * `rename` comes from the list that opens this dialog. So the list shows the new name even if the dialog closes
   * before the reply.
   */
  constructor(private readonly rename: (posId: number, name: string) => Promise<void>) {
    super();
    this.onClickOrEnter(this.btnSure, this.txtInput, this.onSure);
    this.onClick(this.btnCancle, this.onCancle);
    this.onClick(this.btnClose, this.onCancle);
    this.txtInput.on(Events.INPUT, this, this.onInputChange);
  }

  show(posId: number): void {
    this.posId = posId;
    setActionKey(this.btnSure, posId);
    this.txtInput.text = '';
    this.txtInput.prompt = this.oldName;
  }

  private get oldName(): string {
    // Read from the model at each call, so the prompt and the check in `onSure` use what the model
    // holds at that moment.
    return ClothChangeModel.instance.getImagesInfoById(this.posId)?.srvData?.name ?? '';
  }

  private onInputChange(): void {
    const name = cutLookName(this.txtInput.text);
    // Text that the cut leaves unchanged is not written back while the player types.
    if (name !== this.txtInput.text) this.txtInput.text = name;
  }

  private async onSure(): Promise<void> {
    const name = this.txtInput.text;
    if (name === '' || name === this.oldName) {
      alert.showFWords(name === '' ? '不允许命名为空' : '名字相同');
      return;
    }
    // If this await throws, the next line is not reached and the dialog stays open with the typed
    // name.
    await this.wait(this.rename(this.posId, name));
    DialogMgr.ins.close(this);
  }

  private onCancle(): void {
    DialogMgr.ins.close(this);
  }
}
