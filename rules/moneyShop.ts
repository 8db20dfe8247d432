/** The red point of a VIP level's reward. */
export const REWARD_WAITS = 5001;
