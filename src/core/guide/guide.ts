import { Sprite } from '#engine/Sprite';
import { BC } from '../event/BC';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';

declare module '../event/EventManager' {
  interface GlobalEvents {
    [globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO]: [target?: NonNullable<GuideTarget>];
    guide_level_reached: [];
    guide_stage_completed: [stageId: number];
    /** The player has tapped the guide's text, in a step that asks for nothing else. */
    guide_click_blank: [];
    /** A guide has ended, or the player has skipped it. */
    guide_ended: [];
  }
}

/** The fields of a step of the new-player guide that screens need. */
export interface GuideStep {
  /** Id of the guide that the step belongs to. */
  mainID?: number;
  stepID?: number;
  /** The guide's name for the screen that contains the node to highlight. */
  moduleName?: string;
  /** Name of the node to highlight, within this screen. */
  objectName?: string;
  /** Paths of nodes that the guide's text must not cover, separated by spaces. */
  keepFree?: string;
  /** Name of the state that the guide waits for before it highlights the node. */
  showMaskBehavior?: string;
  /** Name of the action that the player has to do. */
  operationBehavior?: string;
  /** Id of the story or the task that belongs to the step, if any. */
  data?: string;
}

/** The node to highlight. A node inside a list comes with its cell. Null stands for the whole stage. */
export type GuideTarget = Sprite | { cell: Sprite; guideRealTarget: Sprite } | null;

let source = { step: (): GuideStep => ({}), isRunning: (): boolean => false };

/** Sets the functions that return the current step and whether a guide is running. Called by the guide's manager. */
export function setSource(step: () => GuideStep, isRunning: () => boolean = () => false): void {
  source = { step, isRunning };
}

export function currentStep(): GuideStep {
  return source.step();
}

/** Whether a guide is running. Screens then do not open pop-ups by themselves. */
export function isRunning(): boolean {
  return source.isRunning();
}

/** Reports that the player has seen what a new level unlocks. A guide for that level may start now. */
export function levelReached(): void {
  EventManager.event('guide_level_reached');
}

/** Reports that the player has seen what a completed stage unlocks. A guide for that stage may start now. */
export function stageCompleted(stageId: number): void {
  EventManager.event('guide_stage_completed', stageId);
}

/**
 * Lets the guide find and highlight nodes of this screen, until `BC.removeEvent(screen)`. By default, a step's
 * `objectName` is the name of a field of the screen. `find` can return another node, also for an empty name.
 */
export function provideTargets(
  screen: Sprite,
  moduleName: string,
  find: (objectName: string) => GuideTarget | undefined = () => undefined,
): void {
  BC.addEvent(screen, EventManager, globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI, screen, () => {
    const step = currentStep();
    if (step.moduleName !== moduleName) return;
    const objectName = step.objectName ?? '';
    const field = (screen as unknown as Record<string, unknown>)[objectName];
    const found = find(objectName);
    const target = found === undefined && field instanceof Sprite ? field : found;
    if (target !== undefined) highlight(target);
  });
}

export function highlight(target: GuideTarget): void {
  EventManager.event(globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO, target ?? undefined);
}

/** Reports that a state has been reached. If the guide waits for this state, it now highlights its target. */
export function reportState(state: string): void {
  if (currentStep().showMaskBehavior === state) EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
}

/** Reports an action of the player. If the current step asks for this action, the guide goes on. */
export function reportAction(operation: string): void {
  if (currentStep().operationBehavior === operation) {
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_STEP_COM);
  }
}
