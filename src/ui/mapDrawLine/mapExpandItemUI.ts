/*
 * Describes a picture with three lines of text over its corner.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { label } from '../commonUI/text';

/**
 * The half-transparent black plate lies above the picture and below the labels, which keeps the
 * white text readable.
 */
export const mapExpandItemUI = {
  type: 'View',
  props: {},
  child: [
    { type: 'Image', props: { var: 'mcImg', mouseEnabled: true } },
    { type: 'Rect', props: { width: 130, height: 96, fillColor: '#000000', alpha: 0.5, mouseEnabled: true } },
    label('txtPosX', { x: 10, y: 8, color: '#ffffff' }),
    label('txtPosY', { x: 10, y: 36, color: '#ffffff' }),
    label('txtID', { x: 10, y: 64, color: '#ffffff' }),
  ],
} as const satisfies ViewDescription;
