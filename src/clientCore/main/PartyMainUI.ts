import { MainUIBase } from './MainUIBase';

/** Parties have nothing over their map. */
export class PartyMainUI extends MainUIBase {}
