/*
 * Shows the sets of characters, the progress and reward of the chosen set, and a board with its
 * figures. A choice runs the list's `selectHandler`, which updates the texts at once and then
 * starts loading the board. Several boards can be loading at the same time, so `boards` numbers
 * the requests and an outdated one draws nothing. A claim opens a panel with the bonuses and then
 * redraws the texts and the list.
 */
import { CollectManager } from '#clientCore/collection/CollectManager';
import type { CoRoleInfo } from '#clientCore/collection/CoRoleInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { setActionKey } from '#core/component/busy';
import * as pathConfig from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { Image } from '#engine/Image';
import { CO_TYPE } from '#rules/collection';
import type { CgIconRenderUI } from '#ui/collection/CgIconRenderUI';
import { RolePanelUI } from '#ui/collection/RolePanelUI';
import { CoPanel } from './CoPanel';
import { CoRoleRewardPanel } from './CoRoleRewardPanel';
import { fillBar } from './fillBar';
import { boxFrame } from './frames';

/** The top left corner of each role's picture on the board, by role id. */
type Positions = Record<string, [x: number, y: number]>;

const NOT_OWNED_ALPHA = 0.5;

/** The sets of characters. The player can claim a reward for each complete set. */
export class CoRolePanel extends CoPanel<ViewOf<typeof RolePanelUI>> {
  private readonly list = this.ui.bindList(this.ui.list, {
    render: (cell, set: CoRoleInfo, index) => showSet(cell, set, index === this.list.selectedIndex),
  });
  /** Counts the boards that were requested. Only the last one is drawn. */
  private boards = 0;

  constructor() {
    super(new (viewOf(RolePanelUI))());
    const { ui } = this;
    this.list.selectHandler = () => this.onListSelect();
    ui.onClick(ui.btnPre, () => this.onChangePage(-1));
    ui.onClick(ui.btnNext, () => this.onChangePage(1));
    ui.onClick(ui.btnRwd, () => this.onGetRwd());
    // No set is chosen until the data arrives, so the button is off and the bar stands at 0 of 1.
    ui.btnRwd.disabled = true;
    fillBar(ui.imgMask, 0, 1);
  }

  override async show(): Promise<void> {
    await this.ui.wait(CollectManager.instance.reqInfo(CO_TYPE.ROLE));
    // The page is kept between openings, so the first set may still be chosen from last time.
    // Dropping the choice makes `select(0)` a real change of index, after the new array is in
    // place.
    this.list.selectedIndex = -1;
    this.list.array = CollectManager.instance.getCoRoleInfos();
    this.select(0);
  }

  private select(index: number): void {
    this.list.selectedIndex = index;
    this.list.scrollTo(index);
  }

  private onChangePage(step: number): void {
    const index = this.list.selectedIndex + step;
    // Steps beyond either end are ignored. With 5 sets, index 4 plus 1 gives 5, and the choice
    // stays where it is.
    if (index >= 0 && index < this.list.length) this.select(index);
  }

  private onListSelect(): void {
    // The texts and the button need no loading, so they change at once while the board follows
    // later.
    this.showView();
    void this.showBoard(this.list.selectedItem!.id);
  }

  private showView(): void {
    const { txtTitle, txtProgress, imgMask, btnRwd } = this.ui;
    const { id, xlsInfo, progress, rewarded, isClaimable } = this.list.selectedItem!;
    txtTitle.text = xlsInfo.cgTitle;
    txtProgress.text = `${progress.have}/${progress.total}`;
    fillBar(imgMask, progress.have, progress.total);
    btnRwd.index = boxFrame(rewarded);
    btnRwd.disabled = !isClaimable;
    setActionKey(btnRwd, id);
  }

  private async showBoard(setId: number): Promise<void> {
    const board = this.ui.boxImgCon;
    // Taken before the wait and compared after it. If the player quickly opens three sets, the
    // counter stands at 3, so the requests numbered 1 and 2 stop when their files arrive.
    const asked = ++this.boards;
    // The old figures go before the loading starts, so they do not stand under the new set's
    // title. The loop runs over a copy because disposing of a picture can change `children`.
    for (const picture of [...board.children]) picture.dispose();
    const folder = pathConfig.getCollectionRoleBase(setId);
    await this.ui.wait(res.load(`${folder}position.json`));
    const positions: Positions | null = res.get(`${folder}position.json`);
    // Without a position file the board stays empty, while the texts and the reward still work.
    if (asked !== this.boards || !positions) return;
    board.addChild(new Image(`${folder}bg.png`));
    // Number keys come in ascending order, not in the order of the file. So figures with higher ids are drawn on top.
    for (const [roleId, [x, y]] of Object.entries(positions)) {
      const figure = board.addChild(new Image(`${folder}${roleId}.png`)).pos(x, y);
      // Object keys are strings, so the id is turned back into a number for the lookup. Characters
      // that the player lacks are drawn half transparent.
      figure.alpha = RoleManager.instance.getRoleById(Number(roleId)) ? 1 : NOT_OWNED_ALPHA;
    }
  }

  private async onGetRwd(): Promise<void> {
    // The id is taken before the wait, so the claim is for the set chosen at the time of the tap.
    // `showView` reads the choice again afterwards and draws the set that is chosen by then.
    const { id } = this.list.selectedItem!;
    await this.ui.wait(this.claim(id));
    this.showView();
    this.list.refresh();
  }

  /** Claims a set's reward, and shows the bonuses even if the album has closed meanwhile. */
  private async claim(id: number): Promise<void> {
    // If the claim throws, the next line is not reached and no bonuses are shown.
    const bonuses = await CollectManager.instance.getCoRoleReward(id);
    new CoRoleRewardPanel().show(this.ui, bonuses);
  }
}

function showSet(cell: ViewOf<typeof CgIconRenderUI>, set: CoRoleInfo, isChosen: boolean): void {
  cell.img.skin = pathConfig.getCollectionRoleIcon(set.id);
  cell.imgRed.visible = set.isClaimable;
  const { ani1 } = cell;
  // A chosen cell rests on the last frame and the others on frame 0. A cell already at rest is
  // held there, so a plain redraw does not replay the animation. With 12 frames, a newly chosen
  // cell at frame 0 plays towards frame 11, and one that loses the choice plays from 11 towards 0.
  const restingFrame = isChosen ? ani1.frameCount - 1 : 0;
  if (ani1.frame === restingFrame) ani1.gotoAndStop(restingFrame);
  else ani1.play(ani1.frame, false, restingFrame);
}
