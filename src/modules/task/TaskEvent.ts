/**
 * Declares the argument types of the `GO_TASK_MODULE` event and exports its name as a constant.
 */
declare module '#core/event/EventManager' {
  interface GlobalEvents {
    GO_TASK_MODULE: [moduleId: number, target: number];
  }
}

export const TaskEvent = { GO_TASK_MODULE: 'GO_TASK_MODULE' } as const;
