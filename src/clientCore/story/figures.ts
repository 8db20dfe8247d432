import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { bySex } from '#clientCore/data/rewardsOf';
import * as xls from '#core/xls/xls';
import { FIRST_LEADS } from '#rules/role';

/**
 * Returns the id of a figure. "i" stands for the player's own character. New players do not have one yet: they get the
 * first one for their sex.
 */
export function figureOf(reference: string): string {
  const { female, male } = FIRST_LEADS;
  const own = RoleManager.instance.getSelfInfo()?.id ?? bySex(female, male);
  return reference.replaceAll('i', String(own));
}

export function rowOfFigure(figure: string): xls.Row<'npcBase'> | null {
  return xls.get('npcBase').get(figure.split('_')[0]);
}

/** Returns the name of a figure. The player's own figures have no name in the table and get the player's name. */
export function nameOfFigure(figure: string): string {
  const row = rowOfFigure(figure);
  return row ? row.npcName || LocalInfo.userInfo.nick : '';
}

/** Splits a text into pages. The player's name is inserted last, because it could contain "//". */
export function pagesOf(line: string): string[] {
  return line.split('//').map((page) => page.replaceAll('&name&', () => LocalInfo.userInfo.nick));
}
