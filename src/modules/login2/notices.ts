import * as xls from '#core/xls/xls';
import { midnightOf } from '#rules/day';

declare module '#core/xls/xls' {
  interface Tables {
    noticeBoard: {
      noticeId: number;
      /** 1 an announcement, 2 an event */
      noticeType: number;
      noticeTitle: string;
      noticeDes: string;
      /** "2020-2-19" */
      noticeOpen: string;
      noticeClose: string;
      img: string;
    };
  }
}

export type Notice = xls.Row<'noticeBoard'>;

/** What there is to tell today: each from its first day until its last begins. */
export function dueNotices(): Notice[] {
  const now = Date.now();
  const rows = xls.get('noticeBoard')?.getValues() ?? [];
  return rows.filter(
    ({ noticeOpen, noticeClose }) => midnightOf(noticeOpen) <= now && now <= midnightOf(noticeClose),
  );
}
