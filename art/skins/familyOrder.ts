/*
 * Maps a single skin name to a grey round close button.
 */
import { round, type SkinBook } from '../recipes';

export default { delete: round('close', 'grey') } satisfies SkinBook;
