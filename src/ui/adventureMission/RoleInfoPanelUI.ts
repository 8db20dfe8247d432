import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { CENTRED, label } from '../commonUI/text';
import { skinOf } from './parts';

/** One of a team's three places. */
export const RoleInfoPanelUI = {
  type: 'View',
  props: { width: 160, height: 264 },
  child: [
    picture('imgBase', { skin: skinOf('base'), x: 10, y: 170, width: 140, height: 60 }),
    { type: 'Box', props: { var: 'boxRole', x: 80, y: 196, mouseEnabled: false } },
    picture('imgArrow', { skin: skinOf('pick'), x: 35, y: 72, width: 90, height: 116 }),
    picture('imgTxtBg', { skin: skinOf('note'), x: -4, y: 230, width: 168, height: 30 }),
    label('txtInfo', { ...CENTRED, y: 230, width: 160, height: 30, fontSize: 20 }),
    picture('imgAttr', { x: 116, y: 226, width: 38, height: 38 }),
  ],
} as const satisfies ViewDescription;
