/*
 * Turns one drag into a chain of equal flowers. The constructor puts a highlight over each flower
 * with the first one's id and joins that first flower; `dragTo` then passes the cells crossed
 * since the last pointer position to `cross`, which adds a flower, takes the last one back or does
 * nothing. `blocks`, the lines and the `joined` state of the highlights change together, so there
 * is one line fewer than there are flowers. `cancleLink` clears the view but leaves `blocks` for
 * the caller to read.
 */
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Image } from '#engine/Image';
import { CELL } from '#ui/linkGame/BlockUI';
import type { LinkGameModuleUI } from '#ui/linkGame/LinkGameModuleUI';
import type { Block } from './Block';
import { BlockSelect } from './BlockSelect';
import type { LinkBoard } from './LinkBoard';
import {
  type Cell,
  type Chapter,
  cellsAlong,
  checkIsNear,
  type Element,
  flowerSkin,
  growthOf,
  middleOf,
  type Spot,
} from './linkRules';

/**
 * Factors for the length of a line. The middles of diagonal neighbours are about 1.41 sides apart,
 * those of straight neighbours 1 side, so a diagonal needs the longer line.
 */
const STRETCH = { STRAIGHT: 1.2, DIAGONAL: 1.6 };

/** The chain that one drag draws, with its lines and highlights over the dimmed board. */
export class LinkChain {
  /** The flowers of the chain, in the order in which they joined it. */
  readonly blocks: Block[] = [];
  readonly element: Element;
  private readonly highlights = new Map<Block, BlockSelect>();

  constructor(
    private readonly view: ViewOf<typeof LinkGameModuleUI>,
    private readonly chapter: Chapter,
    private readonly board: LinkBoard,
    start: Cell,
    private pointer: Spot,
  ) {
    const first = board.blockAt(start);
    this.element = xls.get('gameLinkElement').get(first.id)!;
    for (const block of board.blocksOf(first.id)) {
      const highlight = view.boxSelectCon.addChild(new BlockSelect(block.id, board.grid.size));
      highlight.setPos(block.row, block.col);
      // The highlight stands in for the icon until `cancleLink` shows it again.
      block.iconDisplay = false;
      this.highlights.set(block, highlight);
    }
    view.boxLink.visible = true;
    this.pushBlockToLink(first);
    this.updateDetail();
  }

  dragTo(pointer: Spot): void {
    for (const cell of cellsAlong(this.board.grid, this.pointer, pointer))
      this.cross(this.board.blockAt(cell));
    this.pointer = pointer;
    this.updateDetail();
  }

  /** Removes the chain's lines and highlights from the board. */
  cancleLink(): void {
    const { boxLink, boxDetail, boxLineCon, boxSelectCon } = this.view;
    boxLink.visible = boxDetail.visible = false;
    // A second call finds the map and both containers empty, so it changes no flower.
    for (const block of this.highlights.keys()) block.iconDisplay = true;
    for (const part of [...boxLineCon.children, ...boxSelectCon.children]) part.dispose();
    this.highlights.clear();
  }

  private cross(block: Block): void {
    const { blocks } = this;
    if (!this.highlights.has(block)) return;
    // Going back to the flower before the last undoes the last step. In a chain A, B, C, crossing
    // B removes C, while crossing A does nothing. A chain of one flower has no `at(-2)`, so its
    // first flower stays.
    if (block === blocks.at(-2)) this.removeBlockToLink();
    else if (!blocks.includes(block) && checkIsNear(block, blocks.at(-1)!)) this.pushBlockToLink(block);
  }

  private pushBlockToLink(block: Block): void {
    const last = this.blocks.at(-1);
    if (last) this.drawLine(last, block);
    this.blocks.push(block);
    this.highlights.get(block)!.joined = true;
  }

  private removeBlockToLink(): void {
    this.highlights.get(this.blocks.pop()!)!.joined = false;
    // Lines are added in the order of the joins, so the last child is the one that led to the
    // removed flower.
    this.view.boxLineCon.children.at(-1)!.dispose();
  }

  private drawLine(start: Cell, end: Cell): void {
    const { grid } = this.board;
    const [from, to] = [middleOf(grid, start), middleOf(grid, end)];
    const stretch = start.row === end.row || start.col === end.col ? STRETCH.STRAIGHT : STRETCH.DIAGONAL;
    const line = this.view.boxLineCon.addChild(new Image('linkGame/横连.png'));
    line.anchorX = line.anchorY = 0.5;
    // From radians to degrees. As y grows downwards, a step to the right gives 0 and a step down
    // gives 90.
    line.rotation = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
    line.scale((stretch * grid.size) / CELL, grid.size / CELL).pos((from.x + to.x) / 2, (from.y + to.y) / 2);
  }

  private updateDetail(): void {
    const { boxDetail, imgDetail, txtDetailNum } = this.view;
    const growth = growthOf(this.chapter, this.element, this.blocks.length);
    // An element that grows shows the box even at zero: with a `longLink` of 6, five flowers give
    // x0 and six give x1.
    boxDetail.visible = growth !== null;
    if (!growth) return;
    boxDetail.pos(this.pointer.x, this.pointer.y);
    imgDetail.skin = flowerSkin(growth.id);
    txtDetailNum.text = `x${growth.count}`;
  }
}
