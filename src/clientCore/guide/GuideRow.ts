import type { Row } from '#rules/tables';

export type { GuideLook } from '#rules/tables/guide';
export type GuideRow = Row<'newPlayerGuide'>;

/** The `operationBehavior` of steps that only show a text. The player completes them with a tap anywhere. */
export const CLICK_BLANK = 'clickBlank';
