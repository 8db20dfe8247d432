/** The map of parties, which nobody gives yet. */
export class PartyMap {}
