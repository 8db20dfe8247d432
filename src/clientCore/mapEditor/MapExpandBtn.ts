import { viewOf } from '#core/view/viewOf';
import { mapExpandBtnUI } from '#ui/mapExpand/mapExpandBtnUI';

/**
 * The button of a closed area. At first, it is only a flag. After a tap on the flag, a second part appears, with which
 * the player can open the area.
 */
export class MapExpandBtn extends viewOf(mapExpandBtnUI) {
  constructor(readonly areaId: number) {
    super();
    this.mouseEnabled = true;
    this.mouseThrough = false;
    this.canExpandFlag = false;
    this.currFocus = false;
  }

  get canExpandFlag(): boolean {
    return this.visible;
  }
  set canExpandFlag(canExpand: boolean) {
    this.visible = canExpand;
  }

  get currFocus(): boolean {
    return this.imgExpand.visible;
  }
  set currFocus(isFocused: boolean) {
    this.imgExpand.visible = isFocused;
    this.imgFlg.skin = isFocused ? 'expandUI/close.png' : 'expandUI/open.png';
  }
}
