/*
 * Provides a plain `Sprite` under a name of its own.
 */
import { Sprite } from './Sprite';

export class Box extends Sprite {}
