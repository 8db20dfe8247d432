import { ErrorCode } from '#core/net/ErrorCode';
import * as net from '#core/net/net';
import { pb } from '#pb';

/** A fight stands still while it waits, so it makes sure of the server sooner than other screens do. */
const PATIENCE = 4000;

/** The messages of a battle. The server answers a repeated one as it did the first, and never charges twice. */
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

  /** The whole wave, with all that the player has done in it so far. */
  async battleResult(): Promise<pb.attack_result[]> {
    return (await ask(new pb.cs_battle_role_attack())).results;
  }

  /** Gives the actions that follow the moment. */
  async autoAttack(
    isOn: boolean,
    moment: Omit<pb.cs_battle_auto_attack, 'attack'>,
  ): Promise<pb.attack_result[]> {
    return (await ask(new pb.cs_battle_auto_attack({ ...moment, attack: Number(isOn) }))).results;
  }

  /** Gives the actions from that turn on. It is the one message that must not be sent twice. */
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

/** Asks once more on the next connection where the reply is lost, and tells the player when none comes then either. */
async function ask<Reply extends object>(request: { readonly $reply?: Reply }): Promise<Reply> {
  try {
    return await net.sendAndWait(request, false, PATIENCE, () => true);
  } catch (error) {
    if (isLost(error)) net.alertErrorCode(ErrorCode.OUT_TIME);
    throw error;
  }
}

/** The server may have done what was asked all the same. */
export const isLost = (error: unknown): boolean => error === ErrorCode.OUT_TIME;
