/** The possible rewards of a draw, for the reward preview. */
export class RewardDetailInfo {
  /** Item ids by category: 1 fairies, 2 fairy kings, 3 clothes, 4 other, 5 roles. */
  rewardArr: number[][] = [[], [], [], [], [], []];
}
