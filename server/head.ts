import { update } from '#proto/fields';
import { HEAD_CURRENCY, HEAD_KIND } from '#rules/head';
import type { Row } from '#rules/tables';
import { describePlayer, levelOf, profile } from './account';
import { hasPiece, piecesOfSuit } from './clothes';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row, table } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import { petCard } from './flowerPet';
import { take } from './item';

type HeadTable = 'userHead' | 'userHeadFrame';

/** The table of each `type` in a request: 1 for head images, 2 for their frames. */
const HEAD_TABLES: Record<number, HeadTable> = { 1: 'userHead', 2: 'userHeadFrame' };

const heads = playerData('heads', () => ({
  bought: [] as number[],
  /** Id of the chosen head image, or 0. */
  image: 0,
  /** Id of the chosen frame, or 0. */
  frame: 0,
}));

function owns(world: World, player: Player, offer: Row<HeadTable>): boolean {
  const { v1: kind, v2: need } = offer.require;
  if (heads(player).bought.includes(offer.headId)) return true;
  const ownSex = profile(player).sex;
  if ('sex' in offer && offer.sex !== ownSex) return false;
  if (kind === HEAD_KIND.LEVEL) return levelOf(player) >= need;
  if (kind === HEAD_KIND.SUIT) return piecesOfSuit(need, ownSex).every((id) => hasPiece(player, id));
  return kind === HEAD_KIND.PET_CARD && petCard(world, player) >= need;
}

function ownedOf(world: World, player: Player, name: HeadTable): number[] {
  const rows = [...table(name).values()];
  return rows.filter((each) => owns(world, player, each)).map(({ headId }) => headId);
}

/**
 * Whether the player may use an image or frame. The player may keep the present one, even if it came with a pet card
 * that has expired.
 */
function mayWear(world: World, player: Player, name: HeadTable, id: number, worn: number): boolean {
  const wanted = row(name, id);
  return id === worn || (wanted !== undefined && owns(world, player, wanted));
}

/** Returns the image of players who have not chosen one. It depends on the sex. */
function firstHead(player: Player): number {
  return [...table('userHead').values()].find(({ sex }) => sex === profile(player).sex)!.headId;
}

describePlayer((_world, player) => {
  const { image, frame } = heads(player);
  return { headImage: image || firstHead(player), headFrame: frame };
});

export default feature({
  handlers: {
    get_head_images_and_frames: (world, player) => ({
      headImages: ownedOf(world, player, 'userHead'),
      headFrames: ownedOf(world, player, 'userHeadFrame'),
    }),
    set_head_image_or_frame(world, player, { headImageId, headFrameId }) {
      const worn = heads(player);
      const isFine =
        mayWear(world, player, 'userHead', headImageId, worn.image) &&
        (headFrameId === 0 || mayWear(world, player, 'userHeadFrame', headFrameId, worn.frame));
      if (!isFine) throw new GameError(REFUSED.NO_SUCH_ITEM);
      update(worn, { image: headImageId, frame: headFrameId });
      world.emitAction(player, 'choose head');
      return {};
    },
    buy_head_image_or_frame(world, player, { type, itemId }) {
      const wanted = HEAD_TABLES[type] && row(HEAD_TABLES[type], itemId);
      if (!wanted) throw new GameError(REFUSED.NO_SUCH_ITEM);
      if (owns(world, player, wanted)) throw new GameError(REFUSED.OWNED_ALREADY);
      const { v1: kind, v2: price } = wanted.require;
      if (!HEAD_CURRENCY[kind]) throw new GameError(REFUSED.NOT_FOR_SALE);
      take(world, player, [{ id: HEAD_CURRENCY[kind], cnt: price }]);
      heads(player).bought.push(itemId);
      return {};
    },
  },
});
