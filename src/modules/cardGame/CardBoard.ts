import { shuffled } from '#core/util/shuffled';
import type * as xls from '#core/xls/xls';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { CARD } from '#ui/cardGame/CardRenderUI';
import { CardRender } from './CardRender';

const ROW_NUM = 4;
const ROW_PITCH = 148;
const FALL_TIME = 200;
const columnPitch = (columns: number) => (columns === 5 ? 130 : 170);

/** The cards of one attempt: those on the board, and those still to come. */
export class CardBoard {
  /** The cards on the board, by column, from the top down. */
  private _cardArr: CardRender[][] = [];
  private _cardPool: number[] = [];

  constructor(
    private readonly area: Sprite,
    private readonly config: xls.Row<'gameReveChapter'>,
  ) {}

  get leftNum(): number {
    return this._cardArr.flat().length + this._cardPool.length;
  }

  createMap(): void {
    for (const old of [...this.area.children]) old.dispose();
    this._cardPool = this.createCardPool();
    this._cardArr = Array.from({ length: this.config.columns }, (_, col) =>
      Array.from({ length: ROW_NUM }, (_, row) => {
        const card = this.deal(col, row);
        card.y = this.setPos(card);
        return card;
      }),
    );
  }

  /** Removes cards. While the pool lasts, their columns close up and are filled again; after that the gaps stay. */
  remove(cards: readonly CardRender[]): void {
    this._cardArr = this._cardArr.map((column) => column.filter((card) => !cards.includes(card)));
    for (const card of cards) card.dispose();
    if (this._cardPool.length === 0) return;
    for (const [col, column] of this._cardArr.entries()) {
      while (column.length < ROW_NUM) column.unshift(this.deal(col, ROW_NUM - 1 - column.length));
      for (const [row, card] of column.entries()) {
        card.row = row;
        Tween.to(card, { y: this.setPos(card) }, FALL_TIME);
      }
    }
  }

  private createCardPool(): number[] {
    return shuffled(
      this.config.elementGroup.flatMap(({ v1: face, v2: count }) => Array<number>(count).fill(face)),
    );
  }

  /** Takes the next card from the pool, and places it just above the board. */
  private deal(col: number, row: number): CardRender {
    return this.area.addChild(new CardRender(this._cardPool.shift()!, col, row)).pos(0, -CARD.height);
  }

  /** Puts a card into its column, and returns the y of its slot. */
  private setPos(card: CardRender): number {
    card.name = `${card.row}_${card.col}`;
    card.x = card.col * columnPitch(this.config.columns);
    return card.row * ROW_PITCH;
  }
}
