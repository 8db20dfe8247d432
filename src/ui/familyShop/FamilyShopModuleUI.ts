import type { ViewDescription } from '#engine/view/ViewDescription';
import { tab } from '../commonUI/controls';
import { listOf } from '../commonUI/nodes';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { ShopItemUI } from './ShopItemUI';

/** The shop and its keeper. */
export const FamilyShopModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'res/commonShop/npc/npc_4.png', x: 10, y: 116 } },
    ground('rose', { x: 90, y: 530, width: 240, height: 52 }),
    words('神秘商人 · 夜昙', { ...CENTRED, x: 90, y: 530, width: 240, height: 52, fontSize: 24 }),
    ground('paper', { x: 30, y: 590, width: 360, height: 112 }),
    words('我店里的可都是上等好货~！\nLumeria你可千万别错过了', {
      ...CENTRED,
      x: 30,
      y: 590,
      width: 360,
      height: 112,
      leading: 10,
    }),
    tab('tab2', '常驻商品', { x: 460, y: 92 }),
    tab('tab1', '限时商品', { x: 628, y: 92 }),
    ground('window', { x: 416, y: 146, width: 890, height: 586 }),
    listOf('list', ShopItemUI, {
      x: 456,
      y: 174,
      width: 812,
      height: 530,
      repeatX: 4,
      spaceX: 16,
      spaceY: 15,
      vScrollBarSkin: '',
    }),
    label('txNone', {
      text: '【暂无商品】',
      x: 416,
      y: 420,
      width: 890,
      align: 'center',
      fontSize: 28,
      color: INK.soft,
    }),
    ...screenHead('家族商店', 'btnClose'),
  ],
} as const satisfies ViewDescription;
