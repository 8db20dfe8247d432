import { board } from '../commonUI/windowParts';

/** The frame of a box whose height follows its text `txt`. */
export const notice = [
  ...board('alert/title.png', 260),
  {
    type: 'Label',
    props: {
      var: 'txt',
      centerX: 0,
      centerY: -26,
      width: 440,
      fontSize: 27,
      leading: 12,
      wordWrap: true,
      align: 'center',
    },
  },
] as const;
