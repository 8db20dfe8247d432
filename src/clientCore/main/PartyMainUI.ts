import { MainUIBase } from './MainUIBase';

/** The party map has no controls. */
export class PartyMainUI extends MainUIBase {}
