import { temporaryPages } from '../tools/temporaryPages';

/** The client that all journeys of a run play. */
export default async function buildPages(): Promise<void> {
  process.env.PAGES = await temporaryPages('test');
}
