import * as alert from '#clientCore/alert/alert';
import type { SmallAlert } from '#clientCore/alert/SmallAlert';
import type { Bone } from '#clientCore/bone/Bone';
import { BoneMgr } from '#clientCore/bone/BoneMgr';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import type { MapBean } from '#clientCore/map/MapBean';
import type { MapTouchObject } from '#clientCore/map/MapTouchObject';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import { BC } from '#core/event/BC';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { getSoundUrl } from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { RedPoint } from '#core/util/RedPoint';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Ease, Tween } from '#engine/Tween';
import { READY_TO_GROW, SCIENCE_LEVEL } from '#rules/scienceTree';
import { playLight, ScienceOpenButton } from './ScienceOpenButton';

/**
 * The picture of the open tree, and its x. It is narrower than the picture of the closed tree, which has brambles at
 * its side.
 */
const OPENED_PICTURE = { skin: 'res/mapObj/1004.png', x: 21 };
const BOUNCE = { height: 50, time: 500 };
const AGREED = 'clickAlertShowSmallSureBtn';

/** The tree in the garden that opens the sciences. It is overgrown until the player has it cleaned. */
export class ScienceTreeBean implements MapBean {
  private readonly tree = ScienceTreeManager.ins;
  private _mainUI!: MapTouchObject;
  private _lightMovie!: Bone;
  private _arrow?: Image;
  private _destroy = false;
  private button?: ScienceOpenButton;
  private question?: SmallAlert;
  /** True from the player's confirmation until the tree has been cleaned, or the server has refused. */
  private isOpening = false;
  private cleaning?: Bone;

  start(object: MapTouchObject): void {
    this._mainUI = object;
    BC.addEvent(object, EventManager, globalEvent.USER_LEVEL_UP, this, this.checkOpen);
    guide.provideTargets(object, 'scienceTreeBean', (name) => {
      if (name === 'showScienceExpandBtn') return this.button;
      return name === 'scienceTreeImg' ? object : null;
    });
    registerNodeFinder('scienceTree', (thing) =>
      thing ? { button: this.button, arrow: this._arrow }[thing] : object,
    );
    this.checkOpen();
    if (this.tree.isOpen) this.treeOpen();
    this._lightMovie = playLight(object);
    this.redPointChange();
  }

  touch(): void {
    if (!this.tree.isOpen || this.isOpening || ModuleManager.opening) return;
    const picture = LayerManager.createScreenShot();
    this.clearGuide();
    ModuleManager.open('scienceTree.ScienceTreeModule', picture).catch((reason) => {
      // If the screen has already taken over the picture, the screen has also disposed of it.
      if (!picture.container.destroyed) picture.dispose();
      throw reason;
    });
    this.redPointChange();
    guide.reportAction('clickScienceTreeImg');
  }

  redPointChange(): void {
    this._lightMovie.visible = this.tree.isOpen && RedPoint.checkShow([READY_TO_GROW]);
  }

  destory(): void {
    this._destroy = true;
    BC.removeEvent(this._mainUI);
    registerNodeFinder('scienceTree', () => undefined);
    this.question?.destroy();
    this._lightMovie.dispose();
    if (!this.cleaning) return;
    // The animation ends with the map. Tell the guide, or it would wait for the end for ever.
    this.cleaning.dispose();
    this.onCleaned();
  }

  // ---- opening

  private checkOpen(): void {
    if (this.tree.isOpen || this.isOpening || this.button || LocalInfo.userLv < SCIENCE_LEVEL) return;
    const { width, height } = this._mainUI;
    this.button = this._mainUI.addChild(new ScienceOpenButton().pos(width / 2, height / 2));
    this.button.on(Events.CLICK, this, this.ask);
  }

  private ask(): void {
    this.question = alert.showSmall('是否开启家园绿萝藤?', {
      callBack: { caller: this, funArr: [this.open] },
    });
    guide.reportAction('clickOpenScienctTree');
  }

  private async open(): Promise<void> {
    this.button?.dispose();
    this.button = undefined;
    this.isOpening = true;
    try {
      await this.tree.open();
    } catch (reason) {
      this.offerAgain();
      throw reason;
    }
    if (!this._destroy) this.showCleanMovie();
    if (guide.currentStep().operationBehavior === AGREED) {
      guide.reportAction(AGREED);
      guide.highlight(null);
    }
    if (this._destroy) this.onCleaned();
  }

  private offerAgain(): void {
    if (this._destroy) return;
    this.isOpening = false;
    this.checkOpen();
    // A guide that waits for the confirmation blocks all other taps, so ask again at once.
    if (guide.currentStep().operationBehavior === AGREED) this.ask();
  }

  private showCleanMovie(): void {
    SoundManager.instance.playSound(getSoundUrl('extend'));
    this.cleaning = BoneMgr.ins.play('res/animate/expand/expand_1.sk', 0, false, this._mainUI);
    this.cleaning.pos(this._mainUI.width / 2, this._mainUI.height / 2);
    this.cleaning.once(Events.COMPLETE, this, this.onCleaned);
  }

  private onCleaned(): void {
    this.cleaning = undefined;
    this.isOpening = false;
    if (!this._destroy) {
      this.showGuide();
      this.treeOpen();
    }
    guide.reportAction('cleanMoviePlayOver');
  }

  private treeOpen(): void {
    Object.assign(this._mainUI.mapImg!, OPENED_PICTURE);
  }

  // ---- the arrow that points out the open tree

  private showGuide(): void {
    const { width, height } = this._mainUI;
    this._lightMovie.visible = true;
    this._arrow = Object.assign(new Image('commonUI/arrowTips.png'), { anchorX: 0.5, anchorY: 0.5 });
    this._mainUI.addChild(this._arrow.pos(width / 2, height / 2));
    bounce(this._arrow, -BOUNCE.height);
  }

  private clearGuide(): void {
    this._arrow?.dispose();
    this._arrow = undefined;
  }
}

/** Moves the picture up and down until it is disposed of. */
function bounce(picture: Image, by: number): void {
  Tween.to(picture, { y: picture.y + by }, BOUNCE.time, Ease.linearNone, () => bounce(picture, -by));
}
