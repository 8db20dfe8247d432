import { ErrorCode } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import { pb } from '#pb';

/**
 * Milliseconds without a reply before the connection is tested. Shorter than on other screens, as the battle stands
 * still meanwhile.
 */
const PATIENCE = 4000;

/**
 * The requests of a battle. All except `useSkill` can be sent again after a lost reply: the server then gives the same
 * reply, and never charges twice.
 */
export class BattleSCommand {
  static readonly ins = new BattleSCommand();

  battleLayout(pattern: number, sceneId: number): Promise<pb.sc_battle_role_pos> {
    return ask(new pb.cs_battle_role_pos({ pattern, sceneId }));
  }

  async getPrays(): Promise<number[]> {
    return (await ask(new pb.cs_get_god_pray_skill())).skillId;
  }

  async getEnemyRole(): Promise<pb.role_pos[]> {
    return (await ask(new pb.cs_get_enemy_role_info())).roleLists;
  }

  /** Returns all actions of the wave, including the effects of the player's orders so far. */
  async battleResult(): Promise<pb.attack_result[]> {
    return (await ask(new pb.cs_battle_role_attack())).results;
  }

  /** Switches automatic prayers on or off. Returns the actions after `moment`. */
  async autoAttack(
    isOn: boolean,
    moment: Omit<pb.cs_battle_auto_attack, 'attack'>,
  ): Promise<pb.attack_result[]> {
    return (await ask(new pb.cs_battle_auto_attack({ ...moment, attack: Number(isOn) }))).results;
  }

  /**
   * Casts a prayer before the given turn. Returns the actions from that turn on. Never send this request again after a
   * lost reply: the server would cast a second prayer.
   */
  async useSkill(
    skillId: number,
    turn: Omit<pb.cs_battle_role_attack, 'skillId'>,
  ): Promise<pb.attack_result[]> {
    const request = new pb.cs_battle_role_attack({ ...turn, skillId });
    return (await net.sendAndWait(request, false, PATIENCE)).results;
  }

  battleFinish(type: number): Promise<pb.sc_battle_finish> {
    return ask(new pb.cs_battle_finish({ type }));
  }
}

/** If the reply is lost, sends the request once more on the next connection. If that fails too, shows an error. */
async function ask<Reply extends object>(request: { readonly $reply?: Reply }): Promise<Reply> {
  try {
    return await net.sendAndWait(request, false, PATIENCE, () => true);
  } catch (error) {
    if (isLost(error)) net.alertErrorCode(ErrorCode.OUT_TIME);
    throw error;
  }
}

/**
 * Returns whether a request failed because its reply was lost. The server may have carried out the request all the
 * same.
 */
export const isLost = (error: unknown): boolean => error === ErrorCode.OUT_TIME;
