/** What a draw can bring, as the reward preview lists it. */
export class RewardDetailInfo {
  /** Item ids by category: 1 fairies, 2 fairy kings, 3 clothes, 4 other, 5 roles. */
  rewardArr: number[][] = [[], [], [], [], [], []];
}
