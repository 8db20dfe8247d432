/*
 * Lays out the chat strip, with a button, a hint and two message lines. The lines start hidden
 * while the hint is visible, so the code that brings in messages has to switch between them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The mark in front of a line. It is spread after the y of each image, so a y added here would
 * replace both.
 */
const channel = { x: 60, width: 42, height: 21, visible: false } as const;
/**
 * Begins 4 after the mark ends at 102. Two lines of 22 at y 3 and 26 just fit the height of 50.
 */
const line = {
  x: 106,
  width: 356,
  height: 22,
  overflow: 'hidden',
  fontSize: 20,
  color: '#ffffff',
  visible: false,
} as const;

/** The latest messages of the chat channels for several players. */
export const MainTalkUI = {
  type: 'View',
  props: { width: 473, height: 50, anchorY: 1, mouseEnabled: true },
  child: [
    {
      type: 'Image',
      props: {
        var: 'imgPanel',
        skin: 'main/talkPanel.png',
        x: 24,
        width: 449,
        height: 50,
        sizeGrid: '18,18,18,18',
      },
    },
    {
      type: 'VelaButton',
      props: {
        skin: 'main/talkIcon.png',
        x: 26,
        y: 24,
        width: 56,
        height: 56,
        sysOpen: 6,
        redPoint: '501',
        redX: 36,
        redY: 0,
      },
    },
    {
      type: 'Label',
      props: {
        var: 'txQuiet',
        text: '点这里，和大家聊聊天吧',
        x: 66,
        height: 50,
        valign: 'middle',
        fontSize: 20,
        color: '#fff3dc',
      },
    },
    { type: 'Image', props: { var: 'iChatType1', y: 3, ...channel } },
    { type: 'Image', props: { var: 'iChatType2', y: 26, ...channel } },
    { type: 'Label', props: { var: 'txChat1', y: 3, ...line } },
    { type: 'Label', props: { var: 'txChat2', y: 26, ...line } },
    { type: 'Image', props: { var: 'imgChat', y: 0, scaleX: 0.5, scaleY: 0.5, visible: false } },
  ],
} as const satisfies ViewDescription;
