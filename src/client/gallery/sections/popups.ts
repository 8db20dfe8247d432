/*
 * Shows a list of buttons that each open one alert, and a list of items with tooltips. The alerts
 * are the real ones, so what they read must exist first: prepare loads the atlases and tables,
 * sets up the item data and puts made-up amounts into the bags. It runs once per page, and each
 * new view waits for the same promise before it fills its lists.
 */
import { AlertLeafEnough } from '#clientCore/alert/AlertLeafEnough';
import * as alert from '#clientCore/alert/alert';
import { DownloadAlert } from '#clientCore/alert/DownloadAlert';
import { QuickBuyInfo } from '#clientCore/alert/QuickBuyInfo';
import { EFFECT } from '#clientCore/alert/SpecialItem';
import { ToolTip } from '#clientCore/alert/ToolTip';
import { GlobalConfig } from '#clientCore/config/GlobalConfig';
import { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemBagManager } from '#clientCore/data/ItemBagManager';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { SeedFlowerRelateConf } from '#clientCore/data/SeedFlowerRelateConf';
import { LeaveAlert } from '#clientCore/family/LeaveAlert';
import { setUpFrame } from '#clientCore/frame/setUpFrame';
import * as res from '#core/res/res';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { Point } from '#engine/Point';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { pb } from '#pb';
import { FAIRY_BEANS, LEAVES } from '#rules/item';
import { PopupsUI } from '#ui/gallery/PopupsUI';
import type { Section } from '../main';

const TABLES = [
  'itemBag',
  'materialBag',
  'itemCloth',
  'uiUrl',
  'shop',
  'systemTable',
  'flowerPlant',
  'manageBuildingId',
  'manageBuildingFormula',
] as const;
/**
 * The order matters: goods takes items from the front, and the tooltip that opens by itself
 * belongs to index 4.
 */
const ITEMS = [
  FAIRY_BEANS,
  LEAVES,
  1500001,
  1511001,
  1300001,
  1300004,
  700001,
  700005,
  820001,
  2000003,
  1900001,
  115062,
];

/**
 * The counts grow by 7 so that they differ: goods(3) gives 3, 10 and 17.
 */
const goods = (count: number) => ITEMS.slice(0, count).map((id, index) => new GoodsInfo(id, 3 + index * 7));
/**
 * A function, so that the stage's size is read at the moment of the click.
 */
const middle = () => new Point(stage.width / 2, stage.height / 2);

/**
 * Opens the purchase alert with default settings. The fields in rest are spread last and win, so
 * the seeds are paid with FAIRY_BEANS instead of LEAVES. Confirming shows the reward at once and
 * asks no server.
 */
function offer(id: number, rest: Partial<QuickBuyInfo>): void {
  const sureFun = (_id: number, count: number) => alert.showReward([new GoodsInfo(id, count)], '购买成功');
  // Read on every call, so the alert shows what the bag holds at that moment.
  const haveNum = ItemsInfo.getItemNum(id);
  alert.quickBuy(Object.assign(new QuickBuyInfo(id), { tokenID: LEAVES, haveNum, sureFun, ...rest }));
}

function download(): void {
  const panel = DownloadAlert.ins;
  let percent = 0;
  panel.show('花种图鉴');
  // Adds one percent on every second frame, so the panel fills in about 200 frames. The panel owns
  // the timer, and clearAll stops it at 100, before the panel closes.
  timer.frameLoop(2, panel, () => {
    panel.update('花种图鉴', ++percent);
    if (percent < 100) return;
    timer.clearAll(panel);
    panel.close();
  });
}

/**
 * Pairs a button's label with what its click does. The position links them: the list hands over an
 * index, and fill uses it for both halves of the pair.
 */
const ALERTS: [string, () => unknown][] = [
  ['飘字', () => ['浇水成功~', '又浇了一次', '最新的先说'].forEach(alert.showFWords)],
  ['提问', () => alert.showSmall('是否消耗20神叶刷新全部订单？')],
  ['只能确定', () => alert.showSmall('还没有家族', { btnType: alert.Btn_Type.ONLY_SURE })],
  ['一件奖励', () => alert.showReward(goods(1), '领取成功')],
  ['许多奖励', () => alert.showReward(goods(12))],
  ['新装饰', () => alert.showRewardAlert(300002)],
  ['稀有物品', () => alert.showSpecialItem(1300004, 2, middle(), EFFECT.STAMP)],
  ['彩虹物品', () => alert.showSpecialItem(1300001, 5, middle(), EFFECT.RAINBOW)],
  ['飞进背包', () => alert.showSpecialItem(700001, 1, middle(), EFFECT.TO_BAG)],
  ['升级', () => alert.showSystemOpen(5, [2000002, 400001, 300002], 5, {})],
  ['新功能', () => alert.showSystemOpen(2, [], 0, {})],
  ['强化', () => alert.showUpgradeNotice(3, [4, 5], '生命', 120)],
  ['购买种子', () => offer(2000003, { tokenID: FAIRY_BEANS, singlePrice: 8 })],
  ['整包限购', () => offer(9900006, { singlePrice: 2, stepNum: 20, limitNum: 2 })],
  ['神叶不够', () => AlertLeafEnough.showAlert(37)],
  ['下载', download],
  ['移出家族', () => new LeaveAlert(2, '桃桃', () => {}).open()],
  ['系统公告', () => alert.showSystemNotice('花园今晚十点浇水维护，请提前收好你的小铲子。')],
  ['重新进入', () => alert.showRestart('连接服务器超时，请检查您的网络状况')],
];

/**
 * Belongs to the module and not to a view, so opening the section again reuses the first
 * preparation.
 */
let ready: Promise<void> | undefined;

/** Loads and sets up what alerts need, and fills the player's bag without a server. */
async function prepare(): Promise<void> {
  // All downloads run side by side, and the set-up calls below wait until the last one is done.
  await Promise.all([
    setUpFrame(),
    res.load(['atlas/alert.atlas', 'atlas/commonRes.atlas', 'atlas/commonBtn.atlas']),
    ...TABLES.map((table) => xls.load(table)),
  ]);
  ItemsInfo.setUp();
  SeedFlowerRelateConf.setUp();
  // Puts 1280 of each of these items in the bag, which gives the purchase alerts an amount to
  // show.
  ItemBagManager.update(
    [FAIRY_BEANS, LEAVES, 1500001].map((itemId) => new pb.ItemInfo({ itemId, itemCnt: 1280 })),
  );
  MaterialBagManager.update([new pb.Mts({ mtsId: 1300001, mtsCnt: 24 })]);
  ToolTip.setup(async () => true);
}

class Popups extends viewOf(PopupsUI) {
  constructor() {
    super();
    ready ??= prepare();
    // The visitor may have left the section while it was loading; the lists are then not filled.
    void ready.then(() => this.displayed && this.fill());
  }

  private fill(): void {
    const { listAlerts, listItems } = this;
    listAlerts.renderHandler = (button, index) => {
      button.label = ALERTS[index][0];
    };
    listAlerts.mouseHandler = ({ type }, index) => {
      // The handler gets other mouse events too. Without this check, one press could open the same
      // alert several times.
      if (type === Events.CLICK) ALERTS[index][1]();
    };
    listAlerts.array = ALERTS;
    listItems.renderHandler = (cell, index) => {
      // The count is the index plus 1, so the first item shows 1 and the last 12.
      GlobalConfig.setRewardUI(cell, { id: ITEMS[index], cnt: index + 1, showName: true });
      ToolTip.addTips(cell, { id: ITEMS[index] });
    };
    listItems.array = ITEMS;
    // Opens a tip without a click. The array must be set before, because the cell is taken from
    // the list. The item is 1300001, of which prepare put 24 into the bag.
    ToolTip.showTips(listItems.getCell(4), { id: ITEMS[4] });
  }
}

export default { title: '提示', make: () => new Popups() } satisfies Section;
