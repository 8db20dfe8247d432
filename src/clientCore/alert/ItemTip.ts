import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SystemOpenManager } from '#clientCore/frame/SystemOpenManager';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { ItemTipUI } from '#ui/alert/ItemTipUI';

interface Way {
  text: string;
  /** The module-open id that it leads to, 0 for none. */
  moduleId: number;
}

const MOST_WAYS = 3;
const WAY_HEIGHT = 54;
const MARGIN = 16;
/** The part of the guide that sends the player on a way. */
const GUIDED_JUMP = 21;

/** What an item is, how many the player holds, and how to get more. */
export class ItemTip extends viewOf(ItemTipUI) {
  itemId = 0;

  constructor() {
    super();
    const { list } = this;
    list.renderHandler = (cell, index) => {
      const { text, moduleId }: Way = list.array[index];
      cell.txt.text = text;
      cell.btnGo.visible = moduleId > 0 && (!guide.isRunning() || guide.currentStep().mainID === GUIDED_JUMP);
      cell.btnGo.disabled = !SystemOpenManager.ins.checkOpenByModuleId(moduleId);
    };
  }

  fill(id: number): void {
    this.itemId = id;
    this.imgBg.skin = ItemsInfo.getItemIconBg(id);
    this.ico.skin = ItemsInfo.getItemIconUrl(id);
    this.txtName.text = ItemsInfo.getItemName(id);
    this.txtHave.text = `拥有:${ItemsInfo.getItemNum(id)}`;
    this.txtIntro.text = ItemsInfo.getItemCaptions(id);
    const ways = waysTo(id);
    const { list, txtIntro } = this;
    list.array = ways;
    list.y = txtIntro.y + txtIntro.height + MARGIN;
    this.height = list.y + ways.length * WAY_HEIGHT + MARGIN;
  }
}

/** Tables write a way as its name, a slash and a module-open id, or as its name alone. */
function waysTo(id: number): Way[] {
  const info = ItemsInfo.getItemInfo(id);
  const channels = info && 'channelType' in info ? info.channelType : [];
  return channels
    .filter((channel) => channel !== '0')
    .slice(0, MOST_WAYS)
    .map((channel) => {
      const [text, moduleId] = channel.split('/');
      return { text, moduleId: Number(moduleId) || 0 };
    });
}
