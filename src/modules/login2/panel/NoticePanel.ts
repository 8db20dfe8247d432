import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import type { Box } from '#engine/Box';
import type { Clip } from '#engine/Clip';
import type { Label } from '#engine/Label';
import { NoticePanelUI } from '#ui/login2/panel/NoticePanelUI';
import { dueNotices, type Notice } from '../notices';

const ANNOUNCEMENT = 1;
const TEXT_HEIGHT = { withPicture: 249, alone: 355 };

/** The notices that were due when the panel was made. */
export class NoticePanel extends viewOf(NoticePanelUI) {
  /** Runs once, when the panel closes next. */
  closeHandler?: () => void;

  constructor() {
    super();
    this.list.renderHandler = (cell, index) => this.onListRender(cell, index);
    this.list.selectHandler = (index) => this.onListSelectHanlder(index);
    this.list.array = dueNotices();
    this.list.selectedIndex = this.list.length > 0 ? 0 : -1;
  }

  override addEventListeners(): void {
    this.onClick(this.btnSure, this.onClose);
  }

  private onListRender(cell: Box, index: number): void {
    const { noticeType, noticeTitle }: Notice = this.list.array[index];
    cell.getChildByName<Clip>('clipBg')!.index = index === this.list.selectedIndex ? 0 : 1;
    cell.getChildByName<Clip>('clipHead')!.index = noticeType === ANNOUNCEMENT ? 0 : 1;
    cell.getChildByName<Label>('txt')!.text = noticeTitle;
  }

  private onListSelectHanlder(index: number): void {
    const { noticeTitle, noticeDes, img }: Notice = this.list.array[index];
    this.txtTitle.text = noticeTitle;
    this.txtDesc.text = noticeDes.replaceAll('\r\n', '\n');
    this.img.skin = pathConfig.getNoticeImg(img);
    this.panel.height = img ? TEXT_HEIGHT.withPicture : TEXT_HEIGHT.alone;
    if (this.panel.vScrollBar) this.panel.vScrollBar.value = 0;
  }

  private onClose(): void {
    const { closeHandler } = this;
    this.closeHandler = undefined;
    DialogMgr.ins.close(this);
    closeHandler?.();
  }
}
