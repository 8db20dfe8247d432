import { Sprite } from './Sprite';

/** A container for parts that belong together. */
export class Box extends Sprite {}
