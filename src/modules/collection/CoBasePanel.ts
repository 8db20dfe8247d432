/*
 * Shows the player's name, portrait and frame, and the tiles that lead to the album's other pages.
 * The player's data is drawn at once from `LocalInfo`, while the bars wait for the server's reply.
 * The order of `tiles` ties the two together, since a tile's index picks its percentage in the
 * reply. Closing this page closes the whole module instead of turning to another page.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as net from '#core/net/net';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { pb } from '#pb';
import { BasePanelUI } from '#ui/collection/BasePanelUI';
import { CoPanel } from './CoPanel';
import { fillBar } from './fillBar';
import { PANEL, turnTo } from './PANEL';

/**
 * The server's values are percentages, so a value of 45 fills 45 of 100 parts of a bar.
 */
const ALL = 100;

/** The album's front page. */
export class CoBasePanel extends CoPanel<ViewOf<typeof BasePanelUI>> {
  /** The tiles, in the order of the values in the server's `progress`. */
  private readonly tiles = [
    { tile: this.ui.imgEvent, bar: this.ui.pro_0, page: PANEL.EVENT },
    { tile: this.ui.imgBadge, bar: this.ui.pro_1, page: PANEL.BADGE },
    { tile: this.ui.imgRole, bar: this.ui.pro_2, page: PANEL.ROLE },
    { tile: this.ui.imgCollect, bar: this.ui.pro_3, page: PANEL.COLLECT },
    { tile: this.ui.imgCg, bar: this.ui.pro_4, page: PANEL.CG },
    { tile: this.ui.imgCloth, bar: this.ui.pro_5, page: PANEL.CLOTH },
    { tile: this.ui.imgGarden, bar: this.ui.pro_6, page: PANEL.GARDEN },
  ];

  constructor() {
    super(new (viewOf(BasePanelUI))());
    for (const { tile, page } of this.tiles) this.ui.onClick(tile, () => turnTo(page));
  }

  override async show(): Promise<void> {
    const { ui } = this;
    ui.txtName.text = LocalInfo.userInfo.nick;
    ui.imgHead.skin = LocalInfo.headImgUrl;
    ui.imgFrame.skin = LocalInfo.frameImgUrl;
    const { progress } = await ui.wait(net.sendAndWait(new pb.cs_get_collection_total_progress()));
    // The cut keeps `index` within `tiles` if the reply has more values than there are tiles. With
    // fewer values, the remaining bars are left as they are.
    for (const [index, percent] of progress.slice(0, this.tiles.length).entries()) {
      const { tile, bar } = this.tiles[index];
      bar.visible = !tile.disabled;
      bar.txt.text = `${percent}%`;
      fillBar(bar.imgMask, percent, ALL);
    }
  }

  protected override onClose(): void {
    ModuleManager.closeModuleByName('collection');
  }
}
