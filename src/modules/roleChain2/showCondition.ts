/*
 * Turns one condition triple into the title and the coloured text of a row. `wordingOf` chooses
 * the words by the kind of condition, while `meetsCondition` decides separately whether the middle
 * part is red and `imgYes` is visible.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { StringUtils } from '#core/util/StringUtils';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { DATE_CONDITION, meetsCondition, type Suitor } from '#rules/date';
import type { CondRenderUI } from '#ui/roleChain2/CondRenderUI';

const [PLAIN, LACKING] = ['#734b25', '#ff0101'];

/** The texts of a condition. `state` is red while the condition is not met. */
interface Wording {
  title: string;
  before?: string;
  state: string | number;
  after?: string;
}

function wordingOf(suitor: Suitor, { v1: kind, v2: subject, v3: value }: xls.triple): Wording {
  switch (kind) {
    case DATE_CONDITION.FAVOUR:
      // With a needed level of 5 and a current level of 3, the parts join to "好感度等级达到5级   (3/5)",
      // and only the 3 can turn red.
      return {
        title: '好感度',
        before: `好感度等级达到${value}级   (`,
        state: suitor.favourLevel,
        after: `/${value})`,
      };
    case DATE_CONDITION.ITEM:
      return { title: ItemsInfo.getItemName(subject), state: suitor.count(subject), after: `/${value}` };
    case DATE_CONDITION.ROLE: {
      const { name } = xls.get('characterId').get(subject)!;
      return { title: name, state: `绽放${name}` };
    }
    // `subject` is the key of the date and `value` that of the stage. Both rows must exist, or
    // reading the name throws.
    case DATE_CONDITION.STAGE: {
      const { dateName } = xls.get('date').get(subject)!;
      return { title: dateName, state: `通过${dateName}的${xls.get('dateStage').get(value)!.name}` };
    }
    // An unknown kind gives blank texts instead of an error.
    default:
      return { title: '', state: '' };
  }
}

/** Fills a row with one condition for unlocking a date. */
export function showCondition(row: ViewOf<typeof CondRenderUI>, suitor: Suitor, condition: xls.triple): void {
  const { title, before = '', state, after = '' } = wordingOf(suitor, condition);
  const coloured = StringUtils.getColorText;
  const isMet = meetsCondition(suitor, condition);
  row.txTitle.text = title;
  row.htmlTx.innerHTML =
    coloured(before, PLAIN) + coloured(state, isMet ? PLAIN : LACKING) + coloured(after, PLAIN);
  row.imgYes.visible = isMet;
}
