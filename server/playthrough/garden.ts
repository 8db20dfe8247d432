/*
 * Runs the player's garden: collects output, buys, places and upgrades workshops, starts
 * production, and plants and tends flowers. Each chore enters the garden again and works on the
 * buildings that the server returns, so no chore depends on a list that an earlier one has made
 * stale. Production and sowing share the `NeededGoods` of the caller: missing goods come first,
 * and what remains of the capacity goes to stock or to a mix of flowers. Buildings that already
 * exist are addressed by their `getTime`.
 */
import { pb } from '#pb';
import { HOME_MAP, IN_PACKAGE, ITEM_KIND, ITEM_OPT, MAP_TYPE } from '#rules/map';
import { TREE_BUILDING_TYPE } from '#rules/spirittree';
import type { Row } from '#rules/tables';
import { row } from '../core/tables';
import { kindOfBuilding } from '../gardens/homeData';
import { levelOfWorkshop } from '../gardens/progress';
import { Ground } from './Ground';
import { formulaOf, type NeededGoods } from './NeededGoods';
import { rowsOf, type ScriptedPlayer } from './ScriptedPlayer';
import { buy, SHELF, shelf } from './shopping';
import { type AcceptedTask, acceptedTasks, CONDITION, isMilestone } from './tasks';

/** Money that is kept for seeds when a workshop is bought. */
const SEED_MONEY = 1000;
/** Minimum number of petals from one flower. */
const YIELD = 2;
/** Number of products that a workshop makes in advance when none is needed now. */
const IN_STOCK = 6;

type FlowerRow = Row<'flowerPlant'>;

const isFlower = ({ buildId }: pb.Build) => kindOfBuilding(buildId) === ITEM_KIND.FLOWER;
const isWorkshop = ({ buildId }: pb.Build) => kindOfBuilding(buildId) === ITEM_KIND.WORKSHOP;

/** Enters the player's own garden and returns the buildings on the map. */
async function goHome(me: ScriptedPlayer): Promise<pb.Build[]> {
  return (await me.ask('enter_map', { type: MAP_TYPE.HOME, mapId: HOME_MAP, mapData: String(me.uid) }))
    .builds;
}

export async function harvest(me: ScriptedPlayer): Promise<void> {
  await goHome(me);
  await me.attempt('one_click_get_output');
}

/** Buys each workshop that the shop offers, and places it in the garden. */
export async function buildWorkshops(me: ScriptedPlayer): Promise<void> {
  // A function rather than a value, because the purchases below change the package and it must be
  // read again after them.
  const packed = async () => (await me.ask('get_all_builds_info')).builds;
  const standing = await goHome(me);
  // A workshop can stand on the map or lie in the package. Both are checked, so that none is
  // bought twice.
  const owned = [...standing, ...(await packed())].map(({ buildId }) => buildId);
  for (const id of shelf(me, SHELF.WORKSHOPS)) if (!owned.includes(id)) await buy(me, id, 1, SEED_MONEY);
  for (const { buildId, getTime, whereIs } of await packed()) {
    // The ground is built from a fresh list for each workshop, so that the one placed just before
    // counts as occupied. Without a free spot the workshop stays in the package.
    const pos = whereIs === IN_PACKAGE && new Ground(await goHome(me), me.openedAreas).take(buildId);
    if (pos) await me.ask('map_build_opt', { itemInfo: [new pb.mapItem({ buildId, getTime, pos })] });
  }
}

/**
 * Raises each workshop by at most one level per call. A workshop without a row for the next level
 * is left as it is.
 */
export async function raiseWorkshops(me: ScriptedPlayer): Promise<void> {
  for (const { buildId, getTime, attrs } of (await goHome(me)).filter(isWorkshop)) {
    const next = levelOfWorkshop(buildId, attrs!.hAttrs!.level + 1);
    if (next && me.has(next.item)) await me.attempt('build_upgrade_level', { getTime });
  }
}

export async function runWorkshops(me: ScriptedPlayer, wishes: NeededGoods): Promise<void> {
  for (const { buildId, getTime, attrs } of (await goHome(me)).filter(isWorkshop)) {
    // A workshop that still has products in it gets no new order.
    if (attrs!.hAttrs!.total > 0) continue;
    const { outputItem, material } = formulaOf(buildId);
    const { stackLimit } = levelOfWorkshop(buildId, attrs!.hAttrs!.level)!;
    // Number of products that the materials allow, limited by the stack. If one product needs 3 of
    // one material and 2 of another, and 10 and 5 are held, the result is min(stackLimit, 3, 2),
    // so 2 with a limit of 20.
    const enoughFor = (held: (id: number) => number) =>
      Math.min(stackLimit, ...material.map(({ v1, v2 }) => Math.floor(held(v1) / v2)));
    // Wished products may use up everything in the bag, unlike those made for stock.
    const wished = Math.min(
      wishes.missing.get(outputItem) ?? 0,
      enoughFor((id) => me.count(id)),
    );
    const spare = (id: number) => Math.min(wishes.spareOf(id), me.count(id));
    // Falls back to stock when nothing is wished. If a wished product lacks materials, this gives
    // 0 too, since `spare` never exceeds what the bag holds.
    const addNum = wished || Math.min(IN_STOCK, enoughFor(spare));
    if (addNum > 0) await me.ask('add_product_in_build', { getTime, addNum });
  }
}

/** Flowers to plant, the most important first: for tasks, then for missing goods, then all unlocked kinds in turn. */
function* flowersToSow(
  me: ScriptedPlayer,
  errands: AcceptedTask[],
  wishes: NeededGoods,
): Generator<FlowerRow> {
  const known = rowsOf('flowerPlant').filter(({ unlock }) => unlock <= me.level);
  // Gives an empty list for a flower that is not found, so targets that are still locked are
  // skipped.
  const times = (flower: FlowerRow | undefined, count: number) => (flower ? Array(count).fill(flower) : []);
  for (const { target, left } of errands.sort((a, b) => Number(isMilestone(b)) - Number(isMilestone(a))))
    yield* times(
      known.find(({ flowerId }) => flowerId === target),
      left,
    );
  // Rounds up to whole flowers: 5 missing petals at 2 per flower make 3 flowers.
  for (const [id, count] of wishes.missing)
    yield* times(
      known.find(({ outputItem }) => outputItem === id),
      Math.ceil(count / YIELD),
    );
  // Each round offers every unlocked kind once, last table row first. With at least one kind
  // unlocked, this yields enough candidates to fill the whole plant limit. The caller stops
  // reading when its room is used up.
  for (let round = 0; round < plantLimit(me); round++) yield* known.toReversed();
}

/**
 * The limit depends on the level of the tree. The table must have a row for that level, or this
 * throws.
 */
const plantLimit = (me: ScriptedPlayer): number =>
  rowsOf('manageBuildingUpdate').find(
    ({ buildingTypeId, level }) => buildingTypeId === TREE_BUILDING_TYPE && level === me.treeLevel,
  )!.plantLimit;

export async function sow(me: ScriptedPlayer, wishes: NeededGoods): Promise<void> {
  const standing = await goHome(me);
  const ground = new Ground(standing, me.openedAreas);
  // Can be zero or less, in which case the loop below ends before it places anything.
  const room = plantLimit(me) - standing.filter(isFlower).length;
  // Groups the places by flower, so that the seeds of one kind are bought together and planted
  // with one request.
  const beds = new Map<number, pb.mapItem[]>();
  let count = 0;
  for (const { flowerId: buildId } of flowersToSow(me, await acceptedTasks(me, CONDITION.PLANT), wishes)) {
    if (count >= room) break;
    const pos = ground.take(buildId);
    if (!pos) continue;
    beds.set(buildId, [...(beds.get(buildId) ?? []), new pb.mapItem({ buildId, pos })]);
    count++;
  }
  for (const [flowerId, itemInfo] of beds) {
    const seed = row('flowerPlant', flowerId)!.plantExpend;
    // With 5 places and 3 seeds in the bag, 2 are bought. At zero or below, planting needs no
    // purchase. If the purchase fails, this kind is not planted at all.
    const lacking = itemInfo.length - me.count(seed);
    if (lacking <= 0 || (await buy(me, seed, lacking))) await me.ask('map_build_opt', { itemInfo });
  }
}

/** Waters and fertilises new flowers. Weeds are ignored, since they grow while the player is away. */
export async function tend(me: ScriptedPlayer): Promise<void> {
  const itemInfo = (await goHome(me))
    .filter((build) => isFlower(build) && build.attrs!.sAttrs!.beginTime === 0)
    .flatMap(({ getTime }) =>
      [ITEM_OPT.WATER, ITEM_OPT.FERTILISE].map((opt) => new pb.mapItem({ getTime, opt })),
    );
  // Sends one request for all flowers, and none when there are no new ones.
  if (itemInfo.length > 0) await me.ask('map_build_produce_opt', { itemInfo });
}
