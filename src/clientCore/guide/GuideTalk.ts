import type { ViewOf } from '#core/view/viewOf';
import { stage } from '#engine/stage';
import type { newPlayerGuideUI } from '#ui/newPlayerGuide/newPlayerGuideUI';
import { areaOf } from './areaOf';
import { findNode } from './findNode';
import { CLICK_BLANK, type GuideLook } from './GuideRow';
import { type Area, coveredBy, placeTalk } from './placeTalk';

const FIGURES: Record<number, string | undefined> = { 1: '铃芽', 2: '蒲小满' };
/**
 * Limit in pixels on the x position of the highlighted area. Beyond this limit, the figure stands to the left of the
 * text, and otherwise to the right.
 */
const FIGURE_LEFT_FROM = 350;
/**
 * Tolerance in square pixels. The text box moves only if it covers this much more of the nodes that must stay visible
 * (`keepFree`) than before. Without the tolerance, it would move all the time, because animated figures change their
 * size.
 */
const SLACK = 500;

/** Area of the text within the text box. */
const WORDS: Area = { x: 211, y: 137, width: 452, height: 167 };
const SKIP = { width: 124, height: 44 };
const skipAt = (middle: number, y: number): Area => ({ ...SKIP, x: middle - SKIP.width / 2, y });
/**
 * Forms of the text box. Each form is a list of the areas that cover something: the text, the skip button, and the
 * figure on the left or right side.
 */
const PARTS = {
  left: [WORDS, skipAt(161, 300), { x: 55, y: 5, width: 185, height: 325 }],
  right: [WORDS, skipAt(713, 300), { x: 634, y: 5, width: 190, height: 325 }],
  /** The text box without a figure, for places with little room. */
  alone: [WORDS, skipAt(300, 276)],
};

/**
 * The guide's text box, with a figure who speaks. It is placed so that it does not cover the nodes that the text
 * mentions.
 */
export class GuideTalk {
  /** Areas of the stage that the text box covers. */
  private parts: readonly Area[] = [];
  /** Area in square pixels of the `keepFree` nodes that the text box covered when it was placed. */
  private covered = 0;

  constructor(private readonly view: ViewOf<typeof newPlayerGuideUI>) {}

  /** Changes the figure who speaks. Without a known id, the current one stays. */
  checkChangeNpc(npcID = 0): void {
    const { mcLeftNpc, mcRightNpc, txtNpcName } = this.view;
    const name = FIGURES[npcID];
    if (!name) return;
    mcLeftNpc.skin = mcRightNpc.skin = `newPlayerGuide/npc${npcID}.png`;
    txtNpcName.text = name;
  }

  say({ npcShowFlag, npcTalk, operationBehavior }: GuideLook): void {
    const { mcTalkCon, txtNpcWord, imgContinue } = this.view;
    mcTalkCon.visible = npcShowFlag === 1;
    txtNpcWord.text = npcTalk;
    imgContinue.visible = operationBehavior === CLICK_BLANK;
  }

  /** Whether the text box covers more of the `keepFree` nodes than when it was placed. */
  isInTheWay({ keepFree }: GuideLook): boolean {
    return coveredBy(this.parts, areasToKeepFree(keepFree)) > this.covered + SLACK;
  }

  /**
   * Places the text box beside the highlighted area (`hole`), or at the bottom of the stage if nothing is highlighted.
   */
  setNpcTalkPos({ keepFree }: GuideLook, pointers: readonly Area[], hole?: Area): void {
    const { mcTalkCon, btnSkip, mcLeftNpc, mcRightNpc } = this.view;
    const forms = [hole && hole.x > FIGURE_LEFT_FROM ? 'left' : 'right', 'alone'] as const;
    const free = areasToKeepFree(keepFree);
    const foot = { x: 0, y: stage.height, width: 0, height: 0 };
    const { form, x, y } = placeTalk(
      forms.map((name) => PARTS[name]),
      hole ?? foot,
      [...free, ...pointers],
      stage,
    );
    const parts = PARTS[forms[form]];
    this.parts = parts.map((part) => ({ ...part, x: part.x + x, y: part.y + y }));
    this.covered = coveredBy(this.parts, free);
    mcTalkCon.pos(x, y);
    btnSkip.pos(parts[1].x + SKIP.width / 2, parts[1].y + SKIP.height / 2);
    mcLeftNpc.visible = forms[form] === 'left';
    mcRightNpc.visible = forms[form] === 'right';
  }
}

const areasToKeepFree = (paths: string): Area[] =>
  paths.split(' ').flatMap((path) => {
    const node = path ? findNode(path) : null;
    return node?.displayed ? areaOf(node) : [];
  });
