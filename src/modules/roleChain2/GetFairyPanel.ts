/*
 * Names the sprite that a form needs and lists the ways to get it, with two buttons that both just
 * close the dialog.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { GetFairyPanelUI } from '#ui/roleChain2/GetFairyPanelUI';
import { awakeningOf } from './awakeningOf';

/** Shows where to get the sprite that awakens a form. */
export class GetFairyPanel extends viewOf(GetFairyPanelUI) {
  show(formId: number): void {
    const sprite = awakeningOf(formId)!.needCurrency;
    const { name, channelType } = xls.get('itemBag').get(sprite)!;
    this.img.skin = pathConfig.getFairyIconPath(sprite);
    this.txtName.text = name;
    // Each way is cut at its first slash and gets its own line: 'Shop/12' is shown as 'Shop'.
    this.txtGetWay.text = channelType.map((way) => way.split('/')[0]).join('\n');
    for (const button of [this.btnGo, this.btnClose]) this.onClick(button, () => DialogMgr.ins.close(this));
  }
}
