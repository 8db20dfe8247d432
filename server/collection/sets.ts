// Rewards for complete suits and complete sets of roles. Each can be claimed once.
import { pb } from '#pb';
import { KIND, kindOf } from '#rules/item';
import type { Row, Tables } from '#rules/tables';
import { GameError } from '../core/GameError';
import { row, table } from '../core/tables';
import { type Player, playerData, type World } from '../core/World';
import { count, give, toItems } from '../item';
import { findRole, leadOf } from '../role';
import { CLAIMED_BEFORE, NO_SUCH_REWARD, NOT_REACHED } from './refusals';

const claimed = playerData('collectedSets', () => ({ suits: [] as number[], roles: [] as number[] }));

/** All sets in one table, and which of them players have completed and claimed. */
class Sets<Name extends keyof Tables> {
  constructor(
    private readonly tableName: Name,
    private readonly claimedBy: (player: Player) => number[],
    private readonly isComplete: (player: Player, id: number) => boolean,
  ) {}

  get ids(): number[] {
    return [...table(this.tableName).keys()].map(Number);
  }

  complete(player: Player): number[] {
    return this.ids.filter((id) => this.isComplete(player, id));
  }

  /** Returns one character for each set: 1 if its reward is claimed, else 0. */
  status(player: Player): string {
    return this.ids.map((id) => (this.claimedBy(player).includes(id) ? '1' : '0')).join('');
  }

  hasClaimableReward(player: Player): boolean {
    return this.ids.some((id) => !this.claimedBy(player).includes(id) && this.isComplete(player, id));
  }

  /** Marks a set as claimed and returns its row, which holds the reward. Throws if the player cannot claim it. */
  claim(player: Player, id: number): Row<Name> {
    const set = row(this.tableName, id);
    if (!set) throw new GameError(NO_SUCH_REWARD);
    if (this.claimedBy(player).includes(id)) throw new GameError(CLAIMED_BEFORE);
    if (!this.isComplete(player, id)) throw new GameError(NOT_REACHED);
    this.claimedBy(player).push(id);
    return set;
  }
}

export const isRole = (id: number) => kindOf(id) === KIND.ROLE;
export const rolesOfSet = (id: number) => row('collectCharactercg', id)!.characerID;

export const suits = new Sets(
  'collectSuits',
  (player) => claimed(player).suits,
  (player, id) => count(player, id) > 0,
);
export const roleSets = new Sets(
  'collectCharactercg',
  (player) => claimed(player).roles,
  (player, id) => rolesOfSet(id).every((roleId) => findRole(player, roleId)),
);

export function claimSuit(world: World, player: Player, suitId: number) {
  return { itms: give(world, player, toItems(suits.claim(player, suitId).itemReward)) };
}

export function claimRoleSet(player: Player, setId: number) {
  const { cgReward } = roleSets.claim(player, setId);
  const lead = leadOf(player);
  const before = (attr: number) => lead.achvAttrs.find((each) => each.attr === attr)?.value ?? 0;
  const raised = cgReward.map(({ v1: attr, v2: bonus }) => ({ attr, value: before(attr) + bonus }));
  const others = lead.achvAttrs.filter(({ attr }) => !raised.some((each) => each.attr === attr));
  lead.achvAttrs = [...raised, ...others];
  return { roleid: lead.id, achvAttrs: lead.achvAttrs.map((each) => new pb.ExtAttr(each)) };
}
