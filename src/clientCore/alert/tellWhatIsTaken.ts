import type { TextInput } from '#engine/TextInput';
import * as alert from './alert';

/** For whoever types into a line what that does not take, and would wonder where it has gone. */
export function tellWhatIsTaken(line: TextInput): void {
  alert.showFWords(line.fitting('a') ? '这里只能填字母和数字哦~' : '这里只能填数字哦~');
}
