import { pb } from '#pb';
import { update } from '#proto/fields';
import {
  APPLY,
  BaseBuild,
  FamilyAuthority,
  FamlyPost,
  INVITED,
  LEAVE,
  MEMBER_NEWS,
  MemberOpt,
} from '#rules/family';
import { levelOf, userBase } from './account';
import type { ActionKind } from './core/actions';
import { feature } from './core/feature';
import { GameError, REFUSED } from './core/GameError';
import { row } from './core/tables';
import { type Player, playerData, type World } from './core/World';
import {
  addMember,
  checkRoom,
  type Family,
  families,
  familyOf,
  isFull,
  levelOfBuilding,
  type Member,
  mapOfFamily,
  NO_ROOM,
  pageOf,
  removeMember,
  requireFamily,
} from './family/register';
import { isSimulated } from './family/simulatedFamilies';
import { hasBlocked } from './friends';
import { enterMap, homeKey, mapOf } from './map';
import { pushRedPoint, redPoint } from './redPoint';

const { ACCEPT, REFUSE, ACCEPT_ALL, REFUSE_ALL, EXPEL } = MemberOpt;

const personal = playerData('family', () => ({
  /** Ids of the families that have invited the player, in the order of the list that the player sees. */
  invitations: [] as string[],
  /** Who expelled the player. Kept until the client confirms that the player has read it. */
  expelledBy: null as { optPost: number; optNick: string } | null,
}));

export const invitationsOf = (player: Player) => personal(player).invitations;

/** Actions that change whether the player can use an invitation. */
const MEMBERSHIP_ACTIONS: readonly ActionKind[] = ['found family', 'join family', 'leave family'];

const expulsion = (by: { optPost: number; optNick: string }) =>
  new pb.sc_family_member_notify({ type: MEMBER_NEWS.EXPELLED, ...by });

// ---- joining and leaving

/** Returns a family by its id. Throws if it has been deleted, which can happen while a player looks at a list. */
function existingFamily(world: World, fmlId: string): Family {
  const family = families(world).get(fmlId);
  if (!family) throw new GameError(REFUSED.AS_TOLD, '这个家族已经解散啦~');
  return family;
}

function apply(world: World, player: Player, fmlId: string): void {
  const family = existingFamily(world, fmlId);
  checkRoom(family);
  if (familyOf(world, player) || levelOf(player) < family.minLvl)
    throw new GameError(REFUSED.AS_TOLD, '现在还不能加入这个家族哦~');
  if (!family.applicants.includes(player.uid)) {
    family.applicants.push(player.uid);
    world.emitAction(player, 'apply to family', Number(fmlId));
  }
  joinWithoutApproval(world, family);
}

/**
 * If the family needs no approval, adds the applicants whose level is high enough, as long as there is room. Those who
 * have waited longest come first.
 */
export function joinWithoutApproval(world: World, family: Family): void {
  if (family.accept !== 1) return;
  for (const applicant of family.applicants.map((uid) => world.player(uid)))
    if (!isFull(family) && levelOf(applicant) >= family.minLvl) addMember(world, applicant, family);
}

export function invite(world: World, guest: Player, { id }: Family): void {
  if (familyOf(world, guest)) throw new GameError(REFUSED.AS_TOLD, '对方已经有家族啦~');
  if (invitationsOf(guest).includes(id)) return;
  const standing = invitationsOf(guest).filter((each) => families(world).has(each));
  personal(guest).invitations = [...standing, id];
  pushRedPoint(world, guest, INVITED);
  world.emitAction(guest, 'get family invitation', Number(id));
}

/**
 * Moves a family to the top of a player's invitations. This is only for invitations from real players. Otherwise the
 * many invitations from simulated families would hide them.
 */
function putInvitationFirst(guest: Player, { id }: Family): void {
  personal(guest).invitations = [id, ...invitationsOf(guest).filter((each) => each !== id)];
}

function dropInvitation(player: Player, fmlId: string): void {
  personal(player).invitations = invitationsOf(player).filter((id) => id !== fmlId);
}

function answer(world: World, family: Family, uid: number, isWelcome: boolean): void {
  if (!family.applicants.includes(uid)) return;
  if (isWelcome) addMember(world, world.player(uid), family);
  else world.push(uid, new pb.sc_family_member_notify({ type: MEMBER_NEWS.REFUSED, fmlId: family.id }));
  family.applicants = family.applicants.filter((each) => each !== uid);
}

/**
 * Answers the applications that the player saw in the list, not newer ones. If the family is full, the rest stay open,
 * and the player gets a message that says why.
 */
function answerAll(
  world: World,
  player: Player,
  { family, shown, isWelcome }: { family: Family; shown: readonly number[]; isWelcome: boolean },
): void {
  for (const uid of family.applicants.filter((each) => shown.length === 0 || shown.includes(each))) {
    if (isWelcome && isFull(family)) {
      world.push(player, new pb.sc_system_notify({ desc: NO_ROOM }));
      return;
    }
    answer(world, family, uid, isWelcome);
  }
}

/** Moves a simulated player home from the family's map. A real player's client does this itself. */
function sendHome(world: World, member: Player, family: Family): void {
  if (mapOf(world, member) === mapOfFamily(family))
    enterMap(world, member, homeKey(member), { x: 1180, y: 1070 });
}

function expel(world: World, player: Player, uid: number): void {
  const family = requireFamily(world, player, FamilyAuthority.DISMISS);
  memberBelow(family, player, uid);
  removeMember(world, world.player(uid), family);
  if (isSimulated(world.player(uid))) sendHome(world, world.player(uid), family);
  const expelledBy = { optPost: family.members[player.uid].post, optNick: userBase(world, player).nick };
  personal(world.player(uid)).expelledBy = expelledBy;
  world.push(uid, expulsion(expelledBy));
}

// ---- posts

/** Returns a member whose post is below the player's. Throws if the post is the same or higher. */
function memberBelow({ members }: Family, player: Player, uid: number): Member {
  const member = members[uid];
  if (!member) throw new GameError(REFUSED.AS_TOLD, '对方已经不在家族里啦~');
  if (member.post <= members[player.uid].post)
    throw new GameError(REFUSED.AS_TOLD, '只能管理职位比自己低的族员哦~');
  return member;
}

function appoint(
  world: World,
  player: Player,
  { memberId: uid, position, shown }: pb.cs_member_position_change,
): void {
  const family = requireFamily(world, player, FamilyAuthority.NOMINATE);
  const member = memberBelow(family, player, uid);
  const own = family.members[player.uid];
  // Another leader may have given the member this post already. Then the check for free places would fail.
  if (member.post === position) return;
  // If another leader has changed the post meanwhile, this could demote the member instead of promoting them.
  if (shown !== 0 && member.post !== shown) {
    const { nick } = userBase(world, world.player(uid));
    const { positionName } = row('familyPosition', member.post)!;
    throw new GameError(REFUSED.AS_TOLD, `${nick}刚刚成为${positionName}啦~`);
  }
  if (own.post === FamlyPost.SHAIKH && position === FamlyPost.SHAIKH) own.post = FamlyPost.MEMBER;
  else if (position <= own.post || position > FamlyPost.MEMBER)
    throw new GameError(REFUSED.AS_TOLD, '暂无权限任命该职位');
  else if (isTaken(family, position)) throw new GameError(REFUSED.AS_TOLD, '这个职位已经满员啦~');
  member.post = position;
  world.push(uid, new pb.sc_family_member_notify({ type: MEMBER_NEWS.NEW_POST, post: position }));
}

/** Whether all places of a post are taken. The number of places depends on the level of the family's tree. */
function isTaken(family: Family, position: number): boolean {
  const limits = row('familyLimit', levelOfBuilding(family, BaseBuild.TREE))!;
  const places: Record<number, number> = {
    [FamlyPost.VICE_SHAIKH]: limits.viceLeaderLimit,
    [FamlyPost.ELDER]: limits.elderLimit,
    [FamlyPost.ELITE]: limits.eliteLimit,
  };
  const holders = Object.values(family.members).filter(({ post }) => post === position);
  return holders.length >= (places[position] ?? Number.POSITIVE_INFINITY);
}

/**
 * The red point (a mark on a button) for invitations. It is lit if the player has no family, and an inviting family
 * still exists.
 */
redPoint(
  INVITED,
  (world, player) => !familyOf(world, player) && invitationsOf(player).some((id) => families(world).has(id)),
);

/** Requests about the members of a family: list, apply, accept, invite, expel, and change posts. */
export default feature({
  handlers: {
    family_joined_member_info(world, player, { page }) {
      const { members } = requireFamily(world, player);
      const ranked = Object.entries(members).sort(([, a], [, b]) => a.post - b.post);
      return {
        memberList: pageOf(ranked, page).map(([uid, record]) => {
          const { post, ctrbTotal, seen } = record;
          const member = world.player(Number(uid));
          const { userid, nick, exp } = userBase(world, member);
          const status = mapOf(world, member) ? 0 : Math.max(1, seen);
          return new pb.memberInfo({ userid, nick, exp, post, ctrbTotal, status });
        }),
      };
    },
    get_family_user_clothes: (world, _player, { userid }) => ({
      userInfo: userBase(world, world.player(userid)),
    }),
    member_position_change(world, player, request) {
      appoint(world, player, request);
      return {};
    },

    family_apply_operation(world, player, { fmlId, opt }) {
      if (opt === APPLY) apply(world, player, fmlId);
      else if (opt === LEAVE)
        removeMember(world, player, requireFamily(world, player, FamilyAuthority.LEAVE));
      else throw new GameError(REFUSED.UNKNOWN);
      return {};
    },
    family_applied_member_info(world, player, { page }) {
      const { applicants } = requireFamily(world, player, FamilyAuthority.APPROVE);
      return {
        applyList: pageOf(applicants, page).map((uid) => {
          const { userid, nick, sex, exp, vipExp } = userBase(world, world.player(uid));
          return new pb.applyInfo({ userid, nick, sex, exp, vipExp });
        }),
      };
    },
    member_acception_opt(world, player, { memberId, opt, shown }) {
      if (opt === EXPEL) {
        expel(world, player, memberId);
        return {};
      }
      const family = requireFamily(world, player, FamilyAuthority.APPROVE);
      if (opt === ACCEPT_ALL || opt === REFUSE_ALL)
        answerAll(world, player, { family, shown, isWelcome: opt === ACCEPT_ALL });
      else if (opt !== ACCEPT && opt !== REFUSE) throw new GameError(REFUSED.UNKNOWN);
      else if (opt === REFUSE && memberId in family.members)
        throw new GameError(REFUSED.AS_TOLD, '对方刚刚被批准加入家族啦~');
      else answer(world, family, memberId, opt === ACCEPT);
      const joined = opt === ACCEPT ? familyOf(world, world.player(memberId)) : family;
      // Another leader has refused the application meanwhile.
      if (!joined) throw new GameError(REFUSED.AS_TOLD, '这份申请已经处理过啦~');
      return { flag: joined === family ? 0 : 1 };
    },
    get_family_apply_condition(world, player) {
      const { minLvl, accept } = requireFamily(world, player, FamilyAuthority.APPROVE);
      return { minLvl, accept };
    },
    set_family_apply_condition(world, player, { minLvl, accept, shownLvl, shownAccept }) {
      const family = requireFamily(world, player, FamilyAuthority.APPROVE);
      const isOutdated = shownLvl !== family.minLvl || shownAccept !== family.accept;
      if (shownLvl !== 0 && isOutdated) return { outdated: 1 };
      update(family, { minLvl: Math.max(1, minLvl), accept: accept === 1 ? 1 : 0 });
      joinWithoutApproval(world, family);
      return {};
    },

    invite_user_to_family(world, player, { uid }) {
      const guest = world.player(uid);
      if (hasBlocked(guest, player.uid)) throw new GameError(REFUSED.AS_TOLD, '对方暂时不接受家族邀请~');
      const family = requireFamily(world, player);
      invite(world, guest, family);
      putInvitationFirst(guest, family);
      return {};
    },
    handle_family_invitation(world, player, { fmlId, flag }) {
      const isInvited = invitationsOf(player).includes(fmlId);
      if (flag === ACCEPT) {
        const family = existingFamily(world, fmlId);
        if (!isInvited || familyOf(world, player))
          throw new GameError(REFUSED.AS_TOLD, '现在还不能加入这个家族哦~');
        addMember(world, player, family);
      }
      dropInvitation(player, fmlId);
      pushRedPoint(world, player, INVITED);
      return {};
    },
    /**
     * Sends the message about an expulsion again, in case the player was offline. `isRead` confirms that the player has
     * read it.
     */
    get_remove_family_popout(world, player, { isRead }) {
      // A client that gets this message leaves its family. That must not happen if the player has joined another one.
      if (isRead || familyOf(world, player)) personal(player).expelledBy = null;
      const { expelledBy } = personal(player);
      if (expelledBy) world.push(player, expulsion(expelledBy));
      return {};
    },
  },
  start(world) {
    world.onLeft((player) => {
      const member = familyOf(world, player)?.members[player.uid];
      if (member) member.seen = world.clock.now;
    });
    world.onPlayerAction(({ player, kind, target }) => {
      if (MEMBERSHIP_ACTIONS.includes(kind)) {
        // Delete the invitation of this family, so that a player who is expelled cannot use it to come back.
        dropInvitation(player, String(target));
        pushRedPoint(world, player, INVITED);
      }
      // Updates the mark for invitations of all players online, because any of them may have had one from the deleted
      // family.
      if (kind === 'end family')
        world.forEachOnline('lost invitation', (guest) => pushRedPoint(world, guest, INVITED));
    });
  },
});
