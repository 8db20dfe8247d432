import * as xls from '#core/xls/xls';
import { midnightOf } from '#rules/day';

export type Notice = xls.Row<'noticeBoard'>;

/** Returns the current notices. Each is current from the start of its first day until the start of its last day. */
export function dueNotices(): Notice[] {
  const now = Date.now();
  const rows = xls.get('noticeBoard')?.getValues() ?? [];
  return rows.filter(
    ({ noticeOpen, noticeClose }) => midnightOf(noticeOpen) <= now && now <= midnightOf(noticeClose),
  );
}
