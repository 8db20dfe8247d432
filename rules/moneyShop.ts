/** Id of the red point for VIP levels whose reward can be claimed. */
export const REWARD_WAITS = 5001;
