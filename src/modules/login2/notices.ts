import * as xls from '#core/xls/xls';
import { midnightOf } from '#rules/day';

export type Notice = xls.Row<'noticeBoard'>;

/** The current notices: from the start of their first day until the start of their last one. */
export function dueNotices(): Notice[] {
  const now = Date.now();
  const rows = xls.get('noticeBoard')?.getValues() ?? [];
  return rows.filter(
    ({ noticeOpen, noticeClose }) => midnightOf(noticeOpen) <= now && now <= midnightOf(noticeClose),
  );
}
