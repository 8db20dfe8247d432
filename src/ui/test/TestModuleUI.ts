/*
 * Lays out a test screen as labelled rows that share the row middles defined below. Small helpers
 * build the parts that recur in the rows, and the view joins their results into one constant
 * description. The code contains no behaviour: text fields, buttons and the combo box carry names
 * through which other code can find them. The first two rows have one confirm button between them,
 * `btnOpenMod`, placed in the second.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { digitField, field } from '../commonUI/field';
import { INK, label, words } from '../commonUI/text';
import { textButton } from '../commonUI/textButton';
import { ground, screenHead } from '../commonUI/windowParts';

/** The middle of each row. */
const [MODULE, DATUM, STORY, BUY, MAP, RED, OPEN, OFFER] = [168, 226, 304, 372, 440, 508, 576, 644];

/**
 * Half the height of 42 is subtracted, so that the caption is centred on its row: for `MODULE`,
 * 168, it spans 147 to 189.
 */
const caption = (text: string, y: number) =>
  words(text, { x: 140, y: y - 21, height: 42, fontSize: 24, valign: 'middle' });
/**
 * The default width ends at 706, just before the combo box at 724. The `RED` and `OPEN` rows pass
 * 280, which ends at 586 and leaves space for their state button at 624.
 */
const input = (y: number, width = 400) => ({ x: 306, y: y - 21, width });
const sure = <const Name extends string>(name: Name, y: number) =>
  textButton(name, 'commonBtn/btn_l_p.png', 'commonBtn/l_p_sure.png', {
    x: 790,
    y,
    width: 130,
    height: 54,
    fontX: 20,
    fontY: 8,
  });
/**
 * `Name` is inferred as a literal and `as const` preserves it, so the type of the view contains
 * the exact name, not just `string`.
 */
const state = <const Name extends string>(name: Name, y: number) =>
  ({
    type: 'VelaButton',
    props: { var: name, skin: 'commonBtn/btn_l_g_yes.png', x: 624, y, width: 50, height: 50 },
  }) as const;
/**
 * The row's middle goes in unchanged, without the 21 that captions and fields subtract. Callers
 * place these buttons 138 apart, which leaves a gap of 8 between widths of 130.
 */
const tool = <const Name extends string>(name: Name, text: string, x: number, y: number) =>
  button(name, text, 'blue', { x, y, width: 130, height: 54 });

export const TestModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    ground('window', { x: 90, y: 92, width: 1154, height: 624 }),
    ground('mint', { x: 124, y: 128, width: 1086, height: 138 }),
    caption('打开模块', MODULE),
    field('txtMod', '请输入模块链接', input(MODULE)),
    {
      type: 'ComboBox',
      props: {
        var: 'comboHidden',
        x: 724,
        y: MODULE - 21,
        width: 320,
        height: 42,
        labelSize: 18,
        labelColors: INK.plain,
      },
    },
    caption('模块参数', DATUM),
    field('txtModParam', '模块参数（json格式）', input(DATUM)),
    sure('btnOpenMod', DATUM),
    button('btnCloth', '测服装', 'yellow', { x: 1126, y: MODULE + 2, width: 130, height: 54 }),
    caption('测试配表动画', STORY),
    digitField('txtAnimate', '请输入配表动画id', input(STORY)),
    sure('btnOpenAni', STORY),
    caption('快捷购买', BUY),
    digitField('txtBuyId', '请输入快捷购买id', input(BUY)),
    sure('btnQuickBuy', BUY),
    caption('跳地图', MAP),
    digitField('txtMapId', '请输入跳地图id', input(MAP)),
    sure('btnMap', MAP),
    caption('查询红点', RED),
    digitField('txtRed', '红点id (littleRed表)', input(RED, 280)),
    state('btnRedState', RED),
    tool('btnCheckRed', '察看', 850, RED),
    tool('btnCheckAll', '打印所有', 988, RED),
    tool('btnRefresh', '刷新', 1126, RED),
    caption('系统开放', OPEN),
    digitField('txtOpen', '开放id (systemTable表)', input(OPEN, 280)),
    state('btnOpenState', OPEN),
    label('txtOpenName', {
      text: '系统名',
      x: 656,
      y: OPEN - 21,
      height: 42,
      fontSize: 20,
      valign: 'middle',
    }),
    tool('btnCheckOpen', '察看', 850, OPEN),
    tool('btnCheckAllOpen', '打印所有', 988, OPEN),
    tool('btnOpenAll', '开放所有', 1126, OPEN),
    caption('限时充值', OFFER),
    digitField('txtLimitRecharge', '请输入rechargeLimit表中id', input(OFFER)),
    sure('btnOpenLimitCharge', OFFER),
    ...screenHead('测试工具', 'btnClose'),
  ],
} as const satisfies ViewDescription;
