/*
 * Describes a window with a short list of recommended servers, a longer list of all servers and
 * the current server at the bottom. All three are drawn from the same ServerItemUI, so a change to
 * that item changes each of them. Either list can be selected from, and btnSure confirms.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../../commonUI/textButton';
import { board, closeButton } from '../../commonUI/windowParts';
import { ServerItemUI } from './ServerItemUI';

const heading = { x: 156, fontSize: 25, color: '#b94866' } as const;
/**
 * The lists lie 20 inside it on the left and right: 136 + 20 = 156 and 866 - 40 = 826.
 */
const well = { skin: 'selectServer/well.png', x: 136, width: 866, sizeGrid: '24,24,24,24' } as const;
/**
 * Serves as the row template of both lists. In reList, three items of 266 and two gaps of 14 fill
 * the 826 exactly.
 */
const cell = { type: 'ServerItem', props: { renderType: 'render', runtime: ServerItemUI } } as const;

/** All servers to choose from. */
export const ServerPanelUI = {
  type: 'View',
  props: { width: 1137, height: 660 },
  child: [
    ...board('selectServer/title.png', 300),
    { type: 'Label', props: { ...heading, y: 50, text: '推荐服务器' } },
    { type: 'Image', props: { ...well, y: 84, height: 85 } },
    {
      type: 'List',
      props: {
        var: 'reList',
        x: 156,
        y: 100,
        width: 826,
        height: 53,
        repeatX: 3,
        repeatY: 1,
        spaceX: 14,
        selectEnable: true,
      },
      child: [cell],
    },
    { type: 'Label', props: { ...heading, y: 186, text: '所有服务器' } },
    { type: 'Image', props: { ...well, y: 220, height: 275 } },
    {
      type: 'List',
      props: {
        var: 'serverList',
        x: 156,
        y: 238,
        width: 826,
        height: 239,
        repeatX: 3,
        spaceX: 15,
        spaceY: 20,
        selectEnable: true,
        vScrollBarSkin: '',
      },
      child: [cell],
    },
    { type: 'Label', props: { x: 156, y: 552, fontSize: 25, text: '当前服务器：' } },
    { type: 'ServerItem', props: { var: 'curServer', runtime: ServerItemUI, x: 318, y: 540 } },
    textButton('btnSure', 'commonBtn/btn_l_green.png', 'selectServer/sure.png', {
      x: 900,
      y: 566,
      sound: 'sure',
    }),
    closeButton,
  ],
} as const satisfies ViewDescription;
