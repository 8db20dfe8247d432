import { MainUIBase } from '#clientCore/frame/MainUIBase';

/** Parties have nothing over their map. */
export class PartyMainUI extends MainUIBase {}
