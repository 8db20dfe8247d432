import { ClothData } from '#clientCore/data/ClothData';
import { SuitsInfo } from '#clientCore/data/SuitsInfo';
import { PeopleManager } from '#clientCore/person/PeopleManager';
import { getJsonPath } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import * as xls from '#core/xls/xls';
import { KeyboardManager } from '../KeyboardManager';
import type { AppBean } from './AppBean';

const CLOTHES = getJsonPath('clothItemInfo');
const NEW_CLOTHES = getJsonPath('newClothItemInfo');

/** Loads what is needed to draw people and their clothes, and creates the player's own figure. */
export class PersonAppBean implements AppBean {
  loadAhead(): Promise<unknown> {
    return Promise.all([
      res.load([CLOTHES, NEW_CLOTHES, 'res/dragonBone/man.sk', 'res/dragonBone/woman.sk']),
      ...(['suits', 'itemCloth', 'userLevel'] as const).map((table) => xls.load(table)),
    ]);
  }

  async start(): Promise<void> {
    await this.loadAhead();
    SuitsInfo.setup();
    // If a piece of clothing is in both files, its data from `NEW_CLOTHES` is used.
    ClothData.initData(res.get(CLOTHES));
    ClothData.initDataNew(res.get(NEW_CLOTHES));
    PeopleManager.getInstance().createPlayer();
    KeyboardManager.setUp();
  }
}
