import type { Pair } from '../Pair';

/** How the overlay looks at a step, and what it lets the player touch. */
export interface GuideLook {
  npcShowFlag: number;
  npcTalk: string;
  /** What the player has to do. */
  operationBehavior: string;
  /** The screen that shows the target, and its name there. */
  moduleName: string;
  objectName: string;
  /** What more the talk speaks of, and must not cover: paths for `findNode`, with blanks between them. */
  keepFree: string;
  /** How dark the hole is where the mask itself is not to be seen. */
  blockAlpha: number;
  /** 1 lets taps in the hole reach the target. */
  blockThrough: number;
  maskAlpha: number;
  arrowHideFlag: number;
  /** "up" stands below the hole. */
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
      /** What has to be reached before the step shows; empty for nothing. */
      showMaskBehavior: string;
      /** Where a player who left at this step goes on. */
      skip: Pair;
    };
  }
}
