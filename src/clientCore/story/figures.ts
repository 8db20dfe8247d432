import { LocalInfo } from '#clientCore/data/LocalInfo';
import { RoleManager } from '#clientCore/data/RoleManager';
import { bySex } from '#clientCore/data/rewardsOf';
import * as xls from '#core/xls/xls';
import { FIRST_LEADS } from '#rules/role';

/** A figure by its number: "i" stands for the player's own one, which newcomers are about to get. */
export function figureOf(reference: string): string {
  const { female, male } = FIRST_LEADS;
  const own = RoleManager.instance.getSelfInfo()?.id ?? bySex(female, male);
  return reference.replaceAll('i', String(own));
}

export function rowOfFigure(figure: string): xls.Row<'npcBase'> | null {
  return xls.get('npcBase').get(figure.split('_')[0]);
}

/** The player's figures have no names of their own. */
export function nameOfFigure(figure: string): string {
  const row = rowOfFigure(figure);
  return row ? row.npcName || LocalInfo.userInfo.nick : '';
}

/** The pages of a line. A name is put in last, so that nothing in it turns a page. */
export function pagesOf(line: string): string[] {
  return line.split('//').map((page) => page.replaceAll('&name&', () => LocalInfo.userInfo.nick));
}
