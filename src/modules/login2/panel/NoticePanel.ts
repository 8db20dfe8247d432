/*
 * Shows the current notices as a list of titles, with the text and picture of the selected one
 * beside it. The constructor fills the list once, and `selectHandler` passes each selected row to
 * `show`. Closing with `btnSure` also runs whatever another object has left in `closeHandler`.
 */
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import * as pathConfig from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import { NoticePanelUI } from '#ui/login2/panel/NoticePanelUI';
import { dueNotices, type Notice } from '../notices';

const ANNOUNCEMENT = 1;
const TEXT_HEIGHT = { withPicture: 249, alone: 355 };

/** The dialog with the notices that were current when it was created. */
export class NoticePanel extends viewOf(NoticePanelUI) {
  /** Runs once, when the panel closes next. */
  closeHandler?: () => void;

  private readonly tabs = this.bindList(this.list, {
    render: ({ clipBg, clipHead, txt }, { noticeType, noticeTitle }: Notice, index) => {
      clipBg.index = index === this.list.selectedIndex ? 0 : 1;
      clipHead.index = noticeType === ANNOUNCEMENT ? 0 : 1;
      txt.text = noticeTitle;
    },
  });

  constructor() {
    super();
    this.tabs.selectHandler = (index) => this.show(this.tabs.array[index]);
    this.tabs.array = dueNotices();
    this.tabs.selectedIndex = this.tabs.length > 0 ? 0 : -1;
  }

  override addEventListeners(): void {
    this.onClick(this.btnSure, this.onClose);
  }

  private show({ noticeTitle, noticeDes, img }: Notice): void {
    this.txtTitle.text = noticeTitle;
    this.txtDesc.text = noticeDes.replaceAll('\r\n', '\n');
    this.img.skin = pathConfig.getNoticeImg(img);
    // Without a picture, the text gets 355 - 249 = 106 more height.
    this.panel.height = img ? TEXT_HEIGHT.withPicture : TEXT_HEIGHT.alone;
    if (this.panel.vScrollBar) this.panel.vScrollBar.value = 0;
  }

  private onClose(): void {
    const { closeHandler } = this;
    // Cleared before it runs, so that a handler can set another one for the next closing.
    this.closeHandler = undefined;
    DialogMgr.ins.close(this);
    closeHandler?.();
  }
}
