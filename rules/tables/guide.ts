import type { Pair } from '../Pair';

/** Look of the guide's overlay in one step, and the part of the screen that the player can tap. */
export interface GuideLook {
  /** 1 if the text box with the speaker is shown. */
  npcShowFlag: number;
  npcTalk: string;
  /** Action that the player has to take. */
  operationBehavior: string;
  /** Name of the screen with the target, the node that the step highlights. */
  moduleName: string;
  /** Name of the target on this screen. */
  objectName: string;
  /**
   * Other nodes that the speech bubble must not cover, because its text mentions them: paths for `findNode`,
   * separated by spaces.
   */
  keepFree: string;
  /** Opacity of the cover over the stage if nothing is highlighted, from 0 to 1. */
  blockAlpha: number;
  /** 1 if taps on the highlighted area reach the game. */
  blockThrough: number;
  /** Opacity of the cover around the highlighted area, from 0 to 1. */
  maskAlpha: number;
  /** 1 if there is no arrow. */
  arrowHideFlag: number;
  /** Direction in which the arrow points: "up" or "down". An arrow that points up is below the target. */
  arrowRotation: string;
}

declare module '../tables' {
  interface Tables {
    /** Steps of the new-player guide. */
    newPlayerGuide: GuideLook & {
      /** Id of the step. Saved data marks a finished lesson by the id of its first step, so never reuse an id. */
      ID: number;
      /** Number of the guide to which the step belongs. */
      mainID: number;
      /** Number of the step in its guide, from 1. */
      stepID: number;
      /**
       * Condition that starts a lesson with this step: a player level, the id of a stage to pass, or `HAIR_EXCHANGED`. 0
       * for all other steps.
       */
      openLevel: number;
      /** One of `STEP_TYPE`; any other is an ordinary step. */
      type: number;
      /** The story that a step plays, or the task whose reward it claims. */
      data: string;
      /** Number of the figure who speaks. */
      npcID: number;
      /**
       * State that the game must report before the step is shown, see `reportState`. Empty if the step is shown at
       * once.
       */
      showMaskBehavior: string;
      /**
       * Step at which the guide continues if the player left the game during this one: {`mainID`, `stepID`}. Both are 0
       * if the guide repeats this step.
       */
      skip: Pair;
    };
  }
}
