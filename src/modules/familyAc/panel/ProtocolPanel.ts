/*
 * Shows the protocol and reports consent through the callback given to the constructor. Closing
 * never calls it, while agreeing destroys the panel first and then calls it.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { viewOf } from '#core/view/viewOf';
import { ProtocolPanelUI } from '#ui/familyAc/panel/ProtocolPanelUI';

/** The rules that a founder has to accept. */
export class ProtocolPanel extends viewOf(ProtocolPanelUI) {
  constructor(private readonly agreed: () => void) {
    super();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, () => DialogMgr.ins.close(this));
    this.onClick(this.btnAgree, this.onAgree);
  }

  private onAgree(): void {
    this.destroy();
    this.agreed();
  }
}
