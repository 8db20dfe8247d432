/*
 * Runs the wardrobe screen around the doll, the clothes panel and the effect for a successful
 * change. `init` prepares the shared model and collects the loads, and the panel is shown after
 * them. When clothes have changed, an event plays the effect and a gesture of the doll. On
 * closing, the dolls and the effect are released, while the model stays.
 */
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as res from '#core/res/res';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { ClothChangeUI } from '#ui/clothChange/ClothChangeUI';
import { ClothChangeModel } from './ClothChangeModel';
import { ClothPanel } from './ClothPanel';
import { ImageSaver } from './ImageSaver';

const CHANGE_OK = 'res/animate/clothChange/changeOk.sk';
const EFFECT_SCALE = 2;
const TEMPLE = 1;

/** The wardrobe, where the player dresses their figure. Unsaved changes are lost when the player closes it. */
export class ClothChangeModule extends viewOf(ClothChangeUI) {
  private readonly model = ClothChangeModel.instance;
  private readonly clothPanel = new ClothPanel();
  private readonly changeOk = new SkeletonPlayer();

  override init(): void {
    // Must come first: it makes the doll added below and empties the slots that the last preload
    // fills.
    this.model.setUp();
    this.boxDoll.addChild(this.model.person);
    this.addPreLoad(this.changeOk.load(CHANGE_OK));
    this.addPreLoad(res.load('atlas/clothTab.atlas'));
    // The looks have to be there before the panel is shown, because its list reads and sorts the
    // slots just once.
    this.addPreLoad(this.model.reqUserSaveImages());
  }

  override onPreloadOver(): void {
    void this.showPanel(this.boxPanel, this.clothPanel);
    LayerManager.keepLeft(this.boxLeftBtns, 0);
    this.changeOk.pos(this.width / 2, this.height / 2).scale(EFFECT_SCALE).mouseEnabled = false;
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.onClose);
    this.onClick(this.btnStore, this.onSellStore);
    this.onClick(this.btnTemple, this.openTemple);
    this.onEvent(globalEvent.USER_CHANGE_CLOTH, this.onChangeOk);
    // `saveCloth` sends nothing if the clothes are unchanged.
    this.onEvent('reconnect_closes_screens', () => void this.model.saveCloth());
    // The effect leaves the screen when it ends, and `onChangeOk` adds it again for the next
    // change.
    this.changeOk.on(Events.STOPPED, this.changeOk, this.changeOk.removeSelf);
    guide.provideTargets(this, 'clothChangeModule', (name) => this.clothPanel.guideTarget(name));
  }

  override popupOver(): void {
    guide.reportState('clothChangeModuleOpen');
  }

  protected override closeOver(): void {
    // The small dolls outlive this screen and are only detached. The large one is disposed of
    // below, as `setUp` makes a new one for each visit.
    ImageSaver.instance.takeBack();
    this.boxDoll.dispose();
    this.changeOk.dispose();
  }

  private onChangeOk(): void {
    this.addChild(this.changeOk).play(0, false);
    // Each of the two gestures plays about half of the time.
    this.model.person.playAnimate(Math.random() > 0.5 ? 'zhiyi' : 'touchHead', false);
  }

  private onClose(): void {
    this.destroy();
    guide.reportAction('clickClothChangeCloseBtn');
  }

  private onSellStore(): void {
    this.destroy();
    guide.reportAction('clickClothChangeStoreBtn');
    void ModuleManager.open('sellStore.SellStoreModule');
  }

  private openTemple(): void {
    this.destroy();
    void ModuleManager.open('familyTailor.FamilyTailorModule', { type: TEMPLE });
    guide.reportAction('clickClothTempleIcon');
  }
}
