import type { TextInput } from '#engine/TextInput';
import * as alert from './alert';

/** Tells the player which characters a text field accepts, after it has refused one. */
export function showAllowedCharacters(line: TextInput): void {
  alert.showFWords(line.withoutForbidden('a') ? '这里只能填字母和数字哦~' : '这里只能填数字哦~');
}
