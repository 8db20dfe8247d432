import { ClothData } from '#clientCore/data/ClothData';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { getJsonPath } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { KeyboardManager } from '../KeyboardManager';
import type { AppBean } from './AppBean';

/** Loads what is needed to draw people and their clothes, and creates the player's own figure. */
export class PersonAppBean implements AppBean {
  async start(): Promise<void> {
    const clothes = getJsonPath('clothItemInfo');
    const newClothes = getJsonPath('newClothItemInfo');
    await res.load([clothes, newClothes, 'res/dragonBone/man.sk', 'res/dragonBone/woman.sk']);
    await Promise.all([xls.load('suits'), xls.load('itemCloth'), xls.load('userLevel')]);
    SuitsInfo.setup();
    // If a piece of clothing is in both files, its data from `newClothes` is used.
    ClothData.initData(res.get(clothes));
    ClothData.initDataNew(res.get(newClothes));
    PeopleManager.getInstance().createPlayer();
    KeyboardManager.setUp();
  }
}
