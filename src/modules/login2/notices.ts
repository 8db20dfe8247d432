import * as xls from '#core/xls/xls';
import { midnightOf } from '#rules/day';

export type Notice = xls.Row<'noticeBoard'>;

/** What there is to tell today: each from its first day until its last begins. */
export function dueNotices(): Notice[] {
  const now = Date.now();
  const rows = xls.get('noticeBoard')?.getValues() ?? [];
  return rows.filter(
    ({ noticeOpen, noticeClose }) => midnightOf(noticeOpen) <= now && now <= midnightOf(noticeClose),
  );
}
