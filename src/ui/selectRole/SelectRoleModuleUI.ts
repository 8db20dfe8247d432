/*
 * Builds the window for picking a role: a sideways list of role cards on an inset shelf, a note
 * for the empty case, and a cancel and a confirm button below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { emptyNote } from '../commonUI/emptyNote';
import { ground, popupWindow } from '../commonUI/windowParts';
import { RoleRenderUI } from './RoleRenderUI';

/**
 * Shared by the shelf and the empty note, so the note stays over the shelf if it moves.
 */
const SHELF = { x: 36, y: 52, width: 1148, height: 504 } as const;

/**
 * Cards are 270 wide and spaceX is -18, so they overlap and start 252 apart.
 */
export const SelectRoleModuleUI = {
  type: 'View',
  props: { width: 1220, height: 660 },
  child: [
    ...popupWindow('选择角色'),
    ground('inset', SHELF),
    emptyNote('txtEmpty', '现在没有可以选择的角色', SHELF),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 42,
        y: 54,
        width: 1136,
        height: 500,
        repeatY: 1,
        spaceX: -18,
        hScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: RoleRenderUI } }],
    },
    { type: 'Box', props: { var: 'mcGuide1', x: 70, y: 76, width: 214, height: 460, visible: false } },
    button('btnCancel', '取消', 'pink', { x: 480, y: 602, sound: 'error' }),
    button('btnSure', '确定', 'green', { x: 740, y: 602, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
