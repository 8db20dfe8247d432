/*
 * Holds one team per camp, shared through `ins`. `clear` empties the teams but keeps the `Team`
 * objects.
 */
import { CampEnum } from './enums';
import { Team } from './Team';

export class UnitManager {
  static readonly ins = new UnitManager();
  private readonly teams = { [CampEnum.MY]: new Team(), [CampEnum.MONSTER]: new Team() };

  getTeam(camp: CampEnum): Team {
    return this.teams[camp];
  }

  clear(): void {
    for (const team of Object.values(this.teams)) team.clear();
  }
}
