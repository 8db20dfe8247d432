import { MainUIBase } from '#clientCore/frame/MainUIBase';

/** The party map has no controls. */
export class PartyMainUI extends MainUIBase {}
