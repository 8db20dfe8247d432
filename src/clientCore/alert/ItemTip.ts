import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { ItemTipUI } from '#ui/alert/ItemTipUI';

interface Source {
  text: string;
  /** Id in the table `moduleOpen` of the feature where the player gets the item. 0 if there is none. */
  moduleId: number;
}

const MAX_SOURCES = 3;
const SOURCE_HEIGHT = 54;
const MARGIN = 16;
/** In the guide's steps with this `mainID`, the player taps `btnGo` in a tip. All other steps hide this button. */
const GO_BUTTON_MAIN_ID = 21;

/** A tip with an item's description, how many the player owns, and where to get more. */
export class ItemTip extends viewOf(ItemTipUI) {
  itemId = 0;

  constructor() {
    super();
    const { list } = this;
    list.renderHandler = (cell, index) => {
      const { text, moduleId }: Source = list.array[index];
      cell.txt.text = text;
      cell.btnGo.visible =
        moduleId > 0 && (!guide.isRunning() || guide.currentStep().mainID === GO_BUTTON_MAIN_ID);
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
    const sources = sourcesOf(id);
    const { list, txtIntro } = this;
    list.array = sources;
    list.y = txtIntro.y + txtIntro.height + MARGIN;
    this.height = list.y + sources.length * SOURCE_HEIGHT + MARGIN;
  }
}

/**
 * Returns the places where players get an item. Each entry of the item's `channelType` is the name of a place. A slash
 * and an id of the table `moduleOpen` can follow the name.
 */
function sourcesOf(id: number): Source[] {
  const info = ItemsInfo.getItemInfo(id);
  const channels = info && 'channelType' in info ? info.channelType : [];
  return channels
    .filter((channel) => channel !== '0')
    .slice(0, MAX_SOURCES)
    .map((channel) => {
      const [text, moduleId] = channel.split('/');
      return { text, moduleId: Number(moduleId) || 0 };
    });
}
