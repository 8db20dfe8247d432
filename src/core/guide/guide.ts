import { Sprite } from '#engine/Sprite';
import { BC } from '../event/BC';
import { EventManager } from '../event/EventManager';
import { globalEvent } from '../event/globalEvent';

declare module '../event/EventManager' {
  interface GlobalEvents {
    [globalEvent.NEW_PLAYER_GUIDE_DRAW_HOLE_INFO]: [target?: NonNullable<GuideTarget>];
    guide_level_reached: [];
    guide_stage_completed: [stageId: number];
    /** The player has tapped the talk of a step that asks for nothing else. */
    guide_click_blank: [];
    /** A guide is through, or the player has skipped it. */
    guide_ended: [];
  }
}

/** What screens compare of the current step of the new-player guide. */
export interface GuideStep {
  /** Which of the guides the step belongs to. */
  mainID?: number;
  stepID?: number;
  /** The guide's name of the screen that shows the target, and which of its parts that is. */
  moduleName?: string;
  objectName?: string;
  /** What more the talk speaks of: paths of nodes, with blanks between them. */
  keepFree?: string;
  /** The state that the guide waits for before it points at the target. */
  showMaskBehavior?: string;
  /** What the player has to do. */
  operationBehavior?: string;
  /** What more the step needs: the id of a story or of a task. */
  data?: string;
}

/** The part to highlight; one inside a list's cell goes with that cell. Null is the whole stage. */
export type GuideTarget = Sprite | { cell: Sprite; guideRealTarget: Sprite } | null;

let source = { step: (): GuideStep => ({}), isRunning: (): boolean => false };

/** The guide's manager tells here how to learn the current step, and whether a guide runs. */
export function follow(step: () => GuideStep, isRunning: () => boolean = () => false): void {
  source = { step, isRunning };
}

export function currentStep(): GuideStep {
  return source.step();
}

/** While a guide runs, screens hold back their own pop-ups. */
export function isRunning(): boolean {
  return source.isRunning();
}

/** The player has seen what the new level brings: a guide that begins there may start. */
export function levelReached(): void {
  EventManager.event('guide_level_reached');
}

/** The same for what a stage has unlocked. */
export function stageCompleted(stageId: number): void {
  EventManager.event('guide_stage_completed', stageId);
}

/**
 * Lets the screen show the guide its targets until `BC.removeEvent(screen)`. A target is the screen's field of
 * the step's `objectName`, unless `find` knows another; `find` also decides what an empty name stands for.
 */
export function answer(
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

/** A state is reached: when the guide has waited for it, it asks for its target now. */
export function reached(state: string): void {
  if (currentStep().showMaskBehavior === state) EventManager.event(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI);
}

/** The player did something: when it is what the guide has asked for, the guide moves on. */
export function did(operation: string): void {
  if (currentStep().operationBehavior === operation) {
    EventManager.event(globalEvent.NEW_PLAYER_GUIDE_STEP_COM);
  }
}
