import type * as xls from '#core/xls/xls';
import type { GuidePosition } from '#rules/guide';

/** How the overlay looks at a step, and what it lets the player touch. */
export interface GuideLook {
  npcShowFlag: number;
  npcTalk: string;
  /** What the player has to do. */
  operationBehavior: string;
  /** The screen that shows the target, and its name there. */
  moduleName: string;
  objectName: string;
  /** How dark the hole is where the mask itself is not to be seen. */
  blockAlpha: number;
  /** 1 lets taps in the hole reach the target. */
  blockThrough: number;
  maskAlpha: number;
  arrowHideFlag: number;
  /** "up" stands below the hole. */
  arrowRotation: string;
}

export interface GuideRow extends GuideLook, GuidePosition {
  ID: number;
  /** The story that a step plays, or the task whose reward it claims. */
  data: string;
  npcID: number;
  /** What has to be reached before the step shows; empty for nothing. */
  showMaskBehavior: string;
  /** Where a player who left at this step goes on. */
  skip: xls.pair;
}

declare module '#core/xls/xls' {
  interface Tables {
    newPlayerGuide: GuideRow;
  }
}

/** The operation of the steps that only have something to say. */
export const CLICK_BLANK = 'clickBlank';
