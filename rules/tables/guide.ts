import type { Pair } from '../Pair';

/** Look of the guide's overlay in one step, and the part of the screen that the player can tap. */
export interface GuideLook {
  npcShowFlag: number;
  npcTalk: string;
  /** Action that the player has to take. */
  operationBehavior: string;
  /** The screen that shows the target, and its name there. */
  moduleName: string;
  objectName: string;
  /**
   * Other nodes that the speech bubble must not cover, because its text mentions them: paths for `findNode`,
   * separated by spaces.
   */
  keepFree: string;
  /** How dark the hole is where the mask itself is not to be seen. */
  blockAlpha: number;
  /** 1 lets taps in the hole reach the target. */
  blockThrough: number;
  maskAlpha: number;
  arrowHideFlag: number;
  /** Direction of the arrow. With "up", the arrow is below the hole. */
  arrowRotation: string;
}

declare module '../tables' {
  interface Tables {
    newPlayerGuide: GuideLook & {
      /** Players' records name the lessons that are over by it, so a row never gets another one's. */
      ID: number;
      mainID: number;
      stepID: number;
      /** The level or the stage that starts the guide at this row, 0 for none. */
      openLevel: number;
      /** One of `STEP_TYPE`; any other is an ordinary step. */
      type: number;
      /** The story that a step plays, or the task whose reward it claims. */
      data: string;
      npcID: number;
      /** Condition for showing the step. Empty if there is none. */
      showMaskBehavior: string;
      /** Step at which the guide continues if the player left the game during this one. */
      skip: Pair;
    };
  }
}
