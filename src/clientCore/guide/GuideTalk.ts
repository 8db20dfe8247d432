import { findNode } from '#clientCore/frame/findNode';
import type { ViewOf } from '#core/view/viewOf';
import { stage } from '#engine/stage';
import type { newPlayerGuideUI } from '#ui/newPlayerGuide/newPlayerGuideUI';
import { areaOf } from './areaOf';
import { CLICK_BLANK, type GuideLook } from './GuideRow';
import { type Area, coveredBy, placeTalk } from './placeTalk';

const FIGURES: Record<number, string | undefined> = { 1: '铃芽', 2: '蒲小满' };
/** From a hole further right than this on, the figure stands left of her words. */
const FIGURE_TURNS_AT = 350;
/** So many square pixels more may be covered before the talk moves: figures breathe. */
const SLACK = 500;

/** What the talk covers in its box: the words, the skip button below, and the figure who stands on either side. */
const WORDS: Area = { x: 211, y: 137, width: 452, height: 167 };
const SKIP = { width: 124, height: 44 };
const skipAt = (middle: number, y: number): Area => ({ ...SKIP, x: middle - SKIP.width / 2, y });
const PARTS = {
  left: [WORDS, skipAt(161, 300), { x: 55, y: 5, width: 185, height: 325 }],
  right: [WORDS, skipAt(713, 300), { x: 634, y: 5, width: 190, height: 325 }],
  /** Where there is no room for her. */
  alone: [WORDS, skipAt(300, 276)],
};

/** The figure and her words, which keep clear of what they speak of. */
export class GuideTalk {
  /** What the talk covers of the stage, and how much of that should be seen. */
  private parts: readonly Area[] = [];
  private covered = 0;

  constructor(private readonly view: ViewOf<typeof newPlayerGuideUI>) {}

  /** Any other than the two figures leaves the one who is there. */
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

  /** Whether something that it speaks of has come to lie under it. */
  isInTheWay({ keepFree }: GuideLook): boolean {
    return coveredBy(this.parts, findFree(keepFree)) > this.covered + SLACK;
  }

  /** Without a hole it stands at the stage's foot. */
  setNpcTalkPos({ keepFree }: GuideLook, pointers: readonly Area[], hole?: Area): void {
    const { mcTalkCon, btnSkip, mcLeftNpc, mcRightNpc } = this.view;
    const forms = [hole && hole.x > FIGURE_TURNS_AT ? 'left' : 'right', 'alone'] as const;
    const free = findFree(keepFree);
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

const findFree = (paths: string): Area[] =>
  paths.split(' ').flatMap((path) => {
    const node = path ? findNode(path) : null;
    return node?.displayed ? areaOf(node) : [];
  });
