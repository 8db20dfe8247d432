/** The map for parties. The game has no parties yet. */
export class PartyMap {}
