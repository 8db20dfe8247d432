import { BaseLayer } from '#core/base/BaseLayer';
import { DisplayUtil } from '#core/util/DisplayUtil';
import { blur } from '#engine/filters';
import { Snapshot } from '#engine/Snapshot';
import type { HitArea, Sprite } from '#engine/Sprite';
import { DESIGN_WIDTH, stage } from '#engine/stage';
import { closingScreens } from './popup';

/**
 * The layers of the stage. `setup` adds them from bottom to top. The number that each `BaseLayer` gets is not its
 * position.
 */
export class LayerManager {
  static mapLayer: BaseLayer;
  static joyLayer: BaseLayer;
  static battleLayer: BaseLayer;
  static battleUILayer: BaseLayer;
  static uiLayer: BaseLayer;
  static screenShotLayer: BaseLayer;
  static mainLayer: BaseLayer;
  static upMainLayer: BaseLayer;
  static alertLayer: BaseLayer;
  static loadingLayer: BaseLayer;
  static guideLayer: BaseLayer;
  static systemLayer: BaseLayer;

  /**
   * Distance by which some layers are shifted to center their content. The content has the design width, which can be
   * smaller than the width of the stage.
   */
  static get OFFSET(): number {
    return (stage.width - DESIGN_WIDTH) / 2;
  }

  /** Hit area for screens on a shifted layer that take all taps on the stage. */
  static readonly wholeStage: HitArea = {
    contains: (x, y) => Math.abs(x - DESIGN_WIDTH / 2) <= stage.width / 2 && y >= 0 && y < stage.height,
  };

  static setup(): void {
    const add = (number: number) => stage.addChild(new BaseLayer(number));
    LayerManager.mapLayer = add(0);
    LayerManager.joyLayer = add(1);
    LayerManager.battleLayer = add(3);
    LayerManager.battleUILayer = add(4);
    LayerManager.uiLayer = add(5);
    LayerManager.screenShotLayer = add(2);
    LayerManager.mainLayer = add(6);
    LayerManager.upMainLayer = add(7);
    LayerManager.alertLayer = add(8);
    LayerManager.loadingLayer = add(9);
    LayerManager.guideLayer = add(10);
    LayerManager.systemLayer = add(11);

    // An extra tap after a screen has closed must not open anything on the map or the main interface.
    for (const layer of [LayerManager.mapLayer, LayerManager.uiLayer]) layer.ignoresExtraTaps = true;
    const { mainLayer, battleUILayer, loadingLayer } = LayerManager;
    for (const layer of [mainLayer, battleUILayer, loadingLayer]) {
      layer.fitStage = () => {
        layer.size(stage.width, stage.height).x = LayerManager.OFFSET;
      };
      layer.fitStage();
    }
  }

  /** Keeps a part of a screen at the distance `x` from the stage's left edge, although its layer is shifted. */
  static keepLeft<Part extends Sprite>(part: Part, x = part.x): Part {
    part.fitStage = () => {
      part.x = x - LayerManager.OFFSET;
    };
    part.fitStage();
    return part;
  }

  /**
   * Returns a blurred picture of the stage, to show behind a panel. The guide, the system layer and closing screens are
   * left out, because they disappear before the panel does. The caller must dispose of the picture.
   */
  static createScreenShot(): Snapshot {
    const passing = [LayerManager.guideLayer, LayerManager.systemLayer, ...closingScreens()];
    for (const thing of passing) thing.visible = false;
    const picture = DisplayUtil.coverStage(new Snapshot(stage, [blur(5)]));
    for (const thing of passing) thing.visible = true;
    return picture;
  }

  static hideScreenShot(): void {
    LayerManager.screenShotLayer.visible = false;
    LayerManager.screenShotLayer.mouseEnabled = false;
  }
}
